#include "aipractice/ai_problem_info.h"

#include <algorithm>

#include "foundation/vesk_util.h"

// In the order of their types
static constexpr std::string_view kTemplates[] = {"",
                                                  "simple_operation",
                                                  "operation_vertical",
                                                  "operation_vertical_division",
                                                  "operation_objects",
                                                  "adv_operation_addition",
                                                  "adv_operation_subtraction",
                                                  "adv_operation_multi",
                                                  "adv_operation_division"};
static constexpr std::string_view kOperators = "+-x/";

static AIProblemOperatorType findOperator(const std::string& question)
{
    size_t index = kOperators.find_first_of(question);
    return index == std::string::npos ? AIProblemOperatorType::none : AIProblemOperatorType(index + 1);
}

std::optional<AIProblemInfo> AIProblemInfo::parse(const std::string& text)
{
    auto parts = VeskUtil::split(text, '|');
    if (parts.size() < 3 || parts[1].empty() || parts[2].empty()) return {};
    auto task = VeskUtil::split(parts[0], '^');
    if (task.size() < 2 || task[0].empty() || task[1].empty()) return {};
    auto name = std::ranges::find(kTemplates, task[0]);
    if (name == std::end(kTemplates)) return {};

    AIProblemInfo problem;
    problem.problemId = text;
    problem.question = task[1];
    problem.answer = parts[1];
    problem.choices = VeskUtil::split(parts[1] + "," + parts[2], ',');
    problem.templateType = AIProblemTemplateType(name - std::begin(kTemplates));
    problem.operatorType = findOperator(problem.question);
    return problem;
}

std::string AIProblemInfo::getTemplateName(AIProblemTemplateType type)
{
    return std::string(kTemplates[size_t(type)]);
}

std::vector<std::string> AIProblemInfo::parseQuestion(const std::string& question)
{
    std::vector<std::string> tokens;
    std::string token;
    for (char letter : question) {
        if (letter == '=' || kOperators.find(letter) != std::string::npos) {
            tokens.push_back(std::exchange(token, ""));
            tokens.emplace_back(1, letter);
        } else {
            token += letter;
        }
    }
    if (!token.empty()) tokens.push_back(token);
    return tokens;
}

std::string AIProblemInfo::describe() const
{
    std::vector<std::string> wrong = choices;
    std::erase(wrong, answer);
    return "\nProb Template : " + getTemplateName(templateType) + "\nProb Question : " + question + "|" + answer + "|" +
           VeskUtil::getJoinString(wrong, ",");
}
