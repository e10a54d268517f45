#include "games/words/word_windows/mcwp_problem_bank.h"

#include "app/level_file.h"
#include "engine/engine.h"
#include "foundation/format_text.h"
#include "games/words/word_windows/resources.h"

namespace MultipleChoiceWP
{

static constexpr int kProblemsPerGame = 5;

static bool isWellFormed(const Json::Value& problem)
{
    if (!problem.isObject() || !problem["problem_type"].isInt() || !problem["correct_answer"].isInt()) return false;
    auto isThings = [](const Json::Value& things) { return things.isObject() && things["value"].isInt(); };
    const Json::Value& objects = problem["objects"];
    return problem["descriptions"].isArray() && objects.isArray() &&
           std::all_of(objects.begin(), objects.end(), isThings);
}

Json::Value MCWP_ProblemBank::generateParameters(int level)
{
    Json::Value parameters(Json::objectValue);
    const Json::Value file = readLevelFile(getProblemPath(formatText("MCWP.%d.json", level)));
    if (!file.isObject()) return parameters;

    for (const Json::Value& problem : file["problems"]) {
        if (!isWellFormed(problem)) {
            reportMissing("problem", formatText("WordWindows, level %d", level));
            continue;
        }
        Json::Value& answer = parameters["answers"].append({});
        for (const char* key : {"question", "equation", "problem_type", "correct_answer"}) answer[key] = problem[key];
        parameters["objects"].append(problem["objects"]);
        parameters["MCWP_descriptions"].append(problem["descriptions"]);
    }
    if (parameters.empty()) return parameters;
    parameters["level"] = level;
    parameters["numProblem"] = kProblemsPerGame;
    return parameters;
}

} // namespace MultipleChoiceWP
