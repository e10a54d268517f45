#pragma once

#include <json/forwards.h>
#include <string>

// Members of JSON from outside. One that is missing, or of a kind that doesn't fit,
// reads as empty, 0 or false.
namespace fields
{
const Json::Value& get(const Json::Value& object, const std::string& key);
const Json::Value& getArray(const Json::Value& object, const std::string& key);
std::string getText(const Json::Value& object, const std::string& key); // a number as its digits
double getNumber(const Json::Value& object, const std::string& key);
int getInt(const Json::Value& object, const std::string& key);
bool getFlag(const Json::Value& object, const std::string& key);
} // namespace fields
