#include "menus/modes/ai_first_overlay.h"

#include <utility>

#include "audio/game_sound_manager.h"
#include "engine/animation/skeleton.h"
#include "foundation/localization_manager.h"
#include "foundation/spine_util.h"
#include "menus/modes/menu_tile.h"
#include "ui/buttons/picture_button.h"
#include "ui/place.h"
#include "ui/text/line_label.h"

static void playSound(int part, bool loop = false)
{
    GameSoundManager::shared()->playEffectSound("Sounds/aipractice/se_mode_first_draw_" + std::to_string(part) + ".mp3",
                                                loop);
}

bool AIFirstOverlay::init(MenuTile* tile, const std::string& layout)
{
    tile_ = tile;
    layout_ = layout;
    setName("aiFirst");
    setContentSize(Director::getInstance()->getWinSize());
    dim_ = ColorLayer::create(Color::black.withAlpha(0));
    addChild(dim_);
    dim_->runAction(act::fadeTo(0.3f, 178));
    liftTile();

    skeleton_ = SpineUtil::createSkeletonAnimation("modeselection/aimode_firstpopup.json",
                                                   "modeselection/aimode_firstpopup.atlas");
    place(this, skeleton_, getMiddle(this))->setScale(tileContainer_->getScale());
    skeleton_->setEventListener([this](Skeleton::Entry*, const std::string& event) {
        if (event == "text_in" && !welcome_) showWelcome();
        if (event == "fadeout") dim_->runAction(act::fadeTo(0.3f, 0));
    });
    playSound(1);
    skeleton_->setAnimation(0, "start_" + layout, false)->onComplete = [this](Skeleton::Entry*) {
        skeleton_->setAnimation(0, "loop_" + layout_, true);
        playSound(2, true);
    };

    scheduleOnce([this](float) { tapReady_ = true; }, 1);
    addChild(createTouchArea(getContentSize(), [this] {
        if (std::exchange(tapReady_, false)) scheduleOnce([this](float) { onClickedAIFirst(); }, 0.2f);
    }));
    return true;
}

void AIFirstOverlay::liftTile()
{
    Ref<Node> keep = tile_;
    tileContainer_ = tile_->getParent();
    tilePlace_ = tile_->getPosition();
    tile_->removeFromParent();
    tile_->setEnable(false);
    tile_->setScale(tileContainer_->getScale());
    tile_->setPosition(tileContainer_->convertToWorldSpace(tilePlace_));
    addChild(tile_);
}

void AIFirstOverlay::showWelcome()
{
    constexpr float kWidth = 1000;
    auto style = getLineStyle(60, {255, 252, 255}, kWidth);
    style.highlightColor = {82, 197, 255};
    welcome_ = place(skeleton_, Node::create(), {0, 0}); // takes the bone's scale, while the text keeps its own
    welcome_->setCascadeOpacity(true);
    place(welcome_, createLabel(getAppText("[ai]practice_first_welcome"), style), {0, 0});
    SpineUtil::runActionNodeWithBone(skeleton_, "attachpoint_text", welcome_, {}, 5, true);
    welcome_->setOpacity(0);
    welcome_->runAction(act::fadeIn(0.2f));
}

void AIFirstOverlay::onClickedAIFirst()
{
    GameSoundManager::shared()->stopAllEffects();
    playSound(3);
    if (welcome_) welcome_->runAction(act::fadeOut(0.1f));
    skeleton_->setAnimation(0, "end_" + layout_, false)->onComplete = [this](Skeleton::Entry*) {
        runAction(act::sequence({act::delay(0.1f), act::call([this] { putTileBack(); }), act::removeSelf()}));
    };
}

void AIFirstOverlay::putTileBack()
{
    Ref<Node> keep = tile_;
    tile_->removeFromParent();
    tile_->setScale(1);
    tile_->setPosition(tilePlace_);
    tile_->setEnable(true);
    tileContainer_->addChild(tile_);
}
