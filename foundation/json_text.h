#pragma once

#include <json/forwards.h>
#include <string>

// Comments are allowed. False when the text is no JSON; the root is null then.
bool parseJson(const std::string& text, Json::Value& root);

// Without blanks, ending in a line feed.
std::string writeJson(const Json::Value& root);
