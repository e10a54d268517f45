#include "engine/handwriting/stroke_shape.h"

#include <algorithm>
#include <cmath>

namespace engine
{
namespace
{

constexpr float kStep = 1 / 40.f; // of the drawing's size

// Equal steps along the line, so that a slow pen counts no more than a fast one.
Stroke resample(const Stroke& stroke, float step)
{
    Stroke points{stroke.front()};
    Vec2 last = stroke.front();
    float left = step;
    for (Vec2 point : stroke) {
        float length = point.distance(last);
        while (length >= left) {
            last = last.lerp(point, left / length);
            points.push_back(last);
            length -= left;
            left = step;
        }
        left -= length;
        last = point;
    }
    return points;
}

// Into the unit square, by where the ink lies: a long tail moves a digit less than its box would.
void normalize(std::vector<Stroke>& lines)
{
    constexpr float kSpread = 3.6f;   // deviations to the square's side
    constexpr float kEvenness = 0.6f; // digits differ in width by hand more than by shape; still a 1 stays narrow
    Vec2 middle, deviation;
    float count = 0;
    for (const Stroke& line : lines)
        for (Vec2 point : line) middle = middle.lerp(point, 1 / ++count);
    for (const Stroke& line : lines)
        for (Vec2 point : line) {
            Vec2 off = point - middle;
            deviation += Vec2(off.x * off.x, off.y * off.y) / count;
        }
    float height = std::sqrt(std::max(deviation.y, deviation.x / 2));
    float width = height * std::pow(std::max(std::sqrt(deviation.x) / height, 0.2f), kEvenness);
    for (Stroke& line : lines)
        for (Vec2& point : line)
            point = {0.5f + (point.x - middle.x) / width / kSpread, 0.5f + (point.y - middle.y) / height / kSpread};
}

} // namespace

Rect getBounds(std::span<const Stroke> strokes)
{
    std::optional<Rect> all;
    for (const Stroke& stroke : strokes)
        for (Vec2 point : stroke) all = all ? all->unite({point, {}}) : Rect(point, {});
    return all.value_or(Rect());
}

std::optional<StrokeShape> StrokeShape::of(std::span<const Stroke> strokes)
{
    Size extent = getBounds(strokes).size;
    float size = std::max(extent.width, extent.height);
    if (!(size > 0)) return {};

    std::vector<Stroke> lines;
    for (const Stroke& stroke : strokes)
        if (!stroke.empty()) lines.push_back(resample(stroke, size * kStep));
    std::erase_if(lines, [](const Stroke& line) { return line.size() < 3; }); // dots
    if (lines.empty()) return {};
    normalize(lines);

    StrokeShape shape;
    for (const Stroke& line : lines) shape.addLine(line);
    shape.addEnds(lines);
    // Drawing a line twice makes little difference.
    for (float& amount : shape.amounts) amount = std::sqrt(amount);
    return shape;
}

void StrokeShape::addLine(const Stroke& points)
{
    for (size_t i = 0; i + 1 < points.size(); ++i) {
        // The direction over several steps: a child's hand trembles.
        size_t from = i >= 2 ? i - 2 : 0, to = std::min(i + 3, points.size() - 1);
        float turn = (points[to] - points[from]).angle() / kPi * kDirections; // a line has no front
        if (turn < 0) turn += kDirections;
        int first = int(turn);
        float share = turn - float(first), length = points[i].distance(points[i + 1]) * (kGrid - 1);
        Vec2 middle = points[i].lerp(points[i + 1], 0.5f);
        add(middle, first % kDirections, length * (1 - share));
        add(middle, (first + 1) % kDirections, length * share);
    }
}

// Where two ends meet the pen was only lifted, or has come round.
void StrokeShape::addEnds(const std::vector<Stroke>& lines)
{
    constexpr float kMet = 0.06f, kApart = 0.2f;
    Stroke ends;
    for (const Stroke& line : lines) ends.insert(ends.end(), {line.front(), line.back()});
    for (const Vec2& end : ends) {
        float nearest = kApart;
        for (const Vec2& other : ends)
            if (&other != &end) nearest = std::min(nearest, end.distance(other));
        add(end, kDirections, std::max(nearest - kMet, 0.f) / (kApart - kMet));
    }
}

// Shared among the four fields around the place.
void StrokeShape::add(Vec2 place, int channel, float amount)
{
    float x = std::clamp(place.x, 0.f, 1.f) * (kGrid - 1), y = std::clamp(place.y, 0.f, 1.f) * (kGrid - 1);
    int column = std::min(int(x), kGrid - 2), row = std::min(int(y), kGrid - 2);
    float right = x - float(column), below = y - float(row);
    for (int down : {0, 1})
        for (int across : {0, 1})
            amounts[size_t(((row + down) * kGrid + column + across) * kChannels + channel)] +=
                amount * (across ? right : 1 - right) * (down ? below : 1 - below);
}

} // namespace engine
