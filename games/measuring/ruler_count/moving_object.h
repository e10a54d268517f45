#pragma once

#include "gamekit/dragging/draggable.h"
#include "games/measuring/ruler_count/ruler_count_problems.h"

namespace HalvoGameCommon::RulerCount
{

// A clip, coin, block or eraser that is laid spot by spot along the target. Lying it leaves pale
// copies behind, standing a growing stack.
class MovingObject : public Draggable
{
public:
    static MovingObject* create(const Unit& unit, bool horizontal) { return make<MovingObject>(unit, horizontal); }
    using Draggable::init;
    bool init(const Unit& unit, bool horizontal);

    std::function<void()> onAllPlaced;

    float getLength() const { return step_ * float(count_); } // of all its spots
    // Once it is on the board: `start` is the middle of the edge where measuring begins.
    void laySpots(Vec2 start);
    void setHome(Vec2 home);
    void jumpHome();

    void choose();
    void putAway(); // what it has measured is forgotten

    bool isMovable() const { return movable_; }
    bool isDone() const { return placed_ == count_; }
    Vec2 getNextSpot() const { return getSpot(placed_); }
    Sprite* getNextGuide() const; // null at the end, and for the top of a stack
    void showNextGuide();

private:
    Vec2 getSpot(size_t index) const;
    void resetGuides();
    void drop();
    void stamp(size_t index);

    bool horizontal_ = true, movable_ = true;
    size_t count_ = 0, placed_ = 0;
    float step_ = 0, sinking_ = 0; // so much of a standing one's picture is below its foot
    std::string picture_, guidePicture_, stackPicture_;
    Vec2 home_, start_;
    std::vector<Sprite*> guides_;
};

} // namespace HalvoGameCommon::RulerCount
