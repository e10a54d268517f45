#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "engine/drawing/renderer.h"
#include "engine/scene/node.h"

namespace engine
{

// Collects shapes until cleared.
class DrawNode : public Node
{
public:
    static DrawNode* create(float lineWidth = 2);

    // The width set last holds for all lines of the node.
    void setLineWidth(float width) { lineWidth_ = width; }
    // From then on colours count as premultiplied: they are added as they were given,
    // scaled only by the node's opacity.
    void setBlend(Blend blend);
    void clear();

    void drawLine(Vec2 from, Vec2 to, Color color);
    void drawRect(Vec2 corner, Vec2 opposite, Color color);
    void drawSolidRect(Vec2 corner, Vec2 opposite, Color color);
    void drawSegment(Vec2 from, Vec2 to, float radius, Color color); // round ends
    void drawDot(Vec2 center, float radius, Color color);
    void drawSolidCircle(Vec2 center, float radius, float startAngle, int segments, float scaleX, float scaleY,
                         Color color);
    void drawSolidCircle(Vec2 center, float radius, Color color)
    {
        drawSolidCircle(center, radius, 0, 64, 1, 1, color);
    }
    // Filled as a fan from the first point.
    void drawPolygon(std::span<const Vec2> points, Color fill, float borderWidth = 0, Color border = {});

    void draw(Renderer& renderer, const Affine& nodeToWorld) override;

protected:
    // For subclasses with triangles of their own. The texture coordinate is the
    // offset from a shape's centre line in radii: near length 1 the edge softens.
    // Colours are straight.
    struct Corner {
        Vec2 position;
        Color color;
        Vec2 fromCenterLine;
    };
    void appendTriangles(std::span<const Corner> corners);

private:
    struct Line {
        Vec2 from, to;
        Color color;
        bool squareEnds;
    };
    void appendQuad(const Corner (&corners)[4]);
    void appendLine(const Line& line, std::vector<Corner>& corners) const;
    void drawCorners(Renderer& renderer, const Affine& nodeToWorld, std::span<const Corner> corners) const;

    std::vector<Corner> corners_; // three a triangle
    std::vector<Line> lines_;
    float lineWidth_ = 2;
    Blend blend_ = Blend::normal;
    bool premultiplied_ = false;
};

} // namespace engine
