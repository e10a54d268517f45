#pragma once

#include <functional>
#include <vector>

#include "engine/engine.h"

namespace HalvoGameCommon
{
class NumberVoice;
}

namespace HalvoGameCommon::NumberLineUp
{

// Shows the number that the stroke has formed so far.
class NumberLineUpInputBox : public Node
{
public:
    static Size getSize(size_t digits);
    bool init(int colorsOfDigits, size_t capacity);

    void addNumber(int digit);
    void removeNumber();
    void reset();
    int getNumber() const;
    bool isEmpty() const { return digits_.empty(); }

    void correctAnimation(NumberVoice* voice, std::function<void()> done);
    void wrongAnimation(std::function<void()> done);

private:
    Vec2 getSlot(size_t index) const;
    void closeUp(size_t count, float delay);
    void praise(NumberVoice* voice);
    void finishHalf();

    std::vector<int> digits_;
    std::vector<Label*> labels_;
    float digitWidth_ = 0;
    Node *container_ = nullptr, *background_ = nullptr, *fill_ = nullptr;
    int halvesLeft_ = 0; // of the praise: the spoken number and the bouncing digits
    std::function<void()> done_;
};

} // namespace HalvoGameCommon::NumberLineUp
