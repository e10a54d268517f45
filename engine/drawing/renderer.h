#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <span>

#include "engine/base/color.h"
#include "engine/base/geometry.h"
#include "engine/drawing/vertex.h"

namespace engine
{

class Image;
class Node;
class Texture;

// What nodes draw with. It writes down what a visit draws, and shows it on the screen afterwards.
// The order of the calls is the order on the screen.
class Renderer
{
public:
    Renderer();
    ~Renderer();

    // Draws on the screen what differs from the last frame. False while large pictures for it are still
    // being read; until then the last frame stays.
    bool draw(const std::function<void()>& visit);
    // Draws all of it and waits for its pictures.
    void drawWhole(const std::function<void()>& visit);
    void forgetFrame(); // the window has lost it

    // Four vertices a quad: bottom left, bottom right, top right, top left.
    // A null texture draws plain colour.
    void quads(std::span<const Vertex> vertices, const Affine& toWorld, const Texture* texture,
               Blend blend = Blend::normal);
    // With soft edges the texture coordinate is the offset from a shape's centre line in radii: near length 1 it fades.
    void triangles(std::span<const Vertex> vertices, std::span<const uint16_t> indices, const Affine& toWorld,
                   const Texture* texture, Blend blend = Blend::normal, bool hasSoftEdges = false);

    // Rectangle clipping; nests. The rectangle lies in the space of `toWorld`.
    void pushClipRect(const Rect& rect, const Affine& toWorld);
    void popClipRect();

    // Stencil clipping; nests. Between begin and use the stencil is drawn, between
    // use and end what it clips. Below 0 no alpha threshold: whole quads count.
    void beginStencil(float alphaThreshold, bool inverted);
    void useStencil();
    void endStencil();

    // What follows is drawn on a canvas, as soon as it is complete; nests. World coordinates run from 0 to its size.
    void beginCanvas(Texture* canvas, unsigned framebuffer, std::optional<Color> background);
    void endCanvas();
    // Of the screen or the canvas.
    float getPixelsPerPoint() const;

    // Draws the node after everything at global z 0, lower z first.
    void defer(Node* node, float globalZ, const Affine& parentToWorld);

    struct Statistics {
        int frames = 0, drawCalls = 0; // drawn so far on the screen; in the last one
    };
    Statistics getStatistics() const;
    Image* capture(); // the screen

private:
    struct State;
    std::unique_ptr<State> state_;
};

} // namespace engine
