/*
 * Stores shapes as coloured triangles and as lines, and sends them to the renderer at each draw
 * until clear(). Filled shapes become Corner triples at once, while lines keep their end points
 * and get their width in draw(). drawCorners() then tints the corners, premultiplies straight
 * colours and passes them on in batches. Dots and segments are plain quads whose corner offsets
 * make them look round, as the edge softens where the offset's length nears 1.
 */
#include "engine/drawing/draw_node.h"

#include <algorithm>
#include <cmath>
#include <numeric>

namespace engine
{

DrawNode* DrawNode::create(float lineWidth)
{
    auto* node = make<DrawNode>();
    node->setLineWidth(lineWidth);
    return node;
}

void DrawNode::setBlend(Blend blend)
{
    // Nothing sets premultiplied_ back, so even Blend::normal given here changes how colours are
    // read.
    blend_ = blend;
    premultiplied_ = true;
}

void DrawNode::clear()
{
    corners_.clear();
    lines_.clear();
}

void DrawNode::appendTriangles(std::span<const Corner> corners)
{
    corners_.insert(corners_.end(), corners.begin(), corners.end());
}

// The corners must follow the outline, as the quad is cut along the line from 0 to 2.
void DrawNode::appendQuad(const Corner (&c)[4])
{
    appendTriangles({{c[0], c[1], c[2], c[0], c[2], c[3]}});
}

void DrawNode::drawLine(Vec2 from, Vec2 to, Color color)
{
    lines_.push_back({from, to, color, false});
}

void DrawNode::drawRect(Vec2 a, Vec2 b, Color color)
{
    const Vec2 corners[] = {a, {b.x, a.y}, b, {a.x, b.y}};
    // Square ends reach half a width further and fill the corners: at width 2, a side from x 0 to
    // 10 covers -1 to 11.
    for (int i = 0; i < 4; ++i) lines_.push_back({corners[i], corners[(i + 1) % 4], color, true});
}

void DrawNode::drawSolidRect(Vec2 a, Vec2 b, Color color)
{
    appendQuad({{a, color, {}}, {{b.x, a.y}, color, {}}, {b, color, {}}, {{a.x, b.y}, color, {}}});
}

void DrawNode::drawSegment(Vec2 from, Vec2 to, float radius, Color color)
{
    Vec2 ahead = (to - from).normalized();
    if (ahead == Vec2()) return drawDot(from, radius, color);
    Vec2 side(-ahead.y, ahead.x), along = ahead * radius, across = side * radius;
    // The body comes first, then a cap at each end. From (0, 0) to (10, 0) with radius 2 the caps
    // span x -2 to 0 and 10 to 12; their outermost corners have offsets of length 1.41, outside
    // the round edge.
    appendQuad({{from - across, color, -side},
                {to - across, color, -side},
                {to + across, color, side},
                {from + across, color, side}});
    appendQuad({{from - across - along, color, -side - ahead},
                {from - across, color, -side},
                {from + across, color, side},
                {from + across - along, color, side - ahead}});
    appendQuad({{to - across, color, -side},
                {to - across + along, color, ahead - side},
                {to + across + along, color, side + ahead},
                {to + across, color, side}});
}

void DrawNode::drawDot(Vec2 center, float radius, Color color)
{
    auto corner = [&](float x, float y) { return Corner{center + Vec2(x, y) * radius, color, {x, y}}; };
    appendQuad({corner(-1, -1), corner(1, -1), corner(1, 1), corner(-1, 1)});
}

void DrawNode::drawSolidCircle(Vec2 center, float radius, float startAngle, int segments, float scaleX, float scaleY,
                               Color color)
{
    auto rim = [&](int i) {
        float angle = startAngle + 2 * kPi * float(i) / float(segments);
        Vec2 direction(std::cos(angle), std::sin(angle));
        // The offset is the unscaled direction, so its length is 1 on the rim of an ellipse too.
        return Corner{center + Vec2(direction.x * scaleX, direction.y * scaleY) * radius, color, direction};
    };
    for (int i = 0; i < segments; ++i) appendTriangles({{{center, color, {}}, rim(i), rim(i + 1)}});
}

void DrawNode::drawPolygon(std::span<const Vec2> points, Color fill, float borderWidth, Color border)
{
    for (size_t i = 2; i < points.size(); ++i)
        appendTriangles({{{points[0], fill, {}}, {points[i - 1], fill, {}}, {points[i], fill, {}}}});
    if (borderWidth <= 0 || points.empty()) return;
    // The modulo closes the outline, and half the width as radius centres the border on it.
    for (size_t i = 0; i < points.size(); ++i)
        drawSegment(points[i], points[(i + 1) % points.size()], borderWidth / 2, border);
}

void DrawNode::appendLine(const Line& line, std::vector<Corner>& corners) const
{
    Vec2 ahead = (line.to - line.from).normalized() * (lineWidth_ / 2), side(-ahead.y, ahead.x);
    Vec2 from = line.squareEnds ? line.from - ahead : line.from, to = line.squareEnds ? line.to + ahead : line.to;
    for (Vec2 point : {from - side, to - side, to + side, from - side, to + side, from + side})
        corners.push_back({point, line.color, {}});
}

void DrawNode::draw(Renderer& renderer, const Affine& nodeToWorld)
{
    std::vector<Corner> lines;
    for (const Line& line : lines_) appendLine(line, lines);
    // Lines lie over the filled shapes, whatever the order of the calls that added them.
    drawCorners(renderer, nodeToWorld, corners_);
    drawCorners(renderer, nodeToWorld, lines);
}

void DrawNode::drawCorners(Renderer& renderer, const Affine& nodeToWorld, std::span<const Corner> corners) const
{
    // A multiple of three, so that no triangle is split between batches, and within the reach of
    // 16-bit indices.
    constexpr size_t kMost = 3 * 10000;
    static const auto kIndices = [] {
        std::vector<uint16_t> indices(kMost);
        std::iota(indices.begin(), indices.end(), uint16_t(0));
        return indices;
    }();
    Color tint = getShownColor();
    // Rounds to the nearest: 200 by 128 gives 100.
    auto by = [](int a, int b) { return (a * b + 127) / 255; };
    std::vector<Vertex> vertices;
    for (; !corners.empty(); corners = corners.subspan(vertices.size())) {
        vertices.clear();
        bool soft = false;
        for (const Corner& c : corners.first(std::min(kMost, corners.size()))) {
            soft = soft || c.fromCenterLine != Vec2();
            // Straight red 200 with alpha 128 goes out as 100 under an opaque white tint;
            // premultiplied it stays 200.
            int alpha = by(c.color.a, tint.a), strength = premultiplied_ ? tint.a : alpha;
            vertices.push_back({c.position.x, c.position.y, c.fromCenterLine.x, c.fromCenterLine.y,
                                uint8_t(by(by(c.color.r, tint.r), strength)),
                                uint8_t(by(by(c.color.g, tint.g), strength)),
                                uint8_t(by(by(c.color.b, tint.b), strength)), uint8_t(alpha)});
        }
        renderer.triangles(vertices, std::span(kIndices).first(vertices.size()), nodeToWorld, nullptr, blend_, soft);
    }
}

} // namespace engine
