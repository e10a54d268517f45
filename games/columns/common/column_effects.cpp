/*
 * Shared helpers that build a dashed line or queue timed actions on nodes. The animating calls
 * return at once, and the callbacks they take run when the motion has ended.
 */
#include "games/columns/common/column_effects.h"

#include "audio/halvo_game_sound_manager.h"
#include "gamekit/halvo_game_scene.h"

namespace HalvoGameCommon::StackedOperation
{

void fadeInAfter(Node* node, float delay)
{
    // Zeroed before the node is shown, or it would stand there in full during the delay.
    node->setOpacity(0);
    node->setVisible(true);
    node->runAction(act::sequence({act::delay(delay), ease::sineOut(act::fadeIn(0.3f))}));
}

void shake(Node* node, std::function<void()> done)
{
    playEffect("se_subtraction1_wrong_block_touch.mp3");
    // The steps 10, -20, 20 and -10 add up to 0, so the node ends where it began, after 0.18
    // seconds.
    node->runAction(
        act::sequence({act::moveBy(0.03f, {10, 0}), act::moveBy(0.06f, {-20, 0}), act::moveBy(0.06f, {20, 0}),
                       act::moveBy(0.03f, {-10, 0}), act::call(std::move(done))}));
}

Node* createDashedLine(float height, float top, float bottom)
{
    constexpr float kWidth = 8, kGap = 10;
    auto* line = Node::create();
    line->setContentSize({kWidth, height});
    line->setAnchorPoint({0.5f, 0});
    line->setCascadeColor(true);
    line->setCascadeOpacity(true);
    // With top 100, bottom 0 and dashes 30 high, they hang from 100, 60 and 20.
    for (float y = top; y > bottom;) {
        auto* dash = Sprite::create(getImagePath("img_line_vertical.png"));
        dash->setAnchorPoint({0.5f, 1});
        dash->setPosition(kWidth / 2, y);
        line->addChild(dash);
        y -= dash->getContentSize().height + kGap;
    }
    return line;
}

void drawDashedLine(Node* line, float secondsPerDash, std::function<void()> done)
{
    constexpr float kFade = 0.12f;
    int pencil = loopEffect("se_dot_line2.mp3");
    // One step below zero gives the first dash a delay of 0. Three dashes at 0.2 seconds start at
    // 0, 0.2 and 0.4, and the sound stops at 0.52.
    float start = -secondsPerDash;
    for (auto& dash : line->getChildren()) {
        dash->setOpacity(0);
        dash->runAction(act::sequence({act::delay(start += secondsPerDash), act::fadeIn(kFade)}));
    }
    runAfter(line, start + kFade, [pencil, done = std::move(done)] {
        HalvoGameSoundManager::getInstance()->stopEffectSound(pencil);
        done();
    });
}

} // namespace HalvoGameCommon::StackedOperation
