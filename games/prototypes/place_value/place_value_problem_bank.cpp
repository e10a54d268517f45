/*
 * Turns the level table into parameters with two parallel lists, answers and group_collection, and
 * skips entries whose level or num_of_problems isn't an integer.
 */
#include "games/prototypes/place_value/place_value_problem_bank.h"

#include "app/level_file.h"

namespace PlaceValue
{

Json::Value PlaceValue_ProblemBank::generateParameters(int level)
{
    Json::Value parameters(Json::objectValue);
    const Json::Value table = readLevelFile("PlaceValue/Problems/PlaceValue_levelinfo.json");
    if (!table.isObject()) return parameters;
    for (const Json::Value& entry : table["problems"]) {
        if (!entry.isObject() || !entry["level"].isInt() || !entry["num_of_problems"].isInt()) continue;
        // The size is read before the list grows: with two entries kept so far it is 2, and
        // operator[] then makes the third.
        Json::ArrayIndex index = parameters["answers"].size();
        Json::Value& answer = parameters["answers"][index];
        for (const char* key :
             {"level", "num_of_problems", "hundred_chute", "ten_chute", "one_chute", "is_number_pool_limit"})
            answer[key] = entry[key];
        answer["object_name"] = entry["object"];
        for (const Json::Value& format : entry["problem_format"]) parameters["group_collection"][index].append(format);
        // The scene compares this with the level of each entry. With no usable entry the object
        // stays empty.
        parameters["level"] = level;
    }
    return parameters;
}

} // namespace PlaceValue
