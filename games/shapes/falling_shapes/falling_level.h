/*
 * Describes a loaded level as plain data: the question type, the stages in order, and the shapes,
 * fills, sizes and grid of the board. loadProblems creates it from sheet rows.
 */
#pragma once

#include "gamekit/problems/problem_sheet.h"
#include "games/shapes/falling_shapes/falling_shapes_problem.h"

namespace HalvoGameCommon::FallingShapes
{

enum class QuestionType { none, shape, color_shape, size_shape, side, angle, fraction, numerical_fraction };

// "3 or 4 sides", "more than 4 corners"
struct CountRule {
    enum Kind { exactly, either, more, less } kind = exactly;
    // Only either uses m; the other kinds compare with n alone.
    int n = 0, m = 0;

    bool accepts(int count) const;
};

struct FallingLevel {
    QuestionType questionType = QuestionType::none;
    std::vector<FallingShapesProblem> problems; // a stage each

    // What the board is filled with
    std::vector<ShapeType> levelShapes;
    std::vector<FillType> levelFills;
    std::vector<ShapeSize> levelSizes;
    bool refillOnStart = false, keepPastTargets = false;
    bool circleBeforeOval = false, squareBeforeRectangle = false;

    // Counted in cells of size 1x1, not in blocks, so a 2x2 block takes two of each.
    int columns = 5, rows = 7;
    float blockScale = 1;
};

FallingLevel loadProblems(const std::vector<SheetRow>& levelRows);

} // namespace HalvoGameCommon::FallingShapes
