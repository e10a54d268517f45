#pragma once

#include <json/value.h>
#include <string>

class SpokenTexts;

// The whole reply to a request.
Json::Value answerRequest(const std::string& path, const Json::Value& fields, SpokenTexts& speech);
