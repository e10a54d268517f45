// What a unit's quiz asks was shown by its stops, or before.

#include <regex>

#include "games/quiz/monster_quiz/cells.h"
#include "games/quiz/monster_quiz/m_problem_bank.h"
#include "tables/monster_collection_cc.h"
#include "tests/app/curriculum_way.h"

namespace
{

using MonsterQuiz::Problem;

// What problems are about, and up to which number which stop shows it.
const std::map<std::string, std::map<int, std::string>> kShown = {
    {"how many",
     {{3, "counting 1"},
      {5, "counting 2"},
      {8, "counting 4"},
      {10, "counting 5"},
      {15, "counting 7"},
      {20, "counting 8"},
      {49, "digit_value_blocks 2"},
      {99, "digit_value_blocks 3"},
      {999, "rocket_launch 8"}}},
    {"how many tens", {{100, "counting 10"}}},
    {"value of a digit", {{999, "digit_value_blocks 5"}}},
    {"larger or smaller", {{5, "tallies 3"}, {10, "number_train 4"}, {20, "number_train 6"}}},
    {"< or >", {{20, "feeding_time 6"}, {100, "feeding_time 10"}}},
    {"in order",
     {{5, "number_train 3"}, {10, "hungry_caterpillar 4"}, {20, "number_train 6"}, {100, "100_board_quiz 4"}}},
    {"steps of 2", {{10, "counting 6"}, {20, "patterns 7"}}},
    {"steps of 5", {{20, "counting 9"}, {50, "counting 11"}, {100, "tally_catch 8"}}},
    {"steps of 10", {{100, "counting 10"}}},
    {"ten more or less", {{100, "100_board_quiz 7"}}},

    {"+", {{5, "cookies 3"}, {10, "cookies 5"}, {20, "cookies 8"}}},
    {"-", {{5, "cookies 4"}, {10, "cookies 6"}, {20, "quick_subtracting 4"}}},
    {"doubles", {{20, "quick_adding 4"}}},
    {"9 and some more", {{20, "fruit_stand 2"}}},
    {"8 and some more", {{20, "fruit_stand 3"}}},
    {"+ past ten", {{20, "cookies 9"}}},
    {"- past ten", {{20, "cookies 10"}}},
    {"+ ?", {{10, "equation_maker 5"}, {20, "tallies_lab 7"}}},
    {"- ?", {{10, "equation_maker 5"}, {20, "fish_tank 7"}}},
    {"+ past ten ?", {{20, "fish_tank 7"}}},
    {"- past ten ?", {{20, "fish_tank 7"}}},
    {"+ tens", {{100, "quick_adding 8"}}},
    {"- tens", {{100, "quick_subtracting 7"}}},
    {"+ ones", {{100, "quick_adding 9"}}},
    {"- ones", {{100, "quick_subtracting 8"}}},
    {"+ two digits", {{100, "stacked_addition 2"}}},
    {"- two digits", {{100, "multi-digit_grid 5"}}},
    {"carrying", {{100, "studygame_addsub 4"}}},
    {"borrowing", {{100, "studygame_addsub 5"}}},

    {"equal groups", {{25, "eggs_for_sale 2"}}},
    {"table of 2", {{20, "multiplication_beads 1"}}},
    {"table of 5", {{50, "multiplication_beads 2"}}},
    {"table of 10", {{100, "multiplication_beads 3"}}},
    {"table of 3", {{30, "multiplication_beads 4"}}},
    {"table of 4", {{40, "multiplication_beads 5"}}},
    {"table of 6", {{60, "multiplication_beads 6"}}},
    {"table of 7", {{70, "multiplication_beads 7"}}},
    {"table of 8", {{80, "multiplication_beads 8"}}},
    {"table of 9", {{90, "multiplication_beads 9"}}},
    {"sharing", {{30, "studygame_division 1"}}},
    {"shared by 2", {{20, "quick_division 1"}}},
    {"shared by 5", {{50, "quick_division 2"}}},
    {"shared by 10", {{100, "quick_division 2"}}},
    {"shared by 3", {{30, "quick_division 3"}}},
    {"shared by 4", {{40, "quick_division 3"}}},
    {"shared by 6", {{60, "quick_division 5"}}},
    {"shared by 7", {{70, "quick_division 5"}}},
    {"shared by 8", {{80, "quick_division 6"}}},
    {"shared by 9", {{90, "quick_division 6"}}},
};

struct Matter {
    std::string kind;
    int upTo = 0;
};
using Matters = std::vector<Matter>; // any of them will do: 4 x 7 is in the tables of 4 and of 7

Matters getMattersOfSum(int a, char sign, int b, bool isUnknown)
{
    auto number = [](int value) { return std::to_string(value); };
    if (sign == 'x')
        return {{"table of " + number(a), a * b}, {"table of " + number(b), a * b}, {"equal groups", a * b}};
    if (sign == '/') return {{"shared by " + number(b), a}};

    bool adds = sign == '+';
    int upTo = adds ? a + b : a;
    std::string kind(1, sign);
    bool isPastTen = upTo > 10 && (adds ? a % 10 + b % 10 > 9 : a % 10 < b % 10);
    if (upTo > 20) {
        bool ofTens = b % 10 == 0 || (adds && a % 10 == 0);
        if (isPastTen) return {{adds ? "carrying" : "borrowing", upTo}};
        return {{kind + (std::min(a, b) < 10 ? " ones" : ofTens ? " tens" : " two digits"), upTo}};
    }
    if (isPastTen) kind += " past ten";
    if (isUnknown) return {{kind + " ?", upTo}};
    if (!adds) return {{kind, upTo}};
    return {{kind, upTo}, {a == b ? "doubles" : "", upTo}, {number(std::max(a, b)) + " and some more", upTo}};
}

Matters getMatters(const Problem& problem)
{
    static const std::map<std::string, std::string> kinds = {
        {"counting", "how many"},        {"howmany", "how many"},          {"block", "how many"},
        {"number", "how many"},          {"make_object", "how many"},      {"digit", "value of a digit"},
        {"order", "in order"},           {"compare", "larger or smaller"}, {"inequality", "< or >"},
        {"moreless", "ten more or less"}};
    std::string solved = problem.question;
    for (const std::string& answer : MonsterQuiz::getItems(problem.answer))
        if (size_t unknown = solved.find('?'); unknown != std::string::npos) solved.replace(unknown, 1, answer);

    std::vector<int> numbers;
    const std::string all = solved + "," + problem.condition + "," + problem.answer;
    const std::regex number("\\d+");
    for (std::sregex_iterator it(all.begin(), all.end(), number), end; it != end; ++it)
        numbers.push_back(std::stoi(it->str()));

    if (problem.subType == "multiple") {
        int step = std::abs(numbers.at(1) - numbers.at(0)), largest = std::ranges::max(numbers);
        if (step == 1) return {{"in order", largest}};
        return {{step == 10 && numbers[0] % 10 ? "ten more or less" : "steps of " + std::to_string(step), largest}};
    }
    if (auto kind = kinds.find(problem.subType); kind != kinds.end()) {
        int largest = std::ranges::max(numbers);
        bool ofTens = kind->second == "how many" && largest > 20 && largest <= 100 && largest % 10 == 0;
        return {{kind->second + (ofTens ? " tens" : ""), largest}};
    }
    std::smatch sum;
    if (!std::regex_search(solved, sum, std::regex("(\\d+),?([-+x/]),?(\\d+)"))) return {};
    if (problem.question.find("sharing") != std::string::npos) return {{"sharing", std::stoi(sum[1])}};
    return getMattersOfSum(std::stoi(sum[1]), sum[2].str()[0], std::stoi(sum[3]), solved != problem.question);
}

} // namespace

using CurriculumQuizzes = CurriculumWay;

TEST_F(CurriculumQuizzes, AskWhatWasShown)
{
    readWay(english);
    auto isShown = [&](const Matter& matter, size_t unit) {
        auto kind = kShown.find(matter.kind);
        if (kind == kShown.end()) return false;
        auto shown = kind->second.lower_bound(matter.upTo);
        if (shown == kind->second.end()) return false;
        auto stop = firstMet.find(*readLevels({shown->second}).begin());
        return stop != firstMet.end() && stop->second.first <= unit;
    };
    for (size_t unit = 1; unit < way.size(); ++unit)
        for (const auto* quiz : MonsterCollectionCC::sharedCollection()->getAssessmentsForMonsterID(way[unit].name))
            for (int i = 0; i < 30; ++i)
                for (const Problem& problem :
                     MonsterQuiz::MProblemBank::loadData(quiz->quizKey, quiz->gameLevel, true)) {
                    Matters matters = getMatters(problem);
                    if (!matters.empty() &&
                        std::ranges::none_of(matters, [&](auto& one) { return isShown(one, unit); }))
                        complain(way[unit].name + " asks for " + matters[0].kind + " up to " +
                                 std::to_string(matters[0].upTo) + " before it is shown");
                }
}
