#pragma once

#include <json/value.h>
#include <string>

#include "engine/services/files.h"
#include "foundation/json_text.h"

// The object that a game's JSON file holds; `false` where there is none.
inline Json::Value readLevelFile(const std::string& file)
{
    Json::Value root;
    if (!parseJson(engine::Files::getInstance()->getString(file), root) || !root.isObject()) return false;
    return root;
}
