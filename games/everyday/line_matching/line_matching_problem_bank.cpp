#include "games/everyday/line_matching/line_matching_problem_bank.h"

#include <numeric>

#include "app/level_file.h"
#include "engine/engine.h"
#include "foundation/format_text.h"
#include "foundation/vesk_util.h"

namespace LineMatching
{

using Names = std::vector<std::string>;

Json::Value LineMatchingProblemBank::generateParameters(int level)
{
    return readLevelFile(formatText("exp_LineMatching/Problems/LM_%d.json", level));
}

// So many different numbers below `limit`, as far as there are any.
static std::vector<int> drawDistinct(int count, int limit, bool isRandom = true)
{
    std::vector<int> numbers(size_t(std::max(limit, 0)));
    std::iota(numbers.begin(), numbers.end(), 0);
    if (isRandom) shuffle(numbers);
    numbers.resize(std::min(numbers.size(), size_t(std::max(count, 0))));
    return numbers;
}

static std::string getName(const Json::Value& entry)
{
    return (entry.isObject() ? entry["nor"] : entry).asString();
}

static Names drawColumns(const Json::Value& set)
{
    auto objects = drawDistinct(set["UseObjectCount"].asInt(), set["MaxObjectCount"].asInt());
    auto colors = drawDistinct(set["UseColorCount"].asInt(), set["MaxColorCount"].asInt());
    Names pictures;
    for (std::string column : {"Left", "Center", "Right"})
        for (size_t i = 0; i < objects.size(); ++i)
            pictures.push_back(getName(set[column + "Images"][objects[i]]) +
                               (i < colors.size() ? getName(set[column + "Colors"][colors[i]]) : ""));
    return pictures;
}

static Names drawColors(const Json::Value& set, const std::vector<int>& objects)
{
    const Json::Value& all = set["UseColors"];
    Names colors;
    if (all.isArray() && set["Nor_Succ_Same"].asBool()) {
        for (int color : drawDistinct(set["UseColorCount"].asInt(), int(all.size())))
            colors.push_back(getName(all[color]));
    } else if (all.isObject()) {
        auto drawn = drawDistinct(all["Choice"].asInt(), all["Max"].asInt());
        for (size_t i = 0; i < std::min<size_t>(2, objects.size()); ++i)
            for (int color : drawn) colors.push_back(getName(all[std::to_string(objects[i])][color]));
    }
    return colors;
}

static Names listEssentials(const Json::Value& categories)
{
    Names members;
    for (const Json::Value& category : categories)
        for (int i = 0; !category[std::to_string(i)].asString().empty(); ++i)
            members.push_back(category[std::to_string(i)].asString());
    return members;
}

// A row begins with basic objects; members of the multiple and then of the essential categories fill it up.
static Names drawRows(const Json::Value& set)
{
    const Json::Value &basics = set["BasicCategory"], &multiples = set["MultipleCategory"];
    const int objectCount = set["UseObjectCount"].asInt(), colorCount = set["UseColorCount"].asInt();
    const int categories = int(multiples.size() + set["EssentialCategory"].size());
    const auto objects = drawDistinct(objectCount, int(basics.size()), set["UseRandomCategory"].asBool());
    const Names colors = drawColors(set, objects), essentials = listEssentials(set["EssentialCategory"]);
    std::vector<std::vector<int>> members; // of each multiple category, for the two rows
    for (const Json::Value& category : multiples) members.push_back(drawDistinct(2, category["maxNum"].asInt() + 1));

    Names pictures;
    size_t object = 0, color = 0, essential = 0;
    for (size_t row : {0u, 1u}) {
        bool hasBasics = !objects.empty() && (row == 0 || objectCount - categories != 2 * kInLine);
        size_t multiple = 0;
        for (size_t i = 0; i < kInLine; ++i) {
            if (hasBasics && (i < objects.size() || categories == 0)) {
                if (set["UseOneObject"].asBool()) object = row;
                if (set["UseOneColor"].asBool()) color = row;
                if (object >= objects.size() || (!colors.empty() && color >= colors.size())) return {};
                pictures.push_back(getName(basics[objects[object]]) + (colors.empty() ? "" : colors[color]));
                if (int(++object) == objectCount) object = 0;
                if (int(++color) == colorCount) color = 0;
            } else if (multiple < members.size() && row < members[multiple].size()) {
                pictures.push_back(multiples[int(multiple)][std::to_string(members[multiple][row])].asString());
                ++multiple;
            } else if (essential < essentials.size()) {
                pictures.push_back(essentials[essential++]);
            }
        }
    }
    return pictures;
}

Names drawPictures(const Json::Value& set, int boxCount)
{
    if (!set.isObject()) return {};
    Names pictures = boxCount == 3 * kInLine ? drawColumns(set) : drawRows(set);
    if (int(pictures.size()) != boxCount) return {};
    for (std::string& picture : pictures) VeskUtil::replace(picture, "LineMatching/", "exp_LineMatching/");
    return pictures;
}

} // namespace LineMatching
