/*
 * Turns a level's JSON into one random round: the names and colours that the belt draws from, and
 * a wish for each brother. drawSome makes the random choice, and drawLevel then applies the file's
 * switches to it. A file whose lists can't serve its brothers gives an empty Level.
 */
#include "games/prototypes/sorting_brothers/sorting_bro_problem_bank.h"

#include "app/level_file.h"
#include "engine/engine.h"
#include "foundation/format_text.h"

namespace SortingBrothers
{

using Names = std::vector<std::string>;

Json::Value SortingBroProblemBank::generateParameters(int level)
{
    return readLevelFile(kFolder + formatText("Problems/SB_%d.json", level));
}

// The list is shuffled before it is cut, so the rest is a random choice. At least one name is
// asked for even if most is 0, but an empty list stays empty.
static Names drawSome(const Json::Value& list, int most)
{
    Names names;
    for (const Json::Value& name : list) names.push_back(name.asString());
    shuffle(names);
    names.resize(std::min(names.size(), size_t(std::max(most, 1))));
    return names;
}

Level drawLevel(const Json::Value& file)
{
    if (!file.isObject()) return {};
    auto is = [&](const char* key) { return file[key].asBool(); };
    const int kinds = file["ObjectCount"].asInt(), count = file["BrotherCount"].asInt();
    Names objects = drawSome(file["Objects"], is("MustOneObject") ? 1 : kinds);
    Names colors = drawSome(file["Colors"], is("OneColor") ? 1 : is("CheckColor") ? kinds : int(file["Colors"].size()));
    const Names second = is("TwoColor") ? drawSome(file["Colors2"], 1) : Names();
    const std::string ending = second.empty() ? "" : "_" + second[0];
    if (objects.empty() || colors.empty()) return {};
    // The modulo lets a lone entry stand in for the second. Two colours become a, b, a, b and two
    // objects x, x, y, y, so with both switches four brothers get each pairing once.
    if (is("DoubleColor")) colors = {colors[0], colors[1 % colors.size()], colors[0], colors[1 % colors.size()]};
    if (is("DoubleObject"))
        objects = {objects[0], objects[0], objects[1 % objects.size()], objects[1 % objects.size()]};
    // Brother i reads objects[i] below, so there must be an object for each of them unless all
    // share the first.
    if ((!is("MustOneObject") && count > int(objects.size())) || (is("DoubleColor") && count > int(colors.size())))
        return {};

    Level level{objects,
                {},
                {},
                std::max(1, file["BrotherNeedCount"].asInt()),
                is("CheckColor"),
                is("CheckScale"),
                is("Scale"),
                is("ObjectScale")};
    for (const std::string& color : colors) level.colors.push_back(color + ending);
    for (size_t i = 0; int(i) < count; ++i) {
        // With enough colours brother i has the i-th; otherwise each draws one, and colours may
        // repeat.
        const std::string color = count <= int(colors.size()) ? colors[i] : pick(colors);
        Thing thing{objects[is("MustOneObject") ? 0 : i], color + ending,
                    is("InfoScale") && (level.checksScale ? i % 2 == 0 : randomInt(0, 1) == 0)};
        // The belt makes small things only where hasSmall is set, so this wish could never be met.
        if (thing.small && level.checksScale && !level.hasSmall) return {};
        level.wishes.push_back({thing, is("InfoImage")     ? thing.getPath("info_" + thing.color)
                                       : is("InfoDot")     ? kObjects + "dot_" + thing.name + ".png"
                                       : is("InfoOutline") ? thing.getPath("info_line")
                                                           : kObjects + "color_" + color + ".png"});
    }
    return level;
}

} // namespace SortingBrothers
