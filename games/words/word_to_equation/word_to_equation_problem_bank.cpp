#include "games/words/word_to_equation/word_to_equation_problem_bank.h"

#include "app/level_file.h"
#include "foundation/format_text.h"
#include "foundation/vesk_util.h"
#include "games/words/word_to_equation/equation.h"
#include "games/words/word_to_equation/resources.h"

namespace WordToEquation
{

static constexpr size_t kProblemsPerGame = 5;

Json::Value WordToEquationProblemBank::generateParameters(int level)
{
    Json::Value parameters(Json::objectValue);
    const Json::Value file = readLevelFile(getProblemPath(formatText("WTE_%d.json", level)));
    if (!file.isObject()) return parameters;

    std::vector<Json::Value> problems;
    for (const Json::Value& problem : file["Problems"])
        if (problem.isObject() && Equation(problem["problem"].asString(), level).size() > 0)
            problems.push_back(problem);
    shuffle(problems);
    problems.resize(std::min(problems.size(), kProblemsPerGame));

    for (const Json::Value& problem : problems) {
        Json::Value& answer = parameters["answers"].append({});
        for (const char* key : {"problem", "questionKey", "descriptionKey"}) answer[key] = problem[key].asString();
        std::string description = problem["description"].asString();
        VeskUtil::replaceAll(description, "~", "\"");
        answer["desc"] = description;
        answer["panelCount"] = getPanelCount(level);
        parameters["level"] = level;
    }
    return parameters;
}

} // namespace WordToEquation
