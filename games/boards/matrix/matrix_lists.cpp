#include "games/boards/matrix/matrix_lists.h"

#include <json/json.h>

#include <algorithm>

#include "gamekit/simple_util.h"

namespace HalvoGameCommon::Matrix
{

static std::vector<Json::Value> readEntries(const std::string& file, const char* key)
{
    const Json::Value json = SimpleUtil::readJson(file);
    std::vector<Json::Value> entries;
    if (!json.isObject()) return entries;
    for (const Json::Value& entry : json[key])
        if (entry.isObject() && entry["name"].isString()) entries.push_back(entry);
    return entries;
}

static std::vector<std::string> readWords(const Json::Value& list)
{
    std::vector<std::string> words;
    for (const Json::Value& word : list)
        if (word.isString()) words.push_back(word.asString());
    return words;
}

void MatrixLists::load(const std::string& folder)
{
    groups_.clear();
    for (const Json::Value& group : readEntries(folder + "matrix_grouplist.json", "groupList"))
        groups_.push_back({group["name"].asString(), group["isOrdered"] == true, group["isNumberMatrix"] == true,
                           group["needGroupName"] == true, readWords(group["object4ColumnList"]),
                           readWords(group["object4RowList"])});
    boards_.clear();
    for (const Json::Value& board : readEntries(folder + "matrix_boardlist.json", "boardList")) {
        auto size = [&](const char* key) { return board[key].isNumeric() ? board[key].asFloat() : 0; };
        boards_.push_back({board["name"].asString(),
                           size("left_gap"),
                           size("top_gap"),
                           {size("inner_w_gap"), size("inner_h_gap")},
                           {size("piece_w"), size("piece_h")}});
    }
}

const Matrix_group& MatrixLists::getGroup(const std::string& name) const
{
    auto found = std::ranges::find_if(groups_, [&](auto& group) { return SimpleUtil::iCompare(group.name, name); });
    return found == groups_.end() ? groups_.back() : *found;
}

const Matrix_board& MatrixLists::getBoard(const std::string& name) const
{
    auto found = std::ranges::find(boards_, name, &Matrix_board::name);
    return found == boards_.end() ? boards_.back() : *found;
}

} // namespace HalvoGameCommon::Matrix
