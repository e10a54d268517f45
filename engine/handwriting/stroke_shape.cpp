#include "engine/handwriting/stroke_shape.h"

#include <algorithm>

namespace engine
{

namespace
{
constexpr float kStep = 1 / 40.f; // of the drawing's size

// Equal steps along the line, so that a slow pen counts no more than a fast one.
Stroke resample(const Stroke& stroke, Vec2 corner, Vec2 scale, Vec2 shift)
{
    Stroke points;
    float left = 0;
    Vec2 last;
    for (Vec2 raw : stroke) {
        Vec2 point = Vec2((raw.x - corner.x) * scale.x, (raw.y - corner.y) * scale.y) + shift;
        if (points.empty()) {
            points.push_back(point);
            last = point;
            left = kStep;
            continue;
        }
        float length = point.distance(last);
        while (length >= left) {
            last = last.lerp(point, left / length);
            points.push_back(last);
            length -= left;
            left = kStep;
        }
        left -= length;
        last = point;
    }
    return points;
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
    auto [low, extent] = getBounds(strokes);
    float size = std::max(extent.width, extent.height);
    if (!(size > 0)) return {};

    // Digits differ in width by hand more than by shape; still a 1 stays narrow.
    constexpr float kEvenness = 0.6f;
    float width = extent.width < size ? std::pow(extent.width / size, kEvenness) : 1;
    Vec2 scale(extent.width > 0 ? width / extent.width : 0, 1 / size);
    Vec2 shift(0.5f - width / 2, 0.5f - extent.height / size / 2);

    StrokeShape shape;
    for (const Stroke& stroke : strokes) {
        Stroke points = resample(stroke, low, scale, shift);
        for (size_t i = 0; i + 1 < points.size(); ++i) {
            // The direction over several steps: a child's hand trembles.
            size_t from = i >= 3 ? i - 3 : 0, to = std::min(i + 4, points.size() - 1);
            Vec2 middle = points[i].lerp(points[i + 1], 0.5f), direction = points[to] - points[from];
            shape.addStep(middle, direction);
        }
    }
    shape.blur();
    return shape;
}

void StrokeShape::addStep(Vec2 place, Vec2 direction)
{
    float turn = direction.angle() / kPi * kDirections; // a line has no front
    if (turn < 0) turn += kDirections;
    int first = int(turn);
    float share = turn - float(first);

    float x = place.x * (kGrid - 1), y = place.y * (kGrid - 1);
    int column = std::clamp(int(x), 0, kGrid - 2), row = std::clamp(int(y), 0, kGrid - 2);
    float right = x - float(column), below = y - float(row);
    auto add = [&](int c, int r, float weight) {
        float* field = &line_[size_t((r * kGrid + c) * kDirections)];
        field[first % kDirections] += weight * (1 - share);
        field[(first + 1) % kDirections] += weight * share;
    };
    add(column, row, (1 - right) * (1 - below));
    add(column + 1, row, right * (1 - below));
    add(column, row + 1, (1 - right) * below);
    add(column + 1, row + 1, right * below);
}

void StrokeShape::blur()
{
    auto smooth = [&](int stride, int across) {
        for (int line = 0; line < kGrid; ++line)
            for (int direction = 0; direction < kDirections; ++direction) {
                float* at = &line_[size_t(line * across + direction)];
                float before = 0;
                for (int i = 0; i < kGrid; ++i) {
                    float here = at[i * stride], after = i + 1 < kGrid ? at[(i + 1) * stride] : 0;
                    at[i * stride] = before / 4 + here / 2 + after / 4;
                    before = here;
                }
            }
    };
    smooth(kDirections, kDirections * kGrid);
    smooth(kDirections * kGrid, kDirections);
    // Drawing a line twice makes little difference.
    for (float& amount : line_) amount = std::sqrt(amount);
}

float StrokeShape::squaredDistance(const StrokeShape& other) const
{
    constexpr int kLanes = 8;
    std::array<float, kLanes> sums{};
    for (size_t i = 0; i < kLength; i += kLanes)
        for (size_t lane = 0; lane < kLanes; ++lane) {
            float difference = line_[i + lane] - other.line_[i + lane];
            sums[lane] += difference * difference;
        }
    float sum = 0;
    for (float lane : sums) sum += lane;
    return sum;
}

} // namespace engine
