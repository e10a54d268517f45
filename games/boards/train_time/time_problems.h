#pragma once

#include <string>
#include <vector>

namespace HalvoGameCommon::TrainTime
{

inline constexpr int kAllDigits = 10; // a deck of 0 to 9, each of which comes again when it is used

struct TimeProblem {
    int hour = 12, minute = 0;
    int slotCount = 1; // cards to place. 1: the hour; 2: hour and minute; 3 and 4: their digits
};

struct Level {
    std::vector<TimeProblem> problems; // at most five
    int deckSize = 3;
    std::string deckOption; // which wrong cards there are
};

Level drawLevel(int level);

// From left to right, and at least two: where only the hour is asked, the minute is shown.
std::vector<int> getSlotNumbers(const TimeProblem& time);
// Those numbers among wrong ones.
std::vector<int> drawDeck(const TimeProblem& time, const Level& level);

} // namespace HalvoGameCommon::TrainTime
