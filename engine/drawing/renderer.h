#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <span>

#include "engine/base/color.h"
#include "engine/base/geometry.h"

namespace engine
{

class Image;
class Node;
class Program;
class Texture;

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
};

// Collects triangles and hands them over in as few draw calls as it can. The
// order of the calls is the order on the screen.
class Renderer
{
public:
    Renderer();
    ~Renderer();

    void beginFrame(Color clear = Color::black);
    void endFrame();

    // Goes through a frame without drawing on the screen. Frames that would look alike give the
    // same number.
    size_t rehearse(const std::function<void()>& visit);

    // Four vertices a quad: bottom left, bottom right, top right, top left.
    // A null texture draws plain colour.
    void quads(std::span<const Vertex> vertices, const Affine& toWorld, const Texture* texture,
               Blend blend = Blend::normal);
    void triangles(std::span<const Vertex> vertices, std::span<const uint16_t> indices, const Affine& toWorld,
                   const Texture* texture, Blend blend = Blend::normal, Program* program = nullptr);

    // Rectangle clipping; nests. The rectangle lies in the space of `toWorld`.
    void pushClipRect(const Rect& rect, const Affine& toWorld);
    void popClipRect();

    // Stencil clipping; nests. Between begin and use the stencil is drawn, between
    // use and end what it clips. Below 0 no alpha threshold: whole quads count.
    void beginStencil(float alphaThreshold, bool inverted);
    void useStencil();
    void endStencil();

    // Off-screen drawing; nests. World coordinates run from 0 to `size`.
    void pushTarget(unsigned framebuffer, Size size);
    void popTarget();
    // Of the screen or the target.
    float getPixelsPerPoint() const;

    // Draws the node after everything at global z 0, lower z first.
    void defer(Node* node, float globalZ, const Affine& parentToWorld);

    struct Statistics {
        int drawCalls = 0, vertices = 0;
    };
    Statistics getStatistics() const; // of the last frame

    void flush();
    // The pixels drawn so far on the screen or the target.
    Image* capture();

private:
    struct State;
    std::unique_ptr<State> state_;
};

} // namespace engine
