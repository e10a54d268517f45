#include "games/arithmetic/catch_the_tally/hiding_places.h"

#include <algorithm>
#include <set>

#include "engine/services/random.h"
#include "gamekit/problems/bounded_draw.h"
#include "gamekit/problems/problem_sheet.h"
#include "gamekit/simple_util.h"

namespace HalvoGameCommon::ZoduzUdodu
{

using Question = ProblemStruct::Question;

// --- The ruler

static int getDenominator(const std::string& fraction)
{
    return SimpleUtil::stoi(fraction.substr(fraction.find('/') + 1));
}

int ProblemStruct::getTickCount() const
{
    return 1 + (isFraction() ? getDenominator(answer) : (rulerMax - rulerMin) / rulerInterval);
}

std::string ProblemStruct::getTickText(int tick) const
{
    if (isFraction()) return std::to_string(tick) + "/" + std::to_string(getDenominator(answer));
    return std::to_string(rulerMin + tick * rulerInterval);
}

bool ProblemStruct::isBaseTick(int tick) const
{
    return question != Question::find && rulerMin + tick * rulerInterval == baseNumber;
}

float ProblemStruct::getTarget() const
{
    float value = float(SimpleUtil::stoi(answer)) / float(isFraction() ? getDenominator(answer) : 1);
    return (value - float(rulerMin)) / float(rulerMax - rulerMin);
}

// --- Drawing

namespace
{

enum Cell { kShowsNumbers = 2, kMin, kMax, kInterval, kQuestion, kOffset, kBase, kAnswer, kStep, kExcludedDivisors };

int readNumber(const std::string& cell)
{
    return cell.empty() ? 0 : drawNumber(cell);
}

int drawMultiple(const std::string& cell, int step)
{
    if (step < 2 || cell.empty()) return readNumber(cell);
    auto ends = SimpleUtil::splitWithTrim(drawWord(cell), '~');
    if (ends.empty()) return 0;
    int low = SimpleUtil::stoi(ends.front()), high = SimpleUtil::stoi(ends.back());
    return step * randomInt((low + step - 1) / step, high / step);
}

struct Answer {
    std::string text;
    int step = 1;
    bool isExcluded = false;
};

Answer drawAnswer(const SheetRow& row, bool isFraction)
{
    if (isFraction) return {SimpleUtil::removeSpaces(drawWord(row[kAnswer]))};
    int step = readNumber(row[kStep]), number = drawMultiple(row[kAnswer], step);
    auto divides = [&](const std::string& text) {
        int divisor = SimpleUtil::stoi(text);
        return divisor > 0 && number % divisor == 0;
    };
    return {std::to_string(number), step,
            std::ranges::any_of(SimpleUtil::splitWithTrim(row[kExcludedDivisors], ','), divides)};
}

void drawOperands(ProblemStruct& problem, const SheetRow& row, int step, const std::string& what)
{
    int answer = SimpleUtil::stoi(problem.answer), way = problem.question == Question::more ? 1 : -1;
    auto [offset, base] = drawBounded(
        what, [&] { return std::pair(readNumber(row[kOffset]), drawMultiple(row[kBase], step)); },
        [&](std::pair<int, int> drawn) { return int(drawn.second + way * drawn.first != answer); });
    problem.offsetNumber = offset;
    problem.baseNumber = answer - way * offset; // true, whatever the sheet allows
}

bool canBePlayed(const ProblemStruct& problem)
{
    constexpr int kMostTicks = 101;
    if (problem.rulerMax <= problem.rulerMin || (!problem.isFraction() && problem.rulerInterval < 1)) return false;
    int ticks = problem.getTickCount();
    return ticks >= 2 && ticks <= kMostTicks && problem.getTarget() >= 0 && problem.getTarget() <= 1;
}

} // namespace

std::vector<ProblemStruct> loadProblems(int level)
{
    std::string what = "ZoduzUdodu, level " + std::to_string(level);
    std::vector<ProblemStruct> problems;
    std::set<std::string> used;
    for (const SheetProblem& group : readProblems(level, 1, EmptyNumber::next)) {
        const SheetRow& row = pick(group.rows);
        ProblemStruct problem;
        problem.isNumberVisible = SimpleUtil::iCompare(row[kShowsNumbers], "true");
        problem.rulerMin = readNumber(row[kMin]), problem.rulerMax = readNumber(row[kMax]);
        problem.rulerInterval = readNumber(row[kInterval]);

        Answer answer = drawBounded(
            what, [&] { return drawAnswer(row, problem.isFraction()); },
            [&](const Answer& drawn) { return used.contains(drawn.text) + drawn.isExcluded; });
        used.insert(problem.answer = answer.text);
        if (!canBePlayed(problem)) continue;
        if (!problem.isFraction() && (row[kQuestion] == "more" || row[kQuestion] == "less")) {
            problem.question = row[kQuestion] == "more" ? Question::more : Question::less;
            drawOperands(problem, row, answer.step, what);
        }
        problems.push_back(problem);
    }
    return problems;
}

// --- Asking

Wording getWording(const ProblemStruct& problem, const std::string& language)
{
    const std::string clip = "game_zoduzudodu_directive_question";
    if (problem.isFraction()) return {"key_hide1", {problem.answer}, "", {}};
    if (problem.question == Question::find)
        return {"key_hide1", {problem.answer}, clip, {{"num1", SimpleUtil::stof(problem.answer)}}};

    int offset = problem.offsetNumber, base = problem.baseNumber;
    bool isMore = problem.question == Question::more;
    bool isOneWord = offset >= 1 && (offset <= 20 || (offset <= 90 && offset % 10 == 0));
    Wording wording{isMore ? "key_question_zoduzudodu1" : "key_question_zoduzudodu2",
                    {std::to_string(offset), std::to_string(base)},
                    clip + (isMore ? "_more" : "_less") + (isOneWord ? "_1" : "_2"),
                    {{"num1", float(offset)}, {"num2", float(base)}}};
    if (language == "zh-Hans" || language == "ja" || language == "ko") std::ranges::reverse(wording.numbers);
    return wording;
}

} // namespace HalvoGameCommon::ZoduzUdodu
