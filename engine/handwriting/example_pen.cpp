#include "engine/handwriting/example_pen.h"

#include <algorithm>
#include <charconv>
#include <cmath>

namespace engine
{

namespace
{
struct Knot {
    Vec2 point;
    bool corner;
};

std::vector<std::vector<Knot>> parse(std::string_view path)
{
    std::vector<std::vector<Knot>> strokes(1);
    const char *at = path.data(), *end = at + path.size();
    while (at < end) {
        if (*at == '|') strokes.emplace_back();
        if (*at == '!') strokes.back().back().corner = true;
        if (*at == '|' || *at == '!' || *at == ' ') {
            ++at;
            continue;
        }
        Knot knot{};
        at = std::from_chars(at, end, knot.point.x).ptr + 1;
        at = std::from_chars(at, end, knot.point.y).ptr;
        strokes.back().push_back(knot);
    }
    return strokes;
}

// Through all knots, smooth except at corners.
Stroke join(const std::vector<Knot>& knots)
{
    constexpr int kPieces = 6;
    Stroke line{knots.front().point};
    for (size_t i = 0; i + 1 < knots.size(); ++i) {
        Vec2 b = knots[i].point, c = knots[i + 1].point;
        Vec2 a = i == 0 || knots[i].corner ? b : knots[i - 1].point;
        Vec2 d = i + 2 == knots.size() || knots[i + 1].corner ? c : knots[i + 2].point;
        for (int piece = 1; piece <= kPieces; ++piece) {
            float t = float(piece) / kPieces;
            line.push_back(
                (b * 2 + (c - a) * t + (a * 2 - b * 5 + c * 4 - d) * (t * t) + (b * 3 - a - c * 3 + d) * (t * t * t)) /
                2);
        }
    }
    return line;
}
} // namespace

float ExamplePen::uniform(float low, float high)
{
    state_ = state_ * 1664525u + 1013904223u;
    return low + (high - low) * float(state_ >> 8) / float(1 << 24);
}

std::vector<Stroke> ExamplePen::draw(std::string_view path)
{
    float width = std::exp(wobble(0.22f)), slant = wobble(0.16f), turn = wobble(0.07f);
    float taper = wobble(0.12f), sag = wobble(0.12f), bulge = wobble(0.12f);
    auto place = [&](Vec2 p) {
        float x = (p.x - 50) / 70, y = (p.y - 70) / 70;
        x = x * width * (1 + taper * y) + bulge * (1 - y * y) - slant * y;
        y += sag * (1 - y * y);
        return Vec2(x - turn * y, y + turn * x);
    };

    std::vector<Stroke> strokes;
    for (auto& knots : parse(path)) {
        Vec2 offset(wobble(0.04f), wobble(0.04f));
        size_t last = knots.size() - 1;
        // Ends stop early or run on.
        Vec2 first = knots[0].point, second = knots[1].point, late = knots[last].point, before = knots[last - 1].point;
        knots[0].point = first.lerp(second, wobble(0.12f));
        knots[last].point = late.lerp(before, wobble(0.12f));
        for (Knot& knot : knots) knot.point = place(knot.point) + offset + Vec2(wobble(0.035f), wobble(0.035f));
        strokes.push_back(join(knots));
    }
    return strokes;
}

} // namespace engine
