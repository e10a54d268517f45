#pragma once

#include <string>
#include <vector>

namespace WordToEquation
{

// What panels and slots hold is a number or one of these.
enum Sign { kPlus = 100, kMinus, kTimes, kEquals };

inline bool isSign(int value)
{
    return value >= kPlus && value <= kEquals;
}

// The slots of an equation, and what each of them still accepts.
class Equation
{
public:
    Equation() = default;
    // "9-3+2" gets its "=" and its result, worked out from left to right. From level 7 on
    // the same sum may be laid in another order; before that its first number is given.
    Equation(const std::string& problem, int level);

    size_t size() const { return slots_.size(); }
    bool isFilled(size_t slot) const { return slots_[slot].isFilled; }
    int getAnswer(size_t slot) const { return slots_[slot].answers[0]; } // one that fits now
    bool accepts(size_t slot, int value) const;
    size_t getFirstOpenSlot() const; // size() when all are filled
    bool isComplete() const { return getFirstOpenSlot() == size(); }

    bool fill(size_t slot, int value); // false: it is refused
    // What the open slots need, with a wrong result and a wrong sign where there is room for them.
    std::vector<int> deal(size_t panelCount) const;

private:
    struct Slot {
        std::vector<int> answers;
        bool isFilled = false;
    };

    void allowOtherOrders();
    bool settlesOrder(size_t slot) const;

    std::vector<Slot> slots_;
    bool canSwap_ = false; // the numbers may stand in any order
};

} // namespace WordToEquation
