#pragma once

#include <string>

#include "engine/engine.h"

namespace HalvoGameCommon::TrainTime
{

// A place in the train's digital clock, or a number card for one.
class TrainTimeCard : public Node
{
public:
    static TrainTimeCard* createSlot(int number, Size size);
    static TrainTimeCard* createCard(int number, Size size, bool twoDigits = false);

    int getCardNumber() const { return number_; }
    bool isMatch() const { return matched_; }
    void match();
    bool isTouchedIn(Vec2 worldPoint) const; // never once it is matched

    void returnHome();
    Vec2 home;

private:
    static TrainTimeCard* create(int number, Size size, const std::string& frame);
    NineSlice* addFrame(const std::string& look, int z);
    void addDigit(int digit, float x);

    int number_ = 0;
    bool matched_ = false;
    NineSlice *frame_ = nullptr, *shadow_ = nullptr;
};

} // namespace HalvoGameCommon::TrainTime
