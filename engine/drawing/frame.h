#pragma once

#include <algorithm>
#include <cstdint>
#include <optional>
#include <span>
#include <vector>

#include "engine/base/color.h"
#include "engine/drawing/vertex.h"

namespace engine
{

class Texture;

// Pixels from the bottom left, the last ones not included
struct PixelBox {
    int x0 = 0, y0 = 0, x1 = 0, y1 = 0;

    bool operator==(const PixelBox&) const = default;
    int getWidth() const { return x1 - x0; }
    int getHeight() const { return y1 - y0; }
    bool isEmpty() const { return x0 >= x1 || y0 >= y1; }
    PixelBox cut(const PixelBox& to) const
    {
        PixelBox box{std::max(x0, to.x0), std::max(y0, to.y0), std::min(x1, to.x1), std::min(y1, to.y1)};
        return box.isEmpty() ? PixelBox{} : box;
    }
    PixelBox unite(const PixelBox& with) const
    {
        if (isEmpty()) return with;
        if (with.isEmpty()) return *this;
        return {std::min(x0, with.x0), std::min(y0, with.y0), std::max(x1, with.x1), std::max(y1, with.y1)};
    }
};

// All that the screen or a canvas is to show, step by step. Knows nothing of the graphics card.
struct Frame {
    struct Look {
        enum Kind : uint8_t { triangles, beginStencil, useStencil, endStencil };

        Kind kind = triangles;
        Blend blend = Blend::normal;
        bool hasSoftEdges = false, isInverted = false;
        float alphaThreshold = 0;
        unsigned textureEdition = 0; // 0: a plain colour
        PixelBox clip = {};

        bool operator==(const Look&) const = default;
    };
    struct Step {
        Look look;
        const Texture* texture = nullptr; // may go once the frame has been drawn
        PixelBox box = {};                // where it can be seen
        bool isSolid = false;             // a single quad of opaque colours
        unsigned firstVertex = 0, vertexCount = 0;
        unsigned firstIndex = 0, indexCount = 0; // without any: four vertices a quad
    };

    PixelBox area; // within the window
    float pixelsPerPoint = 1;
    std::optional<Color> background; // else it is drawn on what is there
    std::vector<Vertex> vertices;    // in the world
    std::vector<uint16_t> indices;   // from a step's first vertex
    std::vector<Step> steps;

    PixelBox getWhole() const { return {0, 0, area.getWidth(), area.getHeight()}; }
    std::span<const Vertex> getVertices(const Step& step) const
    {
        return std::span(vertices).subspan(step.firstVertex, step.vertexCount);
    }
    std::span<const uint16_t> getIndices(const Step& step) const
    {
        return std::span(indices).subspan(step.firstIndex, step.indexCount);
    }
    void clear();
    // Every pixel outside of it has had the same drawn over it in the same order.
    PixelBox findChanged(const Frame& before) const;
};

} // namespace engine
