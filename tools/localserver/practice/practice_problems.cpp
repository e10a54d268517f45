#include "tools/localserver/practice/practice_problems.h"

#include <algorithm>

#include "foundation/vesk_util.h"

namespace localserver
{

using enum AIProblemTemplateType;
static constexpr int kLevels = AIPracticeManager::kTopLevel;

// Layouts are drawn from a level's letters: a line, a gap in the line, blocks, columns or the bracket.
struct SumLevel {
    const char *plusCode, *minusCode, *layouts;
};
static constexpr SumLevel kSumLevels[kLevels] = {
    {"QA.6", "MQBA.2", "bbl"}, {"QA.8", "QS.10", "bll"}, {"QA.14", "QS.18", "bllg"}, {"DD.1", "DD.2", "bllg"},
    {"DD.3", "DD.3", "llg"},   {"DD.4", "DD.9", "lc"},   {"DD.6", "DD.10", "lcc"},   {"DD.8", "DD.12", "c"},
    {"DD.17", "DD.18", "c"},   {"DD.19", "DD.20", "c"}};

// A division is a product turned round: the second factor divides.
struct ProductLevel {
    int firstLow, firstHigh, secondLow, secondHigh;
    const char* layouts;
};
static constexpr ProductLevel kProductLevels[kLevels] = {
    {1, 5, 1, 2, "l"},    {2, 5, 2, 3, "l"},    {2, 5, 2, 5, "llg"},   {6, 9, 2, 5, "llgc"}, {3, 9, 6, 7, "llgc"},
    {6, 9, 6, 9, "llgc"}, {10, 12, 2, 9, "lc"}, {13, 24, 2, 4, "lcc"}, {21, 49, 3, 6, "c"},  {51, 99, 4, 9, "c"}};

PracticeProblems::PracticeProblems(AIOperationType operation, int level, std::seed_seq& seed)
    : operation_(operation), level_(std::clamp(level, 1, kLevels)), random_(seed)
{
}

static std::string getQuestion(const std::string& text)
{
    return AIProblemInfo::parse(text).value_or(AIProblemInfo()).question;
}

std::string PracticeProblems::draw(const std::vector<std::string>& earlier)
{
    constexpr int kMostDraws = 200;
    std::vector<std::string> asked;
    for (const std::string& text : earlier) asked.push_back(getQuestion(text));
    std::string text = drawAny();
    for (int draws = 1; draws < kMostDraws && VeskUtil::vectorIn(asked, getQuestion(text)); ++draws) text = drawAny();
    while (!asked.empty() && getQuestion(text) == asked.back()) text = drawAny();
    return text;
}

PracticeProblems::Sum PracticeProblems::drawSum()
{
    if (operation_ == AIOperationType::addSub) {
        const SumLevel& level = kSumLevels[level_ - 1];
        ProblemData sums(random_);
        sums.generateData({.levelCode = drawNumber(0, 1) ? level.plusCode : level.minusCode, .problemCount = 1});
        return sums.problemList.at(0);
    }
    const ProductLevel& level = kProductLevels[level_ - 1];
    int first = drawNumber(level.firstLow, level.firstHigh), second = drawNumber(level.secondLow, level.secondHigh);
    if (operation_ == AIOperationType::division) return {first * second, '/', second};
    return first < 10 && drawNumber(0, 1) ? Sum(second, 'x', first) : Sum(first, 'x', second);
}

static AIProblemTemplateType getTemplate(char layout, char sign)
{
    if (layout == 'l') return simple;
    if (layout == 'b') return objects;
    if (layout == 'c') return sign == '/' ? verticalDivision : vertical;
    return sign == '+'   ? advancedAddition
           : sign == '-' ? advancedSubtraction
           : sign == 'x' ? advancedMultiplication
                         : advancedDivision;
}

std::string PracticeProblems::drawAny()
{
    Sum sum = drawSum();
    std::string_view layouts =
        operation_ == AIOperationType::addSub ? kSumLevels[level_ - 1].layouts : kProductLevels[level_ - 1].layouts;
    char layout = layouts[size_t(drawNumber(0, int(layouts.size()) - 1))];

    std::array numbers{sum.lhs, sum.rhs, sum.answerValue};
    size_t asked = layout == 'g' ? size_t(drawNumber(0, 1)) : 2;
    auto write = [&](size_t index) { return index == asked ? "?" : std::to_string(numbers[index]); };
    int answer = numbers[asked];

    // A neighbour in the table, a forgotten carry, a miscount.
    std::vector<int> slips;
    if (sum.op == 'x' && asked == 2) slips = {sum.lhs, sum.rhs};
    if (sum.op == '/' && asked == 0) slips = {sum.rhs};
    if (answer >= 100) slips.push_back(100);
    if (answer >= 20) slips.push_back(10);
    slips.push_back(1);

    return AIProblemInfo::getTemplateName(getTemplate(layout, sum.op)) + "^" + write(0) + sum.op + write(1) + "=" +
           write(2) + "|" + std::to_string(answer) + "|" +
           VeskUtil::getJoinString(drawWrongChoices(answer, slips), ",");
}

// There are more to draw from than needed, or the answer would always lie in the middle.
std::vector<int> PracticeProblems::drawWrongChoices(int answer, const std::vector<int>& slips)
{
    constexpr size_t kSpare = 2;
    size_t count = level_ < 3 ? 2 : level_ < 8 ? 3 : 5;
    std::vector<int> wrong;
    auto offer = [&](int slip) {
        for (int choice : {answer - slip, answer + slip})
            if (choice >= 0 && !VeskUtil::vectorIn(wrong, choice)) wrong.push_back(choice);
    };
    for (int slip : slips) offer(slip);
    for (int slip = 2; wrong.size() < count + kSpare; ++slip) offer(slip);
    std::shuffle(wrong.begin(), wrong.end(), random_);
    wrong.resize(count);
    return wrong;
}

} // namespace localserver
