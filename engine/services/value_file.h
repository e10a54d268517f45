#pragma once

#include <string>

#include "engine/base/value.h"

namespace engine
{

// Value maps as property-list files; every kind of value comes back as it went.
bool writeValueMap(const ValueMap& map, const std::string& fullPath);
ValueMap readValueMap(const std::string& file); // empty when missing or broken
ValueMap parseValueMap(const std::string& text);

} // namespace engine
