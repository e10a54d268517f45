/*
 * Loads the ruler picture for the problem's direction and unit and, when the ruler is movable,
 * ties its behaviour to the drag callbacks. Picking it up stops a running glide and removes the
 * hand, while a drop or a cancelled drag ends in glideBack. A fixed ruler gets none of these
 * callbacks.
 */
#include "games/measuring/ruler_measure/ruler.h"

#include "gamekit/guides/click_hand.h"
#include "gamekit/halvo_game_scene.h"
#include "ui/place.h"

namespace HalvoGameCommon::RulerMeasure
{

bool Ruler::init(const ProblemStruct& problem, Rect window)
{
    if (!Draggable::init()) return false;
    window_ = window;
    horizontal_ = problem.horizontal;
    std::string kind = problem.hasMovableRuler() ? "movable_" : "static_";
    kind += (horizontal_ ? "horizontal_" : "vertical_") + problem.unit;
    auto* picture = Sprite::create(getImagePath("ruler_image_ruler_" + kind + ".png"));
    setContentSize(place(this, picture, {}, anchor::bottomLeft)->getContentSize());
    setName("ruler");
    if (!problem.hasMovableRuler()) return true;

    // Without stopping the actions, a glide still under way would pull the ruler against the
    // finger.
    onPicking = [this] {
        stopAllActions();
        if (hand_) std::exchange(hand_, nullptr)->removeFromParent();
        if (onTouched) onTouched();
        return true;
    };
    onDropped = onCancelled = [this] { glideBack(); };
    return true;
}

void Ruler::glideBack()
{
    constexpr float kTitleBar = 96;
    const auto [width, height] = getContentSize();
    const float top = window_.maxY() - kTitleBar;
    Vec2 goal = getPosition();
    // The ruler hangs by its top left corner, so these limits let up to half of it stay outside.
    // In a window from 0 to 2048, a ruler 1000 wide stays at x = -400, but from -600 it glides to
    // 0.
    if (goal.x < window_.minX() - width / 2) goal.x = window_.minX();
    if (goal.x > window_.maxX() - width / 2) goal.x = window_.maxX() - width;
    if (goal.y < window_.minY() + height / 2) goal.y = window_.minY() + height;
    if (goal.y > top + height / 2) goal.y = top;
    if (goal != getPosition()) runAction(act::moveTo(0.2f, goal));
}

void Ruler::showHowToDrag()
{
    constexpr float kWay = 400;
    // The scene asks in each frame, so a hand that already shows must be kept.
    if (hand_) return;
    ClickHand* hand = place(this, ClickHand::create(), {});
    hand->setScaleX(-1);
    hand->setOpacity(0);
    hand->pressAnimation(false);
    hand->runAction(act::repeatForever(act::sequence({act::place({}), act::fadeIn(0.5f), act::delay(0.5f),
                                                      act::moveTo(1.5f, horizontal_ ? Vec2(0, -kWay) : Vec2(-kWay, 0)),
                                                      act::fadeOut(0.5f), act::delay(1)})));
    hand_ = hand;
}

} // namespace HalvoGameCommon::RulerMeasure
