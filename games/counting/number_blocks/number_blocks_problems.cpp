/*
 * Draws the numbers to build and splits each into blocks, one for each digit that isn't zero. For
 * each problem of the level's sheet, drawProblems() picks a row, draws a number from it and hands
 * it to drawBlocks(), which may mix in wrong blocks. The digit helpers count places from the ones,
 * and the scene uses getDepth() too when it stacks the blocks.
 */
#include "games/counting/number_blocks/number_blocks_problems.h"

#include <set>

#include "gamekit/problems/bounded_draw.h"
#include "gamekit/problems/problem_sheet.h"
#include "gamekit/simple_util.h"

namespace HalvoGameCommon::NumberBlocks
{

enum Cell { levelCell, problemCell, numberCell, wrongOnesCell };

static int powerOfTen(int exponent)
{
    return exponent == 0 ? 1 : 10 * powerOfTen(exponent - 1);
}

static int getDigit(int number, int place)
{
    return number / powerOfTen(place) % 10;
}

static bool has(const std::vector<int>& values, int value)
{
    return std::ranges::count(values, value) > 0;
}

int countDigits(int number)
{
    return int(std::to_string(number).size());
}

int getPlaceValue(int number, int place)
{
    return getDigit(number, place) * powerOfTen(place);
}

// Starts from one step for each digit and takes one off for each block already below, which means
// each nonzero digit in a higher place. The 2 of 352 gets 3 - 2 = 1, the 5 of 305 gets 3 - 1 = 2.
int getDepth(int number, int place)
{
    int depth = countDigits(number);
    for (int above = place + 1; above < countDigits(number); ++above) depth -= getDigit(number, above) != 0;
    return depth;
}

// Wrong blocks are the number's own digits in other places.
static void addWrongBlocks(int number, std::vector<int>& blocks)
{
    int length = countDigits(number);
    // The whole row, right blocks included: 5 for 352, but 4 for 305, which has a zero.
    size_t wanted = length == 2 || int(blocks.size()) < length ? 4 : 5;
    std::set<int> digits;
    for (int block : blocks) digits.insert(getDigit(block, countDigits(block) - 1));
    std::vector<int> candidates;
    for (int place = 0; place < length; ++place)
        for (int digit : digits)
            if (digit != getDigit(number, place)) candidates.push_back(digit * powerOfTen(place));
    // Some numbers have too few different digits: 505 yields only 50, so one filler from 1 to 9
    // other than 5 is added.
    while (candidates.size() + blocks.size() < wanted) {
        int filler = randomInt(1, 9) * powerOfTen(!candidates.empty() && candidates[0] < 10 ? randomInt(0, 1) : 0);
        if (!has(candidates, filler) && !has(blocks, filler)) candidates.push_back(filler);
    }
    shuffle(candidates);
    if (length == 2 || digits.size() == 1) {
        if (length == 2) candidates.resize(wanted - blocks.size());
        blocks.insert(blocks.end(), candidates.begin(), candidates.end());
        return;
    }

    for (int place = length - 1; place >= 0; --place) {
        auto forZero = std::ranges::find(candidates, place + 1, countDigits);
        // Each zero gets a block that would fill its place, such as 30 or 50 for 305.
        if (getDigit(number, place) == 0 && forZero != candidates.end()) blocks.push_back(*forZero);
    }
    std::set<int> lengths = length == 4 ? std::set{3, 4} : std::set<int>{}; // more long ones wouldn't fit the row
    // insert() comes last in the condition, so a candidate refused for another reason doesn't use
    // up its length. No two blocks added here have the same length.
    for (int candidate : candidates)
        if (blocks.size() < wanted && !has(blocks, candidate) && lengths.insert(countDigits(candidate)).second)
            blocks.push_back(candidate);
}

std::vector<int> drawBlocks(int number, bool withWrongOnes)
{
    std::vector<int> blocks;
    for (int place = 0; place < countDigits(number); ++place)
        if (getDigit(number, place) != 0) blocks.push_back(getPlaceValue(number, place));
    if (withWrongOnes) addWrongBlocks(number, blocks);
    shuffle(blocks);
    return blocks;
}

// Not 40 or 555: there the order of the blocks teaches nothing.
static bool isWorthBuilding(int number)
{
    // kPlaceColors has four rows, so a fifth digit would read past its end.
    if (number < 10 || number > 9999) return false;
    std::string digits = std::to_string(number);
    return digits.find_first_not_of('0', 1) != std::string::npos &&
           digits.find_first_not_of(digits[0]) != std::string::npos;
}

std::vector<Problem> drawProblems(int level)
{
    constexpr int kGrave = 10;
    std::vector<Problem> problems;
    for (const SheetProblem& problem : readProblems(level, problemCell)) {
        auto draw = [&] {
            const SheetRow& row = pick(problem.rows);
            return std::pair(drawNumber(row[numberCell]), SimpleUtil::iCompare(row[wrongOnesCell], "true"));
        };
        // A fresh number scores 0 and each earlier use of it adds 1, so a repeat is a lesser fault
        // than an unfit number until it has been used ten times.
        auto countFaults = [&](auto drawn) {
            return isWorthBuilding(drawn.first) ? int(std::ranges::count(problems, drawn.first, &Problem::number))
                                                : kGrave;
        };
        auto [number, withWrongOnes] = drawBounded("NumberBlocks, level " + std::to_string(level), draw, countFaults);
        // The number may still be unfit; then the problem is dropped, so the list can be shorter
        // than the sheet, or empty.
        if (isWorthBuilding(number)) problems.push_back({number, drawBlocks(number, withWrongOnes)});
    }
    return problems;
}

} // namespace HalvoGameCommon::NumberBlocks
