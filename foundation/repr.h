#pragma once

#include <string>

#include "engine/engine.h"

// Values as one line for the console: "engine::Size(width: 2048, height: 1536)".
namespace veskschool
{

std::string repr(bool value);
std::string repr(float value);
std::string repr(const std::string& value);
inline std::string repr(const char* value) // which would pass for a bool
{
    return repr(std::string(value));
}
std::string repr(engine::Vec2 value);
std::string repr(engine::Size value);
std::string repr(const engine::Rect& value);
std::string repr(engine::Color value);
std::string repr(const engine::Touch& value);

} // namespace veskschool
