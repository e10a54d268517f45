#pragma once

#include <functional>
#include <vector>

#include "engine/engine.h"

namespace HalvoGameCommon::NumberBlocks
{

// A block with a cell for each digit of its value. It follows the finger.
class NumberBlocksObject : public Node
{
public:
    static constexpr Size kCell{280, 566};
    static constexpr float kStep = 20, kRestingScale = 0.5f;
    bool init(int value, bool isLeading);

    int getValue() const { return value_; }
    bool isHeld() const { return isHeld_; }
    bool canBeTaken() const { return isEnabled_ && !isCompleted_ && !isHeld_; }
    void setTouchEnabled(bool enabled) { isEnabled_ = enabled; }
    void complete(); // it takes no touch again

    void lift();
    void showOverFrame(bool isOver);
    void land(Vec2 point, int depth, std::function<void()> done);
    void returnOrigin(std::function<void()> done = [] {});
    void setBright(bool bright);
    void raiseDigit(int place, int depth);

    Vec2 home;
    bool isSlotIn = false; // over the frame
    std::function<void()> onTaken, onMoved, onDropped, onCancelled;

private:
    void listen();
    void fadeShadow(int from, int to, float seconds);

    int value_ = 0;
    bool isEnabled_ = false, isCompleted_ = false, isHeld_ = false;
    Node *shadow_ = nullptr, *body_ = nullptr, *front_ = nullptr, *middle_ = nullptr; // a one has no middle
    std::vector<Node*> digits_;                                                       // the ones first
};

} // namespace HalvoGameCommon::NumberBlocks
