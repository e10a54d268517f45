#pragma once

#include "engine/engine.h"

namespace HalvoGameCommon::Cuckoo
{

// One of the twelve places on the dial.
class CuckooHole : public Node
{
public:
    static constexpr float kRadius = 130;

    int getNumber() const { return number_; }
    Vec2 getDirection() const; // from the dial's centre
    bool contains(Vec2 worldPoint) const;
    bool canBePressed() const { return pressable_ && !solved; }

    // Its place in the sequence from 1, or 0.
    virtual void setAnswerOrder(int order) { answerOrder_ = order; }
    int getAnswerOrder() const { return answerOrder_; }
    bool solved = false;

    virtual void peekAnswer(float delay) = 0;
    virtual void onPressed() {}
    virtual void onUnpressed() {}
    virtual void onTouchInOrder() = 0;
    virtual void onTouchOutOfOrder() = 0;
    virtual void onTouchMiss() = 0; // it isn't in the sequence

    // Every hole does this when a stage is cleared.
    virtual void celebrate(int sequenceLength) = 0;

protected:
    int number_ = 0, answerOrder_ = 0;
    bool pressable_ = true;
};

} // namespace HalvoGameCommon::Cuckoo
