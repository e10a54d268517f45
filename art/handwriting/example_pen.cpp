#include "art/handwriting/example_pen.h"

#include <algorithm>
#include <array>
#include <charconv>
#include <cmath>

namespace art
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
    float width = std::exp(normal(0.28f)), slant = 0.1f + normal(0.22f), turn = normal(0.13f);
    float taper = normal(0.16f), sag = normal(0.14f), bulge = normal(0.12f), lean = normal(0.12f);
    auto place = [&](Vec2 p) {
        float x = (p.x - 50) / 70, y = (p.y - 70) / 70;
        y += sag * (1 - y * y) + lean * x * y;
        x = x * width * (1 + taper * y) + bulge * (1 - y * y) - slant * y;
        return Vec2(x - turn * y, y + turn * x);
    };

    std::vector<Stroke> strokes;
    float unsteadiness = uniform(0.02f, 0.075f);
    for (auto& knots : parse(path)) {
        Vec2 offset(normal(0.07f), normal(0.06f));
        size_t last = knots.size() - 1;
        // Ends stop early or run on.
        Vec2 first = knots[0].point, second = knots[1].point, late = knots[last].point, before = knots[last - 1].point;
        float reach = last == 1 ? 0.1f : 0.22f;
        knots[0].point = first.lerp(second, normal(reach));
        knots[last].point = late.lerp(before, normal(reach));
        for (Knot& knot : knots) {
            knot.point = place(knot.point) + offset + Vec2(normal(unsteadiness), normal(unsteadiness));
            if (often(0.12f)) knot.corner = !knot.corner;
        }
        Stroke& line = strokes.emplace_back(join(knots));
        for (int end = 0; end < 2; ++end) {
            if (often(0.3f)) addCurl(line);
            if (often(0.25f)) addHook(line);
            std::ranges::reverse(line);
        }
    }
    warp(strokes);
    return strokes;
}

// Parts of a digit grow, shrink and shift against each other.
void ExamplePen::warp(std::vector<Stroke>& strokes)
{
    struct Wave {
        Vec2 along, shift;
        float phase;
    };
    std::array<Wave, 3> waves;
    for (Wave& wave : waves) {
        wave.along = {uniform(-2.5f, 2.5f), uniform(-2.5f, 2.5f)};
        wave.shift = {normal(0.09f), normal(0.09f)};
        wave.phase = uniform(0, 2 * engine::kPi);
    }
    for (Stroke& line : strokes)
        for (Vec2& point : line) {
            Vec2 shift;
            for (const Wave& wave : waves) shift += wave.shift * std::sin(wave.along.dot(point) + wave.phase);
            point += shift;
        }
}

// The hand swings on.
void ExamplePen::addCurl(Stroke& line)
{
    constexpr int kPieces = 6;
    Vec2 way = line.back() - line[line.size() - std::min<size_t>(line.size(), 4)];
    float angle = way.angle(), piece = uniform(0.05f, 0.5f) / kPieces, turn = uniform(-2.5f, 2.5f) / kPieces;
    for (int i = 0; i < kPieces; ++i) {
        angle += turn;
        line.push_back(line.back() + Vec2(std::cos(angle), std::sin(angle)) * piece);
    }
}

// The pen slips as it lands or leaves.
void ExamplePen::addHook(Stroke& line)
{
    float angle = uniform(0, 2 * engine::kPi);
    line.push_back(line.back() + Vec2(std::cos(angle), std::sin(angle)) * uniform(0.04f, 0.22f));
}

std::vector<Stroke> ExamplePen::scribble()
{
    std::vector<Stroke> strokes;
    for (int count = int(uniform(1, 3.5f)); count > 0; --count) {
        std::vector<Knot> knots(size_t(strokes.empty() ? uniform(9, 22) : uniform(2, 12)));
        for (Knot& knot : knots) knot = {{uniform(-1, 1), uniform(-1, 1)}, often(0.5f)};
        strokes.push_back(join(knots));
    }
    return strokes;
}

} // namespace art
