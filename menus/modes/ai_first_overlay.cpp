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
    dim = ColorLayer::create(Color::black.withAlpha(0));
    addChild(dim);
    dim->runAction(act::fadeTo(0.3f, 178));
    liftTile();

    skeleton = SpineUtil::createSkeletonAnimation("modeselection/aimode_firstpopup.json",
                                                  "modeselection/aimode_firstpopup.atlas");
    place(this, skeleton, getMiddle(this))->setScale(tileContainer->getScale());
    skeleton->setEventListener([this](Skeleton::Entry*, const std::string& event) {
        if (event == "text_in" && !welcome) showWelcome();
        if (event == "fadeout") dim->runAction(act::fadeTo(0.3f, 0));
    });
    playSound(1);
    skeleton->setAnimation(0, "start_" + layout, false)->onComplete = [this](Skeleton::Entry*) {
        skeleton->setAnimation(0, "loop_" + layout_, true);
        playSound(2, true);
    };

    scheduleOnce([this](float) { tapReady = true; }, 1);
    addChild(createTouchArea(getContentSize(), [this] {
        if (std::exchange(tapReady, false)) scheduleOnce([this](float) { onClickedAIFirst(); }, 0.2f);
    }));
    return true;
}

void AIFirstOverlay::liftTile()
{
    Ref<Node> keep = tile_;
    tileContainer = tile_->getParent();
    tilePlace = tile_->getPosition();
    tile_->removeFromParent();
    tile_->setEnable(false);
    tile_->setScale(tileContainer->getScale());
    tile_->setPosition(tileContainer->convertToWorldSpace(tilePlace));
    addChild(tile_);
}

void AIFirstOverlay::showWelcome()
{
    constexpr float kWidth = 1000;
    auto style = getLineStyle(60, {255, 252, 255}, kWidth);
    style.highlightColor = {82, 197, 255};
    welcome = place(skeleton, Node::create(), {0, 0}); // takes the bone's scale, while the text keeps its own
    welcome->setCascadeOpacity(true);
    place(welcome, createLabel(getAppText("[ai]practice_first_welcome"), style), {0, 0});
    SpineUtil::runActionNodeWithBone(skeleton, "attachpoint_text", welcome, {}, 5, true);
    welcome->setOpacity(0);
    welcome->runAction(act::fadeIn(0.2f));
}

void AIFirstOverlay::onClickedAIFirst()
{
    GameSoundManager::shared()->stopAllEffects();
    playSound(3);
    if (welcome) welcome->runAction(act::fadeOut(0.1f));
    skeleton->setAnimation(0, "end_" + layout_, false)->onComplete = [this](Skeleton::Entry*) {
        runAction(act::sequence({act::delay(0.1f), act::call([this] { putTileBack(); }), act::removeSelf()}));
    };
}

void AIFirstOverlay::putTileBack()
{
    Ref<Node> keep = tile_;
    tile_->removeFromParent();
    tile_->setScale(1);
    tile_->setPosition(tilePlace);
    tile_->setEnable(true);
    tileContainer->addChild(tile_);
}
