#pragma once

#include <json/json.h>

#include <cmath>
#include <string>

namespace art
{

// To a thousandth: files stay small and readable.
inline Json::Value rounded(float number)
{
    double value = std::round(double(number) * 1000) / 1000;
    return value == std::floor(value) ? Json::Value(Json::Int64(value)) : Json::Value(value);
}

// Leaves out what is as usual.
inline void put(Json::Value& object, const char* key, float number, float usual)
{
    if (std::abs(number - usual) > 0.0005f) object[key] = rounded(number);
}

inline std::string jsonText(const Json::Value& value)
{
    Json::StreamWriterBuilder writer;
    writer["indentation"] = "";
    writer["precision"] = 9;
    return Json::writeString(writer, value) + "\n";
}

} // namespace art
