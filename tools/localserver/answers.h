#pragma once

#include <ctime>
#include <json/value.h>
#include <string>

class SpokenTexts;

std::time_t getTime(); // as the process has it, simulated or not

// The whole reply to a request.
Json::Value answerRequest(const std::string& path, const Json::Value& fields, SpokenTexts& speech);
