#pragma once

#include "gamekit/guides/click_hand.h"

namespace VavarEdov
{

class FruitStand;

// Repeats the first move of a newcomer until the child has made it. It lies over the stand, in its points.
class TutorialHand : public HalvoGameCommon::ClickHand
{
public:
    static TutorialHand* create(const FruitStand* stand) { return make<TutorialHand>(stand); }
    bool init(const FruitStand* stand);

    void showGathering(); // from the smaller heap to the larger
    void showOpening();   // taps the closed ten, then shows the way to the plate

    void onTenOpened();
    void onFruitMoved();
    void leave();

private:
    void slide(Vec2 from, Vec2 to, float wait);

    const FruitStand* stand_ = nullptr;
    bool tapping_ = false;
};

} // namespace VavarEdov
