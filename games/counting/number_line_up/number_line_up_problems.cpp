/*
 * Draws a level's problems from the problem sheet. drawDigits picks a set of digits by one row's
 * rules, and drawProblems orders it to get the answer, then shuffles it for the board.
 */
#include "games/counting/number_line_up/number_line_up_problems.h"

#include <set>

#include "gamekit/problems/bounded_draw.h"
#include "gamekit/problems/problem_sheet.h"
#include "gamekit/simple_util.h"

namespace HalvoGameCommon::NumberLineUp
{

enum Cell { levelCell, problemCell, countCell, modeCell, excludedCell, requiredCell };

int toNumber(const std::vector<int>& digits)
{
    int number = 0;
    for (int digit : digits) number = 10 * number + digit;
    return number;
}

static std::vector<int> readDigits(const std::string& cell)
{
    std::vector<int> digits;
    for (const std::string& piece : SimpleUtil::splitWithTrim(cell, ','))
        if (int digit = SimpleUtil::stoi(piece); digit >= 0 && digit <= 9) digits.push_back(digit);
    return digits;
}

// In ascending order
static std::vector<int> drawDigits(const SheetRow& row)
{
    std::vector<int> digits = readDigits(row[requiredCell]), excluded = readDigits(row[excludedCell]), others;
    for (int digit = 0; digit <= 9; ++digit)
        if (std::ranges::count(digits, digit) + std::ranges::count(excluded, digit) == 0) others.push_back(digit);
    shuffle(others);
    // Required digits stand first, so the cut below takes drawn ones before them. With 0 required,
    // 9 excluded and a count of 3, 0 stays and two of 1 to 8 join it.
    digits.insert(digits.end(), others.begin(), others.end());
    digits.resize(std::min(int(digits.size()), std::clamp(SimpleUtil::stoi(row[countCell]), 2, 5)));
    std::ranges::sort(digits);
    return digits;
}

std::vector<Problem> drawProblems(int level)
{
    std::vector<Problem> problems;
    std::set<std::vector<int>> used;
    auto mode = QuestionType::smallest;
    for (const SheetProblem& problem : readProblems(level, problemCell)) {
        auto draw = [&] {
            const SheetRow& row = pick(problem.rows);
            return std::pair(row[modeCell], drawDigits(row));
        };
        auto [word, digits] = drawBounded("NumberLineUp, level " + std::to_string(level), draw,
                                          [&](auto& drawn) { return int(used.contains(drawn.second)); });
        if (digits.size() < 2) continue;
        // Stored while still sorted; after the reverse or the shuffle the same digits would not be
        // recognised.
        used.insert(digits);
        // Another word in the cell keeps the mode of the problem before, or smallest at the start.
        if (word == "smallest") mode = QuestionType::smallest;
        if (word == "largest") mode = QuestionType::largest;
        // Ascending digits give the smallest number, 0 3 7 making 37; reversed they give the
        // largest, 730.
        if (mode == QuestionType::largest) std::ranges::reverse(digits);
        int answer = toNumber(digits);
        shuffle(digits);
        problems.push_back({mode, digits, answer});
    }
    return problems;
}

} // namespace HalvoGameCommon::NumberLineUp
