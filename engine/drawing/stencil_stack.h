#pragma once

#include <vector>

namespace engine
{

// Nested stencils, one bit of the stencil buffer each.
class StencilStack
{
public:
    void begin(float alphaThreshold, bool inverted);
    void use();
    void end();

    // Of the stencil being drawn; below 0 outside of one.
    float getThreshold() const;

private:
    struct Level {
        float threshold;
        bool inverted;
        bool drawing = true;
    };
    void apply() const;
    int findDrawing() const;

    std::vector<Level> levels_;
};

} // namespace engine
