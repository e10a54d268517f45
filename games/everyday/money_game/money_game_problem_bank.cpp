#include "games/everyday/money_game/money_game_problem_bank.h"

#include "app/level_file.h"
#include "games/everyday/money_game/money_object_database.h"

namespace MoneyGame
{

Json::Value MoneyGame_ProblemBank::generateParameters(int level)
{
    static const std::string names[] = {"Chinese", "US", "Korea", "Japan"};
    bool isKnown = type_ >= chinese && type_ <= japan;
    Json::Value parameters;
    parameters["level"] = level;
    parameters["game_name"] = names[isKnown ? type_ : us];
    const Json::Value file = isKnown ? readLevelFile(kFolder + names[type_] + "_LevelList.json") : false;
    if (!file.isObject()) return parameters;

    parameters["valueUnit"] = file["valueUnit"];
    for (const Json::Value& entry : file["levelList"]) {
        parameters["coin_list"] = file["coinList"];
        Json::Value& info = parameters["infos"].append(Json::objectValue);
        for (const char* key :
             {"level", "coin_type", "randomlyChosen", "pouchMoneyVisible", "minLimitAmount", "maxLimitAmount"})
            info[key] = entry[key];
        info["numOfOption"] = entry["number_of_showing_coins_at_option"];
        parameters["pouch_list"].append(entry["pouchTypeList"]);
        parameters["numOfTargetListPerQuestion"].append(entry["num_of_target_per_question"]);
    }
    return parameters;
}

} // namespace MoneyGame
