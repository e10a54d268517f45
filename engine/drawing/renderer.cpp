/*
 * Gathers what nodes draw as steps in a Frame and has a FramePainter put them on the window or a
 * canvas. draw() visits the scene, compares the new frame with the one shown and repaints the box
 * that changed, or nothing at all. Drawing, clipping and stencil calls go to the innermost open
 * Visit, so they need one. A canvas opened during the screen's visit lies above it on the stack
 * and is painted at its endCanvas(), before the screen that may show it.
 */
#include "engine/drawing/renderer.h"

#include <cmath>
#include <limits>
#include <utility>

#include "engine/drawing/file_textures.h"
#include "engine/drawing/frame_painter.h"
#include "engine/drawing/glyph_atlas.h"
#include "engine/drawing/screen_picture.h"
#include "engine/drawing/texture.h"
#include "engine/scene/node.h"
#include "engine/scene/view.h"

namespace engine
{

namespace
{
// A node put off until the rest of its visit is done, with the transform it would have had in its
// turn. The Ref keeps it alive until then.
struct Deferred {
    Ref<Node> node;
    float z;
    Affine parentToWorld;
};

struct Clip {
    // Already cut with the clips outside it, so the last one alone says what is visible.
    PixelBox box;
    bool isStencil = false; // a turned rectangle
};

// The screen or a canvas while it is visited
struct Visit {
    Frame frame;
    Ref<Texture> canvas = {};
    unsigned framebuffer = 0; // the canvas's
    std::vector<Clip> clips = {};
    std::vector<Deferred> deferred = {};

    PixelBox getClip() const { return clips.empty() ? frame.getWhole() : clips.back().box; }
    PixelBox findBox(std::span<const Vertex> vertices) const;
    void add(std::span<const Vertex> vertices, std::span<const uint16_t> indices, const Affine& toWorld,
             const Texture* texture, Frame::Look look);
    void addStencil(Frame::Look look);
};
} // namespace

struct Renderer::State {
    FramePainter painter;
    ScreenPicture screen;
    // They change places after each shown frame, so `next` is always filled anew and `shown` is
    // there to compare with.
    Frame shown, next;
    bool isShown = false;      // or the window has lost it
    bool isKept = false;       // on `screen`, too
    PixelBox changed;          // by the last frame
    std::vector<Visit> visits; // the innermost comes last
    Statistics statistics;

