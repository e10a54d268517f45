#include "games/words/word_windows/mcwp_problem.h"

#include "engine/engine.h"
#include "foundation/format_text.h"
#include "foundation/vesk_util.h"

namespace MultipleChoiceWP
{

static constexpr int kLargestOption = 20, kOfFirstKind = 3;

static unsigned countWindows(int type)
{
    return type == ProblemType::count ? 1 : type >= 5 && type <= 10 ? 3 : 2;
}

// Their files hold one kind of problem in the first half and another in the second.
static bool isMixedCalculation(int level)
{
    return level >= 3 && level <= 6;
}

std::vector<Problem> readProblems(const Json::Value& parameters)
{
    std::vector<Problem> problems;
    for (unsigned i = 0; i < parameters["answers"].size(); ++i) {
        const Json::Value &answer = parameters["answers"][i], &objects = parameters["objects"][i];
        Problem problem;
        problem.type = answer["problem_type"].asInt();
        problem.correctAnswer = answer["correct_answer"].asInt();
        problem.question = answer["question"].asString();
        problem.equation = answer["equation"].asString();
        if (problem.type < 1 || problem.type > 12 || objects.size() < countWindows(problem.type)) continue;
        for (unsigned k = 0; k < countWindows(problem.type); ++k) {
            const Json::Value& things = objects[k];
            problem.windows.push_back(
                {things["value"].asInt(), things["name"].asString(), things["group_name"].asString()});
            problem.descriptions.push_back(parameters["MCWP_descriptions"][i][k].asString());
        }
        problems.push_back(std::move(problem));
    }
    return problems;
}

std::vector<Problem> chooseProblems(const Json::Value& parameters)
{
    std::vector<Problem> all = readProblems(parameters), chosen;
    auto fillUpTo = [&](int count, std::vector<Problem> from) {
        shuffle(from);
        for (Problem& problem : from)
            if (int(chosen.size()) < count) chosen.push_back(std::move(problem));
    };
    auto half = all.begin() + (isMixedCalculation(parameters["level"].asInt()) ? std::ssize(all) / 2 : 0);
    fillUpTo(kOfFirstKind, {all.begin(), half});
    fillUpTo(parameters["numProblem"].asInt(), {half, all.end()});
    return chosen;
}

bool Problem::takesAway(size_t window) const
{
    if (window == 0 || isLinked()) return window > 0;
    auto terms = VeskUtil::splitWithTrim(equation, ' '); // "8", "+", "7", "-", "3"
    return type == ProblemType::plusAndMinus && terms.size() > 2 * window && terms[2 * window - 1] == "-";
}

std::vector<std::string> Problem::getHints() const
{
    if (type == ProblemType::count) return {};
    if (type == ProblemType::compare) return {equation};
    if (type != ProblemType::difference) return {equation + " = ?", equation + " = " + std::to_string(correctAnswer)};
    auto [smaller, larger] = std::minmax(windows[0].value, windows[1].value);
    return {formatText("%d - %d = ?", larger, smaller), formatText("%d - %d = %d", larger, smaller, larger - smaller)};
}

std::vector<MQMC_objectInfo> Problem::drawOptions(int level) const
{
    std::vector<MQMC_objectInfo> options;
    if (type == ProblemType::compare) {
        options = windows;
    } else {
        int wrongOnes = type == ProblemType::count ? 2 : 3;
        std::vector<int> numbers;
        for (int off = -wrongOnes; off <= wrongOnes; ++off)
            if (int number = correctAnswer + off; off != 0 && number >= 0 && number <= kLargestOption)
                numbers.push_back(number);
        shuffle(numbers);
        numbers.resize(std::min(numbers.size(), size_t(wrongOnes)));
        numbers.push_back(correctAnswer);
        shuffle(numbers);

        bool differ = level >= 2 && windows.size() >= 2 && windows[0].name != windows[1].name;
        for (int number : numbers) options.push_back({number, differ ? windows[0].groupName : windows[0].name, ""});
    }
    for (MQMC_objectInfo& option : options) option.isCorrect = option.value == correctAnswer;
    return options;
}

} // namespace MultipleChoiceWP
