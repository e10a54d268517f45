#include "games/grocery/first_version/problem_bank.h"

#include "games/grocery/first_version/data_file.h"

namespace DezoRurozir
{

static constexpr int kProblemsPerGame = 5;

Json::Value DezoRurozir_ProblemBank::generateParameters(int level)
{
    Json::Value parameters(Json::objectValue);
    for (const Json::Value& record : readList("WG_LevelList.json", "LevelList")) {
        Json::Value& answer = parameters["answers"].append({});
        for (const char* key : {"level", "levelIndex", "numOfRow", "numOfColumn"}) answer[key] = record[key];
        answer["numOfProblem"] = record["numOfProblems"];
        parameters["class_collection"].append(record["classList"]);
        parameters["sentenceID_collection"].append(record["sentenceIDList"]);
        parameters["level"] = level;
        parameters["numProblem"] = kProblemsPerGame;
    }
    return parameters;
}

Level DezoRurozir_ProblemBank::readLevel(const Json::Value& parameters)
{
    auto index = Json::ArrayIndex(parameters["level"].asInt() - 1);
    const Json::Value& record = parameters["answers"][index];
    Level level{record["levelIndex"].asInt(), record["numOfRow"].asInt(), record["numOfColumn"].asInt(), {}, {}};
    for (const Json::Value& name : parameters["class_collection"][index]) level.classes.push_back(name.asString());
    for (const Json::Value& id : parameters["sentenceID_collection"][index]) level.sentenceIds.push_back(id.asString());
    return level;
}

} // namespace DezoRurozir
