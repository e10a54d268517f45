#include "games/patterns/patterns/patterns_problems.h"

#include <algorithm>
#include <map>

#include "gamekit/problems/bounded_draw.h"
#include "gamekit/problems/problem_sheet.h"
#include "gamekit/simple_util.h"
#include "games/patterns/patterns/patterns_themes.h"

namespace HalvoGameCommon::Patterns
{

enum Cell { numberCell = 1, questionCell, noteCell, themeCell, optionsCell };

using Options = std::map<std::string, std::string>;
using Texts = std::vector<std::string>;

// "answer_position=2~6/answer_count=2"
static Options getOptionMap(const std::string& cell)
{
    Options options;
    for (const std::string& option : SimpleUtil::splitWithTrim(cell, '/'))
        if (Texts parts = SimpleUtil::splitWithTrim(option, '='); parts.size() > 1) options[parts[0]] = parts[1];
    return options;
}

static int getNumber(const Options& options, const std::string& key, int otherwise)
{
    return options.contains(key) ? drawNumber(options.at(key)) : otherwise;
}

static std::set<size_t> drawBlanks(const Options& options, size_t elements)
{
    constexpr int kMostDraws = 50;
    std::set<size_t> blanks;
    int wanted = getNumber(options, "answer_count", 1);
    for (int draws = 0; std::ssize(blanks) < wanted && draws < kMostDraws; ++draws)
        if (int position = getNumber(options, "answer_position", 0); position > 0 && size_t(position) <= elements)
            blanks.insert(size_t(position - 1));
    return blanks;
}

static Texts getAnswers(const Problem& problem)
{
    Texts answers;
    for (size_t blank : problem.blanks) answers.push_back(problem.elements[blank]);
    return answers;
}

// --- Letters

static void drawLetters(Problem& problem, const std::string& pattern, const Options& options, int level)
{
    constexpr size_t kChoices = 3;
    constexpr int kLastLevelOfTwo = 7;
    for (char letter : pattern) {
        if (letter == '_')
            problem.gaps.insert(problem.elements.size());
        else
            problem.elements.emplace_back(1, letter);
    }
    problem.blanks = drawBlanks(options, problem.elements.size());
    problem.choices = getAnswers(problem);
    for (const std::string& letter : level > kLastLevelOfTwo ? Texts{"A", "B", "C"} : Texts{"A", "B"})
        if (problem.choices.size() < kChoices && !SimpleUtil::vectorIn(problem.choices, letter))
            problem.choices.push_back(letter);
    shuffle(problem.choices);
}

// --- Numbers

// The row's other numbers, and those close to an answer
static Texts getWrongNumbers(const Problem& problem, int step)
{
    Texts answers = getAnswers(problem), wrong;
    auto offer = [&](const std::string& number) {
        if (!SimpleUtil::vectorIn(answers, number) && !SimpleUtil::vectorIn(wrong, number)) wrong.push_back(number);
    };
    for (const std::string& element : problem.elements) offer(element);
    for (const std::string& answer : answers)
        for (int off : {1, 2, -1, -2, step, -step})
            if (int near = SimpleUtil::stoi(answer) + off; near >= 1) offer(std::to_string(near));
    return wrong;
}

static void drawNumbers(Problem& problem, const std::string& first, const Options& options)
{
    constexpr int kLongestRow = 20;
    int start = drawNumber(first), step = getNumber(options, "increment", 0);
    for (int i = 0, count = getNumber(options, "count", 0); i < std::min(count, kLongestRow); ++i)
        problem.elements.push_back(std::to_string(start + i * step));
    problem.isRising = step > 0;
    problem.blanks = drawBlanks(options, problem.elements.size());
    problem.choices = getAnswers(problem);
    shuffle(problem.choices);

    Texts wrong = getWrongNumbers(problem, step);
    shuffle(wrong);
    wrong.resize(size_t(std::clamp(getNumber(options, "wrong_answer_count", 2), 0, int(wrong.size()))));
    problem.choices.insert(problem.choices.end(), wrong.begin(), wrong.end());
}

// --- A level

static Problem drawProblem(const SheetRow& row, int level)
{
    Problem problem;
    problem.theme = findTheme(generateNumber(row[themeCell]));
    const std::string& question = row[questionCell];
    if (!problem.theme || question.empty()) return problem;

    Options options = getOptionMap(row[optionsCell]);
    if (!problem.theme->showsNumbers()) {
        drawLetters(problem, question, options, level);
    } else if (options.contains("increment")) {
        drawNumbers(problem, question, options);
    } else {
        problem.elements = SimpleUtil::splitWithTrim(question, ',');
        problem.blanks = drawBlanks(options, problem.elements.size());
        problem.choices = SimpleUtil::splitWithTrim(options["choice"], ',');
    }
    return problem;
}

static bool canBeFinished(const Problem& problem)
{
    if (problem.blanks.empty()) return false;
    Texts answers = getAnswers(problem);
    for (const std::string& answer : answers)
        if (answer.empty() || std::ranges::count(problem.choices, answer) < std::ranges::count(answers, answer))
            return false;
    if (problem.theme->showsNumbers()) return true;
    return std::ranges::all_of(problem.elements, [](auto& letter) { return letter >= "A" && letter <= "C"; });
}

std::vector<Problem> loadProblems(int level)
{
    std::vector<Problem> problems;
    std::set<Texts> usedNumbers;
    for (const SheetProblem& alternatives : readProblems(level, numberCell, EmptyNumber::next)) {
        auto draw = [&] { return drawProblem(pick(alternatives.rows), level); };
        auto countFaults = [&](const Problem& drawn) {
            return canBeFinished(drawn) ? int(usedNumbers.contains(drawn.elements)) : 2;
        };
        Problem problem = drawBounded("Patterns, level " + std::to_string(level), draw, countFaults);
        if (!canBeFinished(problem)) continue;
        if (problem.theme->showsNumbers()) usedNumbers.insert(problem.elements);
        problems.push_back(std::move(problem));
    }
    return problems;
}

} // namespace HalvoGameCommon::Patterns