    void visitScreen(Renderer& renderer, const std::function<void()>& visit);
    void visitDeferred(Renderer& renderer);
    void show(PixelBox part, bool keeps);
};

Renderer::Renderer() : state_(std::make_unique<State>()) {}

Renderer::~Renderer() = default;

// --- The screen

void Renderer::State::visitDeferred(Renderer& renderer)
{
    while (!visits.back().deferred.empty()) { // they may defer others
        // Taken out first, because a visited node may add to the very list that is being walked.
        auto deferred = std::exchange(visits.back().deferred, {});
        // Stable, so that nodes of equal z keep the order in which they were visited.
        std::stable_sort(deferred.begin(), deferred.end(), [](auto& a, auto& b) { return a.z < b.z; });
        for (auto& [node, z, parentToWorld] : deferred) node->visit(renderer, parentToWorld);
    }
}

void Renderer::State::visitScreen(Renderer& renderer, const std::function<void()>& visit)
{
    View* view = View::getCurrent();
    // After a change of size neither the window nor the kept picture can be built upon, and all is
    // painted again.
    if (screen.resize(view->getWindowSize())) isShown = isKept = false;
    Rect area = view->getFrame();
    int left = int(area.minX()), bottom = int(area.minY());
    next.clear();
    next.area = {left, bottom, left + int(std::lround(area.size.width)), bottom + int(std::lround(area.size.height))};
    // An area 1080 pixels high that shows 720 points has 1.5 pixels a point.
    next.pixelsPerPoint = float(next.area.getHeight()) / view->getVisibleSize().height;
    next.background = Color::black;

    // Before the visit, as each step added reports its texture to FileTextures.
    FileTextures::getInstance()->beginFrame();
    GlyphAtlas::getInstance()->tidy();
    // The frame moves into the visit and back out below, which lets its vectors be used again.
    visits.push_back({std::move(next)});
    visit();
    visitDeferred(renderer);
    next = std::move(visits.back().frame);
    visits.pop_back();
}

void Renderer::State::show(PixelBox part, bool keeps)
{
    // A part can be painted only over a picture of the frame before. When that one went straight
    // to the window, there is none.
    if (!isKept) part = next.getWhole();
    statistics.drawCalls = painter.draw(next, keeps ? screen.getFramebuffer() : 0, part);
    ++statistics.frames;
    if (keeps) screen.copyToWindow();
    View::getCurrent()->swapBuffers();
    // After the painting: the frame just painted becomes the one the next is compared with.
    std::swap(shown, next);
    isShown = true;
    isKept = keeps;
}

bool Renderer::draw(const std::function<void()>& visit)
{
    State& s = *state_;
    s.visitScreen(*this, visit);
    // With no frame to compare with, everything counts as changed.
    PixelBox changed = s.isShown ? s.next.findChanged(s.shown) : s.next.getWhole();
    // The window keeps its picture, without a swap of buffers. `shown` stays, as it still tells
    // what is there.
    if (changed.isEmpty()) return true;
    // Given up before anything is painted or swapped, so the next call still compares with what
    // the window shows.
    if (!FileTextures::getInstance()->uploadSeen()) return false;
    // While everything moves there is nothing to keep, and the copy would take a third of the time.
    bool everythingMoves = changed == s.screen.getWhole() && changed == s.changed;
    s.changed = changed;
    s.show(changed, !everythingMoves);
    return true;
}

// Neither compares frames nor asks uploadSeen(), and always keeps the picture.
void Renderer::drawWhole(const std::function<void()>& visit)
{
    state_->visitScreen(*this, visit);
    state_->show(state_->next.getWhole(), true);
}

// The next draw() then paints everything, even if the scene is the same.
void Renderer::forgetFrame()
{
    state_->isShown = false;
}

Renderer::Statistics Renderer::getStatistics() const
{
    return state_->statistics;
}

Image* Renderer::capture()
{
    // The last frame is on the kept picture or, when that was passed over, only in the window's
    // own framebuffer, 0.
    return readPixels(state_->isKept ? state_->screen.getFramebuffer() : 0, state_->shown.area);
}

// --- Canvases

void Renderer::beginCanvas(Texture* canvas, unsigned framebuffer, std::optional<Color> background)
{
    Frame frame;
    frame.area = {0, 0, canvas->getWidth(), canvas->getHeight()};
    frame.background = background;
    state_->visits.push_back({std::move(frame), canvas, framebuffer});
}

void Renderer::endCanvas()
{
    State& s = *state_;
    // While the canvas is still the innermost visit, so that deferred nodes land on it and not on
    // what lies below.
    s.visitDeferred(*this);
    Visit visit = std::move(s.visits.back());
    s.visits.pop_back();
    s.painter.drawAlone(visit.frame, visit.framebuffer);
    visit.canvas->markChanged();
}

float Renderer::getPixelsPerPoint() const
{
    return state_->visits.back().frame.pixelsPerPoint;
}

void Renderer::defer(Node* node, float globalZ, const Affine& parentToWorld)
{
    state_->visits.back().deferred.push_back({node, globalZ, parentToWorld});
}

// --- Triangles

PixelBox Visit::findBox(std::span<const Vertex> vertices) const
{
    // Starts inside out, so that the first vertex sets all four sides.
    constexpr float kFar = std::numeric_limits<float>::infinity();
    float left = kFar, bottom = kFar, right = -kFar, top = -kFar;
    for (const Vertex& v : vertices) {
        left = std::min(left, v.x);
        right = std::max(right, v.x);
        bottom = std::min(bottom, v.y);
        top = std::max(top, v.y);
    }
    // The margin leaves room for edges that touch a neighbouring pixel. At 1.5 pixels a point,
    // 10.2 to 20.7 is 15.3 to 31.05 and becomes 14 to 33. The clamp keeps far-off places within
    // what an int can hold.
    auto pixel = [this](float points, int margin) {
        constexpr float kMost = 1 << 20;
        return int(std::clamp(std::floor(points * frame.pixelsPerPoint), -kMost, kMost)) + margin;
    };
    return {pixel(left, -1), pixel(bottom, -1), pixel(right, 2), pixel(top, 2)};
}

void Visit::add(std::span<const Vertex> vertices, std::span<const uint16_t> indices, const Affine& toWorld,
                const Texture* texture, Frame::Look look)
{
    if (vertices.empty()) return;
    Frame::Step step{look, texture};
    step.firstVertex = unsigned(frame.vertices.size());
    step.vertexCount = unsigned(vertices.size());
    // Tells that blending and vertex colors leave the quad opaque; the texture's own alpha isn't
    // looked at.
    bool isSolid = look.blend == Blend::normal && !look.hasSoftEdges && vertices.size() == 4;
    // A copy, moved into the world, so the caller's vertices stay as they are.
    for (Vertex v : vertices) {
        Vec2 place = toWorld * Vec2(v.x, v.y);
        v.x = place.x;
        v.y = place.y;
        isSolid = isSolid && v.a == 255;
        frame.vertices.push_back(v);
    }
    step.isSolid = isSolid;
    step.look.clip = getClip();
    // Tells apart two steps that are alike in all but the texture's contents.
    step.look.textureEdition = texture ? texture->getEdition() : 0;
    step.box = step.look.clip.cut(findBox(frame.getVertices(step)));
    // Also told of a texture out of sight, but with false.
    FileTextures::getInstance()->use(texture, !step.box.isEmpty());
    // Takes back the vertices of a step nobody would see. The indices come later, so there are
    // none to undo.
    if (step.box.isEmpty()) return frame.vertices.resize(step.firstVertex);
    step.firstIndex = unsigned(frame.indices.size());
    step.indexCount = unsigned(indices.size());
    // Kept as given: they count from the step's first vertex, not the frame's.
    frame.indices.insert(frame.indices.end(), indices.begin(), indices.end());
    frame.steps.push_back(step);
}

void Renderer::quads(std::span<const Vertex> vertices, const Affine& toWorld, const Texture* texture, Blend blend)
{
    state_->visits.back().add(vertices, {}, toWorld, texture, {.blend = blend});
}

void Renderer::triangles(std::span<const Vertex> vertices, std::span<const uint16_t> indices, const Affine& toWorld,
                         const Texture* texture, Blend blend, bool hasSoftEdges)
{
    state_->visits.back().add(vertices, indices, toWorld, texture, {.blend = blend, .hasSoftEdges = hasSoftEdges});
}

// --- Clipping

void Renderer::pushClipRect(const Rect& rect, const Affine& toWorld)
{
    Visit& visit = state_->visits.back();
    // A quarter turn leaves a and d at zero and the sides upright, so a box still does. Only when
    // both pairs count, as at 30 degrees, are the sides slanted and a stencil needed.
    bool turned =
        std::abs(toWorld.b) + std::abs(toWorld.c) > 1e-4f && std::abs(toWorld.a) + std::abs(toWorld.d) > 1e-4f;
    if (turned) {
        beginStencil(-1, false);
        Color white;
        const Vertex corners[] = {
            Vertex::at(rect.minX(), rect.minY(), 0, 0, white), Vertex::at(rect.maxX(), rect.minY(), 0, 0, white),
            Vertex::at(rect.maxX(), rect.maxY(), 0, 0, white), Vertex::at(rect.minX(), rect.maxY(), 0, 0, white)};
        // Drawn between beginStencil() and useStencil(), so it is the mask and not a picture.
        quads(corners, toWorld, nullptr);
        useStencil();
        // The box stays that of the outer clip; the flag makes popClipRect() end the stencil.
        visit.clips.push_back({visit.getClip(), true});
        return;
    }
    Rect box = toWorld.bounds(rect);
    // Rounded to the nearest pixel, so that rectangles that share an edge share it on the screen
    // too: 33 points at 1.5 are 49.5, and 50 for both.
    auto pixel = [&](float points) {
        constexpr float kMost = 1 << 20;
        return int(std::lround(std::clamp(points * visit.frame.pixelsPerPoint, -kMost, kMost)));
    };
    PixelBox clip{pixel(box.minX()), pixel(box.minY()), pixel(box.maxX()), pixel(box.maxY())};
    // A clip inside another can only make it smaller.
    visit.clips.push_back({clip.cut(visit.getClip())});
}

void Renderer::popClipRect()
{
    Visit& visit = state_->visits.back();
    // Read before the entry is gone.
    bool isStencil = visit.clips.back().isStencil;
    visit.clips.pop_back();
    if (isStencil) endStencil();
}

void Visit::addStencil(Frame::Look look)
{
    look.clip = getClip();
    // No vertices, but a box as large as the clip, since a change of stencil can alter anything in
    // it.
    frame.steps.push_back({.look = look, .box = look.clip});
}

// The mask is drawn after this, the contents after useStencil(), and endStencil() closes them. The
// calls are recorded as steps among the others, so their order is what gives them their meaning.
void Renderer::beginStencil(float alphaThreshold, bool inverted)
{
    state_->visits.back().addStencil(
        {.kind = Frame::Look::beginStencil, .isInverted = inverted, .alphaThreshold = alphaThreshold});
}

void Renderer::useStencil()
{
    state_->visits.back().addStencil({.kind = Frame::Look::useStencil});
}

void Renderer::endStencil()
{
    state_->visits.back().addStencil({.kind = Frame::Look::endStencil});
}

} // namespace engine
