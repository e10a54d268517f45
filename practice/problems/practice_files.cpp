/*
 * Reads problem files by key and picks which of their problems a game plays; a stored switch turns
 * the random pick off.
 */
#include "practice/problems/practice_files.h"

#include <numeric>

#include "engine/services/key_value_store.h"
#include "foundation/fields.h"
#include "foundation/json_text.h"

namespace PracticeFiles
{

static constexpr char kPlaysAll[] = "practice_test";

Json::Value readJson(const std::string& key)
{
    Json::Value root;
    parseJson(Files::getInstance()->getString(kFolder + key + ".json"), root);
    return root;
}

std::string getText(const Json::Value& object, const std::string& key, const std::string& whenAbsent)
{
    const Json::Value& value = fields::get(object, key);
    // asString() turns 3 into "3" and true into "true", so callers needn't care how a file spells
    // a value. It would throw on a list or an object, hence the test.
    return value.isNull() || value.isArray() || value.isObject() ? whenAbsent : value.asString();
}

std::vector<size_t> chooseProblems(size_t count)
{
    std::vector<size_t> places(count);
    std::iota(places.begin(), places.end(), 0);
    if (KeyValueStore::getInstance()->getBool(kPlaysAll)) return places;
    shuffle(places);
    // Of 40 shuffled places the first 15 stay; of 8, all 8 stay, in random order.
    places.resize(std::min(count, kProblemsAGame));
    return places;
}

Json::Value shuffleProblems(const Json::Value& problems)
{
    Json::Value chosen(Json::arrayValue);
    // Anything but a list counts as having no problems, and gives an empty list.
    for (size_t place : chooseProblems(problems.isArray() ? problems.size() : 0)) chosen.append(problems[int(place)]);
    return chosen;
}

void setPlaysAll(bool all)
{
    KeyValueStore::getInstance()->setBool(kPlaysAll, all);
    KeyValueStore::getInstance()->flush();
}

} // namespace PracticeFiles
