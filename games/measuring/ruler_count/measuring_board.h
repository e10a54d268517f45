#pragma once

#include "engine/engine.h"
#include "gamekit/guides/click_hand.h"
#include "games/measuring/ruler_count/ruler_count_problems.h"

namespace HalvoGameCommon::RulerCount
{

class MovingObject;

// The target between its end lines, and the objects to measure it with, one at a time. It is as large as the window;
// its things may reach so far above its middle.
class MeasuringBoard : public Node
{
public:
    static MeasuringBoard* create(Size window, float above, const ProblemStruct& problem)
    {
        return make<MeasuringBoard>(window, above, problem);
    }
    using Node::init;
    bool init(Size window, float above, const ProblemStruct& problem);

    std::function<void()> onAllPlaced; // of one object

    void showHowToDrag();
    void showWhereToTap(const Node* box);
    void hideHint();

    const std::vector<MovingObject*>& getObjects() const { return objects_; }
    MovingObject* getChosen() const { return chosen_; }

private:
    float getTallest() const;
    void enlarge(Size window, float above, Size target, bool horizontal);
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
