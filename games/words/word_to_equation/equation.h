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

// The slots of an equation. They take what leads to any of its orders, until only one is left.
class Equation
{
public:
    Equation() = default;
    // "9-3+2" gets its "=" and its result, worked out from left to right. From level 7 on
    // the same sum may be laid in another order; before that its first number is given.
    Equation(const std::string& problem, int level);

    size_t size() const { return isFilled_.size(); }
    bool isFilled(size_t slot) const { return isFilled_[slot]; }
    int getAnswer(size_t slot) const { return orders_[0][slot]; } // one that fits now
    bool accepts(size_t slot, int value) const;
    int countPlaces(int value) const; // slots that accept it
    size_t getFirstOpenSlot() const;  // size() when all are filled
    bool isComplete() const { return getFirstOpenSlot() == size(); }

    bool fill(size_t slot, int value); // false: it is refused
    // What the open slots need, with a wrong result and a wrong sign where there is room for them.
    std::vector<int> deal(size_t panelCount) const;

private:
    void allowOtherOrders();

    std::vector<std::vector<int>> orders_; // as written first; all agree with what is filled
    std::vector<bool> isFilled_;
};

} // namespace WordToEquation
