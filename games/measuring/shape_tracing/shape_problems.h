#pragma once

#include <string>
#include <vector>

#include <json/json.h>

namespace HalvoGameCommon::Tracing
{

struct ShapeProblem {
    std::string name; // also the key of its text
    Json::Value strokes;
};

// A row is passed over unless its shape has a file with something to trace.
std::vector<ShapeProblem> drawShapesToTrace(int level);

std::string toCapitals(const std::string& name);

} // namespace HalvoGameCommon::Tracing
