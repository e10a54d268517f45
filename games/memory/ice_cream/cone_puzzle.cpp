#include "games/memory/ice_cream/cone_puzzle.h"

#include <numeric>

#include "gamekit/problems/bounded_draw.h"
#include "gamekit/problems/problem_sheet.h"
#include "games/memory/common/cells.h"

namespace HalvoGameCommon::IceCream
{

static std::vector<std::string> splitCones(const std::string& cell)
{
    return VeskUtil::splitWithTrim(VeskUtil::removeSpaces(cell), '-');
}

static Stacks parseStacks(const std::string& cell)
{
    Stacks stacks;
    for (const std::string& cone : splitCones(cell)) {
        auto& stack = stacks.emplace_back();
        for (char digit : cone)
            if (digit >= '1' && digit <= '9') stack.push_back(digit - '0');
    }
    return stacks;
}

int countScoops(const Stacks& stacks)
{
    int count = 0;
    for (const auto& stack : stacks) count += int(stack.size());
    return count;
}

void ConePuzzle::readStacks(const std::string& targetCell, const std::string& startCell)
{
    target = parseStacks(targetCell);
    start = parseStacks(startCell);
    capacities.clear();
    for (const std::string& cone : splitCones(startCell)) capacities.push_back(cone.size());
}

void ConePuzzle::drawFlavours(int flavours)
{
    std::vector<int> order(static_cast<size_t>(flavours));
    std::iota(order.begin(), order.end(), 0);
    if (countScoops(start) < flavours && !flavourOrder.empty()) std::erase(order, flavourOrder.front());
    flavourOrder = drawBounded(
        "IceCream, flavours", [&] { return shuffle(order), order; },
        [&](const auto& drawn) { return int(drawn == flavourOrder); });
}

bool ConePuzzle::isPlayable() const
{
    for (const Stacks& stacks : {target, start})
        for (const auto& stack : stacks)
            for (int kind : stack)
                if (kind > int(flavourOrder.size())) return false;
    return heartCount > 0 && start.size() == kCones && target.size() <= kCones && countScoops(start) > 0;
}

bool ConePuzzle::isMatchedBy(const Stacks& stacks) const
{
    return std::equal(target.begin(), target.end(), stacks.begin());
}

std::vector<ConePuzzle> generatePuzzles(int level)
{
    enum Column { hearts = 3, target, start };
    constexpr int kFlavours = 8;
    std::vector<ConePuzzle> puzzles;
    ConePuzzle puzzle;
    for (const SheetProblem& problem : readProblems(level)) {
        const SheetRow& row = pick(problem.rows);
        Memory::readCell(row[hearts], puzzle.heartCount);
        puzzle.readStacks(row[target], row[start]);
        puzzle.drawFlavours(kFlavours);
        if (puzzle.isPlayable()) puzzles.push_back(puzzle);
    }
    return puzzles;
}

} // namespace HalvoGameCommon::IceCream
