/*
 * Shows an animated waiting view over the whole window and fades it out only when two things have
 * both happened: the figure's first round has ended and hide() has been called. Each event leaves
 * its mark, firstCycleDone_ or onHidden_, and looks for the other's, so whichever comes second
 * starts the fade. The callback given to hide() runs after the fade.
 */
#include "aipractice/quiz/ai_practice_loading.h"

#include "aipractice/quiz/quiz_art.h"
#include "audio/audio_manager.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "ui/buttons/picture_button.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/skeleton_steps.h"
#include "ui/text/line_label.h"

namespace AIPracticeQuiz
{

bool AIPracticeLoading::init()
{
    constexpr float kMargins = 70, kFontSize = 70, kWidestText = 800, kTextDrop = 119, kDotsLift = 12;
    Size window = Director::getInstance()->getWinSize();
    setName("loading");
    setContentSize(window);
    // Lets the fade in hideAnimation(), which runs on this node alone, reach the children too.
    setCascadeOpacity(true);
    Vec2 middle = getMiddle(this);
    place(this, createTouchArea(window), middle);
    addChild(ColorLayer::create(kBarColor, window));
    place(this, createStretched("ai_image_loading_bg_small", {window.width - kMargins, window.height - kMargins}),
          middle);
    figure_ = place(this, createFigure("aimode_loading"), middle);

    Node* text = createLineLabel(getAppText("[ai]practice_create_problem"), kFontSize, palette::ink, kWidestText,
                                 VeskFontManager::getInstance()->getVeskRegularFontName());
    Rect line = place(this, text, middle - Vec2(0, kTextDrop))->getBoundingBox();
    // Placed from the text's own box, so the dots follow its end whatever the length of the
    // translation.
    dots_ = place(this, createFigure("aimode_loading_dot"), {line.maxX(), line.minY() + kDotsLift});
    return true;
}

void AIPracticeLoading::onEnterTransitionDidFinish()
{
    Node::onEnterTransitionDidFinish();
    playThenLoop(figure_, 0, "type1", "type1", [this] {
        firstCycleDone_ = true;
        if (onHidden_) hideAnimation();
    });
    dots_->setAnimation(0, "play", true);
    playMusic("se_loading_1");
}

void AIPracticeLoading::hide(std::function<void()> hidden)
{
    // Must not be empty: at the end of the first round an empty callback looks as if hide() had
    // not been called.
    onHidden_ = std::move(hidden);
    if (firstCycleDone_) hideAnimation();
}

void AIPracticeLoading::hideAnimation()
{
    AudioManager::getInstance()->stopBGM();
    // The callback comes before the removal, while this view still exists.
    runAction(act::sequence({act::fadeTo(0.3f, 0), act::call(onHidden_), act::removeSelf()}));
}

} // namespace AIPracticeQuiz
