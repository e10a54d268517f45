#include "games/everyday/money_game/money_object_database.h"

#include "app/level_file.h"

namespace MoneyGame
{

MoneyObjectDatabase::MoneyObjectDatabase(const std::string& gameName)
{
    const Json::Value file = readLevelFile(kFolder + gameName + "_MoneyList.json");
    if (!file.isObject()) return;
    for (const Json::Value& entry : file["MoneyList"]) {
        auto art = [&](const char* key) { return kFolder + gameName + "/Arts/" + entry[key].asString(); };
        objects_.push_back({entry["name"].asString(), entry["displayName"].asString(), art("picImageName"),
                            art("realImageName"), art("pouchMarkImageName") + ".png", art("sideImageName") + ".png",
                            art("shadowImageName") + ".png", toHundredths(entry["value"].asDouble())});
    }
}

std::vector<MoneyObject> MoneyObjectDatabase::getMoneyObjects(const std::vector<std::string>& names) const
{
    std::vector<MoneyObject> found;
    for (const std::string& name : names)
        if (auto money = std::ranges::find(objects_, name, &MoneyObject::name); money != objects_.end())
            found.push_back(*money);
    return found;
}

} // namespace MoneyGame
