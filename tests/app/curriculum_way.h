/*
 * Flattens the daily plan into units with their stops, a stop being a game's name and level, and
 * notes where a level is met first. Tests can then ask which of two levels comes earlier. readWay
 * fills both tables and must run before isMetBefore and getUnitOf, which only look things up in
 * them.
 */
#pragma once

#include <map>

#include "daily/daily_collection.h"
#include "tests/app/curriculum.h"

using GameLevel = std::pair<std::string, int>;

inline std::string getName(const GameLevel& level)
{
    return level.first + " " + std::to_string(level.second);
}

// "game 3" to "game 5" in one entry: "game 3-5"
inline std::set<GameLevel> readLevels(const std::vector<std::string>& entries)
{
    std::set<GameLevel> levels;
    for (const std::string& entry : entries) {
        // The last blank parts name from levels, so a name may hold blanks itself. Without a dash,
        // front and back are the same number and the loop runs once.
        size_t blank = entry.rfind(' ');
        auto ends = VeskUtil::splitWithTrim(entry.substr(blank + 1), '-');
        for (int level = VeskUtil::stoi(ends.front()); level <= VeskUtil::stoi(ends.back()); ++level)
            levels.emplace(entry.substr(0, blank), level);
    }
    return levels;
}

struct UnitOfWay {
    std::string name;
    int course;
    std::vector<GameLevel> stops;
};

// The order in which a child meets the stops of the daily plan.
class CurriculumWay : public Curriculum
{
protected:
    // All units that a child who begins in course A comes by, with the tutorial before the first.
    void readWay(int language)
    {
        open(language);
        auto* plan = DailyCollection::collection();
        plan->reload();
        way.clear();
        firstMet.clear();
        for (const DailyCourse& course : plan->getDailyCourseV())
            for (const DailyUnit& unit : course.units) {
                bool isFirst = &unit == &course.units.front();
                if (isFirst && course.number > 1) continue;
                way.push_back({unit.unitName, course.number, {}});
                if (isFirst)
                    for (const auto& row : readCSV("data/_mission.csv"))
                        if (row[0] == "1") way.back().stops.emplace_back(row[6], VeskUtil::stoi(row[7]));
                for (const DailyStep& step : unit.steps)
                    for (const DailyItem& item : step.items) way.back().stops.emplace_back(item.game, item.level);
            }
        // try_emplace keeps the earliest place of a level that recurs. Places compare by unit,
        // then by stop: (0, 5) lies before (1, 0).
        for (size_t unit = 0; unit < way.size(); ++unit)
            for (size_t stop = 0; stop < way[unit].stops.size(); ++stop)
                firstMet.try_emplace(way[unit].stops[stop], unit, stop);
    }
    // If then is never met, the answer is true whatever first is; otherwise a first that is never
    // met gives false.
    bool isMetBefore(const GameLevel& first, const GameLevel& then)
    {
        return !firstMet.contains(then) || (firstMet.contains(first) && firstMet.at(first) < firstMet.at(then));
    }
    // Throws std::out_of_range for a level that is not on the way.
    const std::string& getUnitOf(const GameLevel& level) { return way[firstMet.at(level).first].name; }

    std::vector<UnitOfWay> way;
    std::map<GameLevel, std::pair<size_t, size_t>> firstMet; // unit and stop
};
