#pragma once

#include <functional>

#include "gamekit/dragging/draggable.h"

namespace HalvoGameCommon::HundredsBoard
{

// A number tile of the board.
class PuzzleObject : public Draggable
{
public:
    static PuzzleObject* create(int number, Vec2 home, bool covered)
    {
        return make<PuzzleObject>(number, home, covered);
    }
    using Draggable::init;
    bool init(int number, Vec2 home, bool covered);

    int getNumber() const { return number_; }
    Vec2 getHome() const { return home_; }
    bool isFree() const { return !covered_ && !isAway_; }

    void toggle(); // with each touch
    void lift();   // as large as the answer slot
    void setHinted(bool hinted);
    void showRight();
    void returnToBase();
    void shakeAndFall(std::function<void()> hasFallen); // and comes back

private:
    void showFace();
    void lieDown();
    void popIn();

    int number_ = 0;
    Vec2 home_;
    bool covered_ = false, toggled_ = false, selected_ = false, hinted_ = false, right_ = false, isAway_ = false;
};

} // namespace HalvoGameCommon::HundredsBoard
