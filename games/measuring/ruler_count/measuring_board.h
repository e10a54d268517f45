#pragma once

#include "engine/engine.h"
#include "gamekit/guides/click_hand.h"
#include "games/measuring/ruler_count/ruler_count_problems.h"

namespace HalvoGameCommon::RulerCount
{

class MovingObject;

// The target between its end lines, and the objects to measure it with, one at a time.
class MeasuringBoard : public Node
{
public:
    static MeasuringBoard* create(Size size, const ProblemStruct& problem)
    {
        return make<MeasuringBoard>(size, problem);
    }
    using Node::init;
    bool init(Size size, const ProblemStruct& problem);

    std::function<void()> onAllPlaced; // of one object

    void showHowToDrag();
    void showWhereToTap(const Node* box);
    void hideHint();

    const std::vector<MovingObject*>& getObjects() const { return objects_; }
    MovingObject* getChosen() const { return chosen_; }

private:
    void layFlat(Node* target, float startMargin);
    void standUp(Node* target, float startMargin);
    bool pickUp(MovingObject* object);
    void chooseObject(MovingObject* object);
    void addHand(Vec2 position);

    std::vector<MovingObject*> objects_;
    MovingObject* chosen_ = nullptr;
    Ref<ClickHand> hand_;
};

} // namespace HalvoGameCommon::RulerCount
