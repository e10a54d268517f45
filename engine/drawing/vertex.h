#pragma once

#include <cstdint>

#include "engine/base/color.h"

namespace engine
{

enum class Blend : uint8_t {
    normal,   // premultiplied
    additive, // source alpha, one
    lightest, // keeps the lighter value of each colour and the higher alpha
    off,
};

// Position in the node's coordinates, texture coordinates from the top-left
// corner, colour premultiplied.
struct Vertex {
    float x, y;
    float u, v;
    uint8_t r, g, b, a;

    // The colour as a vertex wants it.
    static Vertex at(float x, float y, float u, float v, Color straight);
    bool operator==(const Vertex&) const = default;
};

} // namespace engine
