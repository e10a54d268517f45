#pragma once

#include <cstddef>
#include <cstdint>
#include <vector>

#include "engine/base/object.h"
#include "engine/drawing/frame.h"

namespace engine
{

class Image;
class Program;

// Draws frames with the graphics card.
class FramePainter
{
public:
    FramePainter();
    ~FramePainter();

    // Only within `changed`. Tells how many calls that took.
    int draw(const Frame& frame, unsigned framebuffer, const PixelBox& changed);
    // All of it. A software rasteriser that works on two pictures at once keeps both long after they are done.
    void drawAlone(const Frame& frame, unsigned framebuffer);

private:
    // Steps that share everything but their vertices.
    struct Batch {
        const Frame::Step* first;
        Blend blend;
        size_t indexCount = 0;
    };
    void collect(const Frame& frame, const PixelBox& changed);
    void upload(const Frame& frame);
    void drawBatch(const Batch& batch, size_t firstIndex, float alphaThreshold);

    std::vector<Batch> batches_;
    std::vector<uint32_t> indices_;
    unsigned vertexArray_ = 0, buffers_[2] = {0, 0};
    Ref<Program> picture_, plain_, softEdge_, threshold_;
    int thresholdPlace_ = -1;
    int largestViewport_ = 0; // of the graphics chip, in pixels a side
    Ref<Texture> white_;
    float matrix_[16] = {};
};

// To be called after everything that draws. A software rasteriser counts its threads as they finish a drawing, and
// frees the count once it is complete, though the last thread still writes to it. So the latest ones are held.
void holdDrawing();

Image* readPixels(unsigned framebuffer, const PixelBox& area); // null when there is too little memory

} // namespace engine
