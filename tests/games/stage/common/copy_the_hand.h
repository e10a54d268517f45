#pragma once

#include "tools/play/driver.h"
#include "tools/play/finger.h"

namespace HalvoGameCommon::StageKit
{

// Waits for the game's hand and does what it shows.
inline void copyTheHand(Driver& driver, Node* game)
{
    driver.see("#guideHand", 7);
    std::vector<Vec2> way;
    for (Node* hand = nullptr; (hand = Finger::findNamed(game, "guideHand")); driver.wait(0.05f))
        way.push_back(hand->getParent()->convertToWorldSpace(hand->getPosition()));
    driver.press(way.front());
    for (Vec2 point : way) driver.moveTo(point);
    driver.release();
}

} // namespace HalvoGameCommon::StageKit
