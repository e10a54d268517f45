#include "games/boards/hundreds_board/hundreds_problems.h"

#include <algorithm>
#include <optional>

#include "gamekit/problems/bounded_draw.h"
#include "gamekit/problems/problem_sheet.h"
#include "gamekit/simple_util.h"

namespace HalvoGameCommon::HundredsBoard
{

namespace
{

enum Column { kLimit = 1, kNumber, kKind, kAmount, kBase, kOption };

bool suitsOption(int base, const std::string& option)
{
    if (option == "excl10") return base % 10 != 0;
    if (option == "10") return base % 10 == 0;
    return option != "5" || base % 5 == 0;
}

std::optional<Problem> ask(const std::string& kind, int base, const std::string& amountCell)
{
    if (base < 0 || base > 10 * kHighest) return {};
    if (kind == "find") return Problem{Question::find, base, 0, base};
    if (kind == "before") return Problem{Question::before, base, 0, base - 1};
    if (kind == "after") return Problem{Question::after, base, 0, base + 1};
    if (kind == "between" && base > 1 && base < kHighest) return Problem{Question::between, base, 0, base};

    int amount = drawNumber(amountCell);
    if (amount < 0 || amount > 10 * kHighest) return {};
    if (kind.ends_with("more")) return Problem{Question::more, base, amount, base + amount};
    if (kind.ends_with("less")) return Problem{Question::less, base, amount, base - amount};
    return {};
}

// None when this draw doesn't suit the board or the problems before it.
std::optional<Problem> drawProblem(const SheetRow& row, const Level& level)
{
    bool isTied = row[kKind].starts_with("tied");
    if (isTied && level.problems.empty()) return {};
    auto problem = ask(row[kKind], isTied ? level.problems.back().answer : drawNumber(row[kBase]), row[kAmount]);
    if (!problem || problem->answer < 1 || problem->answer > level.boardLimit) return {};
    if (isTied) return problem;

    bool isUsed = std::ranges::count(level.problems, problem->answer, &Problem::answer) > 0;
    if (!suitsOption(problem->baseNumber, row[kOption]) || (isUsed && isDrawn(row[kBase]))) return {};
    return problem;
}

} // namespace

Level drawLevel(int level)
{
    constexpr int kTries = 20; // after them the problems before are to blame: a chain has run to the board's edge
    int limit = kHighest;
    for (const SheetRow& row : readLevelRows(level))
        if (int highest = SimpleUtil::stoi(row[kLimit]); highest > 0) limit = std::min(highest, kHighest);
    auto sheet = readProblems(level, kNumber, EmptyNumber::next);

    auto draw = [&] {
        Level drawn{limit, {}};
        for (const SheetProblem& candidates : sheet) {
            std::optional<Problem> problem;
            for (int i = 0; !problem && i < kTries; ++i) problem = drawProblem(pick(candidates.rows), drawn);
            if (problem) drawn.problems.push_back(*problem);
        }
        return drawn;
    };
    return drawBounded("HundredsBoard, level " + std::to_string(level), draw,
                       [&](const Level& drawn) { return int(sheet.size() - drawn.problems.size()); });
}

std::vector<int> getSentenceNumbers(const Problem& problem, const std::string& language)
{
    const auto& [question, base, amount, answer] = problem;
    if (question == Question::between) return {answer - 1, answer + 1};
    if (question != Question::more && question != Question::less) return {base};
    if (language == "ko" || language == "zh-Hans" || language == "ja") return {base, amount};
    return {amount, base};
}

} // namespace HalvoGameCommon::HundredsBoard
