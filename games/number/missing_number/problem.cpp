#include "games/number/missing_number/problem.h"

#include "engine/engine.h"
#include "foundation/vesk_util.h"
#include "gamekit/problems/bounded_draw.h"

namespace MissingNumber
{

enum Column { kLabel, kLevel, kEggs = 4, kCards, kAnswer, kColumns };
static constexpr size_t kProblems = 5, kMostEggs = 5;

std::vector<std::string> Problem::getSlotTexts() const
{
    if (answer.size() == 2) return {answer.substr(0, 1), answer.substr(1)};
    return {answer};
}

bool Problem::canBeSolved() const
{
    auto hasCard = [this](const std::string& text) {
        return cards.empty() ? text.size() == 1 && VeskUtil::isNumber(text) : VeskUtil::vectorIn(cards, text);
    };
    return eggs.size() <= kMostEggs && std::ranges::count(eggs, "?") == 1 &&
           std::ranges::all_of(getSlotTexts(), hasCard);
}

bool Problem::isReadAloud() const
{
    constexpr int kSmall = 10;
    return std::ranges::all_of(
        eggs, [this](const std::string& egg) { return VeskUtil::stoi(egg == "?" ? answer : egg) <= kSmall; });
}

Problem parseProblem(HalvoGameCommon::SheetRow row)
{
    row.resize(kColumns);
    Problem problem{VeskUtil::splitWithTrim(row[kEggs], ','), {}, VeskUtil::trim(row[kAnswer])};
    if (!row[kCards].empty() && row[kCards] != "NA") problem.cards = VeskUtil::splitWithTrim(row[kCards], ',');
    return problem;
}

std::vector<Problem> loadProblems(int level)
{
    std::vector<Problem> problems;
    for (const auto& row :
         HalvoGameCommon::readLevelRows("MissingNumber/stage/missingnumber_stages.tsv", level, kLevel))
        if (Problem problem = parseProblem(row); !VeskUtil::trim(row[kLabel]).empty()) {
            if (problem.canBeSolved())
                problems.push_back(problem);
            else
                reportMissing("problem", "MissingNumber: " + row[kEggs]);
        }
    return HalvoGameCommon::drawBounded(
        "MissingNumber, level " + std::to_string(level),
        [&] {
            shuffle(problems);
            return std::vector(problems.begin(), problems.begin() + int(std::min(problems.size(), kProblems)));
        },
        [](const std::vector<Problem>& drawn) {
            return int(std::ranges::adjacent_find(drawn, {}, &Problem::answer) != drawn.end());
        });
}

} // namespace MissingNumber
