#pragma once

#include "gamekit/problems/problem_sheet.h"

namespace HalvoGameCommon::ShapeMatching
{

struct CardInfo {
    std::string shape;
    std::string kind; // "image", "object", "name", "sides" or "faces"
    std::string variant, size;
    int rotation = 0;
    float scale = 1;
    std::string content; // a picture's file, "3 Sides", "6 Faces" or the shape

    bool operator==(const CardInfo&) const = default;
};

// One shape, shown in two ways.
struct CardSetInfo {
    CardInfo first, second;
};

struct ProblemStruct {
    std::vector<CardSetInfo> cardSets;
};

// A row that gives no set gives no problem.
std::vector<ProblemStruct> loadProblems(const std::vector<SheetProblem>& sheet);
// From groups and shapes, as in "basic2D, hexagon".
std::vector<std::string> generateShapeCandidates(const std::string& groups);

} // namespace HalvoGameCommon::ShapeMatching
