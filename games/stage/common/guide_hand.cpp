/*
 * Shows hints by moving or pressing a hand picture. Every gesture first goes through appearAt(),
 * which ends the previous gesture and makes the hand visible at its first place, and then adds its
 * own animation and actions. Gestures can therefore be started at any moment without waiting for
 * the last one.
 */
#include "games/stage/common/guide_hand.h"

namespace HalvoGameCommon::StageKit
{

bool GuideHand::init()
{
    if (!ClickHand::init()) return false;
    setName("guideHand");
    setVisible(false);
    return true;
}

void GuideHand::appearAt(Vec2 place)
{
    // Ends an unfinished gesture, whose moves or hiding would otherwise go on in the new one.
    // Callers add their actions after this, or they would be stopped too.
    hide();
    setPosition(place);
    // dragOnce() leaves the hand faded out.
    setOpacity(255);
    setVisible(true);
}

void GuideHand::tapAt(Vec2 place)
{
    appearAt(place);
    startAnimation();
    runAction(act::sequence({act::delay(1.4f), act::call([this] { hide(); })}));
}

void GuideHand::dragOnce(Vec2 from, Vec2 to)
{
    appearAt(from);
    pressAnimation(true);
    // After the press the move takes a second and the fade its second half, so the hand is gone
    // 1.5 s after it appeared.
    runAction(act::sequence({act::delay(kPressTime),
                             act::spawn({act::moveTo(1, to), act::sequence({act::delay(0.5f), act::fadeOut(0.5f)})}),
                             act::hide()}));
}

void GuideHand::dragAlong(const std::vector<Vec2>& way)
{
    constexpr float kRest = 0.5f;
    float length = 0;
    for (size_t i = 1; i < way.size(); ++i) length += way[i - 1].distance(way[i]);

    std::vector<Action*> steps{act::delay(kPressTime)};
    // Each leg takes its share of one second, which keeps the speed even: legs of 300 and 100 last
    // 0.75 s and 0.25 s. The way needs at least one point, and with more of them a total length
    // above zero.
    for (size_t i = 1; i < way.size(); ++i) steps.push_back(act::moveTo(way[i - 1].distance(way[i]) / length, way[i]));
    steps.insert(steps.end(), {act::delay(kRest), act::hide()});
    appearAt(way.front());
    pressAnimation(true);
    runAction(act::sequence(steps));
}

void GuideHand::holdAt(Vec2 place)
{
    appearAt(place);
    pressAnimation(false);
}

void GuideHand::hide()
{
    stopAllActions();
    stopAnimation();
    setVisible(false);
}

} // namespace HalvoGameCommon::StageKit
