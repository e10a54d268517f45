#pragma once

#include <array>
#include <string>
#include <vector>

#include "games/stage/tangram/piece_types.h"

namespace HalvoGameCommon::Tangram
{

struct Figure {
    std::string name;
    std::string shapeImage; // none: each target shows its outline
    std::string guideImage; // the lines between the pieces, if any
    Vec2 imageCorner;       // from the top left of the board
    std::array<Target, kPieces> targets;
};

struct Problem {
    Figure figure;
    bool showGuide = false;
    int pieceCount = kPieces; // for the child; the others fly to their places
};

std::vector<Figure> readFigures(const std::string& file);
// An unknown figure is the first one. Without figures there are no problems.
std::vector<Problem> readTangrams(int level, const std::vector<Figure>& figures);

} // namespace HalvoGameCommon::Tangram
