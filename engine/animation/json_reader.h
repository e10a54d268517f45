#pragma once

#include <rapidjson/document.h>

#include <stdexcept>
#include <string>

#include "engine/animation/curve.h"
#include "engine/base/color.h"

// Reads for the files of this folder. Whatever is wrong with a file is thrown as
// an Error that says so.
namespace engine::json
{

using Value = rapidjson::Value;

struct Error : std::runtime_error {
    using std::runtime_error::runtime_error;
};

rapidjson::Document parse(const std::string& text); // an object

float number(const Value& object, const char* key, float fallback);
bool flag(const Value& object, const char* key, bool fallback);
std::string text(const Value& object, const char* key, const std::string& fallback);
std::string text(const Value& object, const char* key); // must be there
Color color(const Value& object, const char* key);      // "ffa000"; white when missing

Value::ConstObject members(const Value& object);
// Empty when missing.
const Value& object(const Value& parent, const char* key);
const Value& array(const Value& parent, const char* key);

// Keys with their place under `at` ("time" or "frame") and their value under "to".
Curve curve(const Value& keys, const char* at);

} // namespace engine::json
