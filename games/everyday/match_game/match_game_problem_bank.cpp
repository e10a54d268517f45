#include "games/everyday/match_game/match_game_problem_bank.h"

#include <numeric>

#include "engine/engine.h"
#include "foundation/format_text.h"

namespace MatchGame
{

namespace
{

enum class Face { picture, item, dot, number, word, tenFrame, addition, subtraction, either };
using enum Face;

struct Level {
    int lowest, highest;
    Face first, second;
};

constexpr Level kLevels[] = {{1, 8, picture, picture},    {1, 8, picture, picture},  {1, 5, item, number},
                             {1, 5, dot, number},         {10, 30, number, number},  {6, 15, number, tenFrame},
                             {1, 9, number, word},        {30, 100, number, number}, {1, 5, number, addition},
                             {1, 5, number, subtraction}, {1, 10, number, addition}, {1, 10, number, subtraction},
                             {1, 10, addition, either},   {10, 99, number, word},    {1, 10, addition, subtraction},
                             {100, 999, number, number},  {100, 999, number, word}};
constexpr int kStages = 2;
constexpr size_t kPairs = 4;

std::string getAddition(int sum)
{
    int first = randomInt(0, sum);
    return formatText("addition_%d_%d + %d", sum, first, sum - first);
}

std::string getSubtraction(int rest, int most)
{
    int taken = randomInt(0, most - rest);
    return formatText("subtraction_%d_%d - %d", rest, rest + taken, taken);
}

std::string describe(Face face, int value, int most, const std::string& itemName)
{
    std::string ending = "_" + std::to_string(value);
    switch (face) {
    case picture:
        return "picture" + ending;
    case item:
        return itemName + ending;
    case dot:
        return "dot" + ending;
    case number:
        return "number" + ending;
    case word:
        return "word" + ending;
    case tenFrame:
        return "tenframe" + ending;
    case addition:
        return getAddition(value);
    case subtraction:
        return getSubtraction(value, most);
    case either:
        break;
    }
    return randomInt(0, 1) ? getSubtraction(value, most) : getAddition(value);
}

} // namespace

Json::Value MatchGameProblemBank::generateParameters(int level)
{
    Json::Value parameters;
    parameters["level"] = level;
    parameters["problem_num"] = kStages;
    for (int stage = 0; stage < kStages; ++stage) {
        Json::Value& cards = parameters["problems"].append(Json::arrayValue);
        for (const std::string& card : prepareProblemForLevel(level)) cards.append(card);
    }
    return parameters;
}

std::vector<std::string> MatchGameProblemBank::prepareProblemForLevel(int level)
{
    if (level < 0 || level >= int(std::size(kLevels))) return {};
    const Level& rule = kLevels[level];
    std::vector<int> values(size_t(rule.highest - rule.lowest + 1));
    std::iota(values.begin(), values.end(), rule.lowest);
    shuffle(values);
    std::vector<std::string> items{"acorn", "berry", "mushroom", "leaf"}, cards;
    shuffle(items);
    for (size_t pair = 0; pair < kPairs; ++pair)
        for (Face face : {rule.first, rule.second})
            cards.push_back(describe(face, values[pair], rule.highest, items[pair]));
    shuffle(cards);
    return cards;
}

std::string numberToWord(int value)
{
    static const std::string ones[] = {"",         "One",     "Two",     "Three",     "Four",     "Five",    "Six",
                                       "Seven",    "Eight",   "Nine",    "Ten",       "Eleven",   "Twelve",  "Thirteen",
                                       "Fourteen", "Fifteen", "Sixteen", "Seventeen", "Eighteen", "Nineteen"};
    static const std::string tens[] = {"Twenty", "Thirty", "Forty", "Fifty", "Sixty", "Seventy", "Eighty", "Ninety"};
    if (value < 0 || value > 999) return "";
    if (value > 99) return ones[value / 100] + " Hundred" + (value % 100 ? " and\n " + numberToWord(value % 100) : "");
    if (value > 19) return tens[value / 10 - 2] + (value % 10 ? "-" + ones[value % 10] : "");
    return ones[value];
}

} // namespace MatchGame
