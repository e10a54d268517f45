#include "games/boards/train_time/time_problems.h"

#include <algorithm>
#include <numeric>
#include <set>

#include "gamekit/problems/bounded_draw.h"
#include "gamekit/problems/problem_sheet.h"
#include "gamekit/simple_util.h"

namespace HalvoGameCommon::TrainTime
{

namespace
{

enum Column { kSlotRule = 2, kDeckSize, kDeckOption, kHour, kMinute };

struct DrawnTime {
    int hour = 0, minute = 0;
    bool mayRepeat = false;

    bool isTime() const { return hour >= 1 && hour <= 12 && minute >= 0 && minute < 60; }
};

DrawnTime drawTime(const SheetRow& row)
{
    return {drawNumber(row[kHour]), drawNumber(row[kMinute]), !isDrawn(row[kHour])};
}

// What the sheet's rule asks for, as far as the time can be laid that way.
int countSlots(const std::string& rule, const DrawnTime& time, int deckSize)
{
    int digits = time.hour < 10 ? 3 : 4;
    if (rule == "3or4") return digits;
    int fewest = deckSize == kAllDigits ? digits : time.minute == 0 ? 1 : 2;
    return std::clamp(SimpleUtil::stoi(rule), fewest, 4);
}

// Adds so many numbers from `low` up to, but without, `end`.
void addOthers(std::vector<int>& deck, int count, int low, int end, const std::vector<int>& except, int factor = 1)
{
    std::vector<int> others;
    for (int number = low; number < end; ++number)
        if (std::ranges::count(except, number) == 0) others.push_back(number * factor);
    shuffle(others);
    deck.insert(deck.end(), others.begin(), others.begin() + std::clamp(count, 0, int(others.size())));
}

} // namespace

Level drawLevel(int number)
{
    constexpr size_t kTrains = 5;
    Level level;
    std::string rule;
    for (const SheetRow& row : readLevelRows(number)) {
        if (!row[kSlotRule].empty()) rule = row[kSlotRule];
        if (!row[kDeckSize].empty()) level.deckSize = std::clamp(SimpleUtil::stoi(row[kDeckSize]), 0, kAllDigits);
        if (!row[kDeckOption].empty()) level.deckOption = row[kDeckOption];
    }

    std::set<std::pair<int, int>> used;
    auto countFaults = [&](const DrawnTime& time) {
        return 2 * !time.isTime() + (!time.mayRepeat && used.contains({time.hour, time.minute}));
    };
    for (const SheetProblem& problem : readProblems(number)) {
        if (level.problems.size() == kTrains) break;
        DrawnTime time = drawBounded(
            "TrainTime, level " + std::to_string(number), [&] { return drawTime(pick(problem.rows)); }, countFaults);
        if (!time.isTime()) continue;
        if (!time.mayRepeat) used.insert({time.hour, time.minute});
        level.problems.push_back({time.hour, time.minute, countSlots(rule, time, level.deckSize)});
    }
    return level;
}

std::vector<int> getSlotNumbers(const TimeProblem& time)
{
    const auto& [hour, minute, slots] = time;
    if (slots <= 2) return {hour, minute};
    if (slots == 3) return {hour, minute / 10, minute % 10};
    return {hour / 10, hour % 10, minute / 10, minute % 10};
}

std::vector<int> drawDeck(const TimeProblem& time, const Level& level)
{
    const std::vector<int> needed = getSlotNumbers(time);
    std::vector<int> deck = needed;
    if (level.deckSize == kAllDigits) {
        deck.resize(kAllDigits);
        std::iota(deck.begin(), deck.end(), 0);
        return deck;
    }

    const std::string& option = level.deckOption;
    auto addHours = [&](int count) { addOthers(deck, count, 1, 12, {time.hour}); };
    if (option == "0-9") {
        addOthers(deck, level.deckSize - int(needed.size()), 0, 9, needed);
    } else if (option == "hour") {
        addHours(level.deckSize - time.slotCount);
    } else if (option == "hour&30min") {
        addHours(1);
        deck.push_back(time.minute == 0 ? 30 : 0);
    } else if (option == "hour&15min") {
        addHours(1);
        addOthers(deck, 1, 1, 3, {time.minute / 15}, 15);
    }
    shuffle(deck);
    return deck;
}

} // namespace HalvoGameCommon::TrainTime
