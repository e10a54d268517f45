#pragma once

#include <array>
#include <string>
#include <vector>

#include "engine/engine.h"

namespace HalvoGameCommon::CubeCount
{

// Cubes on a grid. A model file lists them as "x,y,z", y upwards, with blanks or lines between them.
// With the word "intro" among them the solid grows when a game opens with it.
struct Solid {
    using Cube = std::array<int, 3>;
    struct Face {
        std::array<Vec2, 4> corners; // in edges of a cube, from the solid's middle
        size_t cube;
        float light; // 0 to 1
    };

    static Solid read(const std::string& text);

    // What one sees of it, turned about its upright axis and then tipped forward: from back to front.
    std::vector<Face> getFaces(float yawDegrees, float pitchDegrees) const;
    float getRadius() const; // however it is turned

    std::vector<Cube> cubes;
    bool hasIntro = false;
};

} // namespace HalvoGameCommon::CubeCount
