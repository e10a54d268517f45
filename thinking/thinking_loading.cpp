/*
 * Covers the window with a coloured interlude, which stands still after init until show plays it
 * once and then calls back.
 */
#include "thinking/thinking_loading.h"

#include "thinking/thinking_art.h"
#include "ui/place.h"
#include "ui/skeleton_steps.h"

static constexpr char kLoading[] = "loading";

bool ThinkingLoading::init()
{
    constexpr Color kSky{223, 247, 254};
    if (!Widget::init()) return false;
    setName("thinkingLoading");
    setAnchorPoint(anchor::bottomLeft);
    setContentSize(Director::getInstance()->getWinSize());
    setTouchEnabled(true);
    setCascadeOpacity(true);
    addChild(ColorLayer::create(kSky, getContentSize()));
    loadingSkeleton_ = place(this, Thinking::createSkeleton("think_loading", "think_loading"), {getMiddle(this).x, 0});
    // The stop is set on this track entry, not on the skeleton, so it does not hold up the
    // animation that show starts.
    loadingSkeleton_->setAnimation(0, kLoading, false)->timeScale = 0; // it fades in as it is going to begin
    return true;
}

void ThinkingLoading::show(std::function<void()> onLoadingFinished, bool withSound)
{
    playOnce(loadingSkeleton_, 0, kLoading, std::move(onLoadingFinished));
    if (withSound) Thinking::playThinkingSound("sfx_loading");
}
