#pragma once

#include <vector>

#include "engine/engine.h"
#include "games/boards/train_time/time_problems.h"

namespace HalvoGameCommon
{
class ClockFace;
}

namespace HalvoGameCommon::TrainTime
{

class TrainTimeCard;

// The engine is a clock with hands; its carriage is a digital one, with empty slots.
class Train : public Node
{
public:
    static constexpr float kRideSeconds = 1;

    // The small one leaves room for ten cards.
    static Train* create(bool isSmall) { return make<Train>(isSmall); }
    using Node::init;
    bool init(bool isSmall);

    void load(const TimeProblem& time); // new slots, and nothing in them
    const std::vector<TrainTimeCard*>& getSlots() const { return slots_; }
    void takeAlong(TrainTimeCard* card, const TrainTimeCard* slot); // it glides there from where it is

    void rideTo(float x);
    void turnHandsTo(const TimeProblem& time);

private:
    bool isSmall_ = false;
    ClockFace* clock_ = nullptr;
    std::vector<Sprite*> wheels_;
    Node* load_ = nullptr;
    std::vector<TrainTimeCard*> slots_;
};

} // namespace HalvoGameCommon::TrainTime
