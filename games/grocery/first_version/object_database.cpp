#include "games/grocery/first_version/object_database.h"

#include "foundation/vesk_util.h"
#include "games/grocery/first_version/data_file.h"

namespace DezoRurozir
{

bool DezoRurozirObject::passesAsSize(int wanted) const
{
    static const std::vector<std::string> sizeFree = {"drink", "teddy bear", "toy car", "toy truck"};
    return size == wanted || VeskUtil::vectorIn(sizeFree, className);
}

DezoRurozirObjectDatabase::DezoRurozirObjectDatabase()
{
    for (const Json::Value& record : readList("WG_ObjectList.json", "ObjectList")) {
        auto text = [&](const char* key) { return record[key].asString(); };
        objects_.push_back({text("name"), text("class_name"), text("image_name"), text("image_shadow_name"),
                            text("color"), text("description"), record["size"].asInt(), record["is_default"].asBool(),
                            text("one_or_multi_color") == "ONE"});
    }
}

Objects DezoRurozirObjectDatabase::findAll(const Test& qualifies) const
{
    Objects found;
    std::ranges::copy_if(objects_, std::back_inserter(found), qualifies);
    return found;
}

int DezoRurozirObjectDatabase::getNumberOfObjectInsideThisClass(const std::string& className)
{
    static const std::map<std::string, int> counts = {{"fruit", 7},  {"vegetable", 6},   {"cupcake", 6}, {"drink", 4},
                                                      {"cookie", 2}, {"teddy bear", 14}, {"toy car", 5}, {"oval", 2}};
    return counts.contains(className) ? counts.at(className) : 3;
}

} // namespace DezoRurozir
