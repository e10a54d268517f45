#pragma once

#include "games/stage/common/stage_effects.h"
#include "games/stage/origami/polygon.h"

namespace HalvoGameCommon::Origami
{

using namespace StageKit;

struct PaperColor {
    Color front, back, line;
};
inline constexpr PaperColor kPaperColors[] = {{{255, 158, 205}, {255, 190, 222}, {254, 108, 187}},
                                              {{170, 158, 250}, {198, 190, 252}, {118, 107, 238}},
                                              {{118, 200, 248}, {164, 219, 250}, {55, 159, 233}}};

// `within` is a point from which all of the polygon can be seen.
void drawFilled(DrawNode* canvas, const Polygon& polygon, Vec2 within, Color color);
void drawOutline(DrawNode* canvas, const Polygon& polygon, float width, Color color);
void drawDashes(DrawNode* canvas, const std::vector<Vec2>& way, float width, Color color);

float getLength(const std::vector<Vec2>& way);
Vec2 getPointAlong(const std::vector<Vec2>& way, float distance);
std::vector<Vec2> goRound(Polygon polygon); // back to its first corner

} // namespace HalvoGameCommon::Origami
