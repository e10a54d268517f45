#pragma once

#include <json/value.h>

#include "app/level_file.h"
#include "games/grocery/common/resources.h"

namespace DezoRurozir
{

// The records of a file's list; none where it can't be read.
inline std::vector<Json::Value> readList(const std::string& file, const char* key)
{
    std::vector<Json::Value> records;
    if (const Json::Value root = readLevelFile(Grocery::kStageFolder + file); root.isObject())
        for (const Json::Value& record : root[key])
            if (record.isObject()) records.push_back(record);
    return records;
}

} // namespace DezoRurozir
