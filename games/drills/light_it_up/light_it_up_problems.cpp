#include "games/drills/light_it_up/light_it_up_problems.h"

#include "engine/engine.h"
#include "gamekit/problems/bounded_draw.h"

namespace HalvoGameCommon::LightItUp
{

namespace
{
struct Range {
    int low, high;
};
struct Rules {
    int startValue, maxValue;
    bool adds;
    Range given, target;
};
} // namespace

static constexpr Rules kLevels[] = {
    {0, 14, true, {1, 4}, {2, 5}},     {0, 14, false, {2, 5}, {1, 4}},      // to 5
    {0, 14, true, {3, 8}, {4, 9}},     {0, 14, false, {4, 9}, {3, 8}},      // to 9
    {0, 14, true, {1, 9}, {10, 10}},   {0, 14, false, {10, 10}, {1, 9}},    // up to 10, and down from it
    {9, 23, true, {10, 10}, {11, 19}}, {9, 23, false, {11, 19}, {10, 10}},  // up from 10, and down to it
    {4, 18, true, {5, 9}, {10, 15}},   {5, 18, false, {11, 15}, {6, 9}},    // past 10
    {9, 23, true, {10, 19}, {11, 20}}, {10, 24, false, {12, 20}, {11, 19}}, // to 20
};

std::string Problem::getText(bool complete) const
{
    return std::to_string(given) + (adds() ? " + " : " − ") + (complete ? std::to_string(getRequired()) : "?") + " = " +
           std::to_string(target);
}

static Problem draw(const Rules& rules)
{
    int given = randomInt(rules.given.low, rules.given.high);
    auto [low, high] = rules.target;
    return {given, rules.adds ? randomInt(std::max(low, given + 1), high) : randomInt(low, std::min(high, given - 1))};
}

Level drawLevel(int level)
{
    constexpr size_t kProblems = 7;
    const Rules& rules = kLevels[level >= 1 && level <= int(std::size(kLevels)) ? level - 1 : 0];
    if (level == 0) return {rules.startValue, rules.maxValue, {{1, 2}, {1, 3}}};
    std::vector<Problem> problems;
    while (problems.size() < kProblems)
        problems.push_back(drawBounded(
            "LightItUp, level " + std::to_string(level), [&] { return draw(rules); },
            [&](const Problem& drawn) { return int(std::ranges::count(problems, drawn)); }));
    return {rules.startValue, rules.maxValue, problems};
}

} // namespace HalvoGameCommon::LightItUp
