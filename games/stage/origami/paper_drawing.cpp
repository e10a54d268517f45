/*
 * Measures ways made of points and draws polygons and dashed lines from them. goRound closes a
 * polygon into such a way and needs at least one point.
 */
#include "games/stage/origami/paper_drawing.h"

namespace HalvoGameCommon::Origami
{

std::vector<Vec2> goRound(Polygon polygon)
{
    polygon.push_back(polygon.front());
    return polygon;
}

float getLength(const std::vector<Vec2>& way)
{
    float length = 0;
    for (size_t i = 1; i < way.size(); ++i) length += way[i - 1].distance(way[i]);
    return length;
}

Vec2 getPointAlong(const std::vector<Vec2>& way, float distance)
{
    for (size_t i = 1; i < way.size(); ++i) {
        float step = way[i - 1].distance(way[i]);
        // A step of no length is passed over, so nothing is divided by zero. Along (0, 0), (10,
        // 0), (10, 10), a distance of 14 leaves 4 of the second step and gives (10, 4).
        if (distance < step) return way[i - 1].lerp(way[i], distance / step);
        distance -= step;
    }
    return way.back();
}

void drawFilled(DrawNode* canvas, const Polygon& polygon, Vec2 within, Color color)
{
    Polygon fan = goRound(polygon);
    // The fan starts from this point, so every corner must be in straight view of it.
    fan.insert(fan.begin(), within);
    canvas->drawPolygon(fan, color);
}

void drawOutline(DrawNode* canvas, const Polygon& polygon, float width, Color color)
{
    for (size_t i = 0; i < polygon.size(); ++i)
        canvas->drawSegment(polygon[i], polygon[(i + 1) % polygon.size()], width / 2, color);
}

void drawDashes(DrawNode* canvas, const std::vector<Vec2>& way, float width, Color color)
{
    // Rounding to whole dashes makes them fit the way. A length of 400 at width 10 gives 10 dashes
    // with a period of 40, the first from 10.8 to 29.2. A way shorter than two widths gets none.
    float length = getLength(way), dashes = std::round(length / (4 * width)), period = length / dashes;
    for (float i = 0; i < dashes; ++i)
        canvas->drawSegment(getPointAlong(way, period * (i + 0.27f)), getPointAlong(way, period * (i + 0.73f)),
                            width / 2, color);
}

} // namespace HalvoGameCommon::Origami
