#include "engine/drawing/renderer.h"

#include <epoxy/gl.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <limits>
#include <optional>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/drawing/file_textures.h"
#include "engine/drawing/image.h"
#include "engine/drawing/program.h"
#include "engine/drawing/screen_picture.h"
#include "engine/drawing/shaders.h"
#include "engine/drawing/stencil_stack.h"
#include "engine/drawing/texture.h"
#include "engine/scene/node.h"
#include "engine/scene/view.h"

namespace engine
{

namespace
{
constexpr size_t kMostVertices = 65536;
// Pixels around the target that count as seen: what merely sticks out of it would otherwise be
// cut by the way that clips triangles, which is slow and, in software, bends large turned pictures.
constexpr int kMargin = 2048;

// Triangles that share everything but their vertices.
struct Batch {
    const Texture* texture;
    Program* program;
    Blend blend;
    int indices = 0;
};

struct Deferred {
    Ref<Node> node;
    float z;
    Affine parentToWorld;
};

struct Clip : PixelBox {
    bool isStencil = false; // a turned rectangle
};

// What is drawn on: the screen or a canvas.
struct Target {
    unsigned framebuffer = 0;
    Size points;
    int left = 0, bottom = 0, width = 0, height = 0; // pixels
    std::optional<PixelBox> changed;                 // all around it stays as it is
    std::vector<Clip> clips;
    StencilStack stencils;
    std::vector<Deferred> deferred;

    float getPixelsPerPoint() const { return float(height) / points.height; }
    PixelBox getWhole() const { return {0, 0, width, height}; }
    PixelBox getClip() const
    {
        auto inner = std::find_if(clips.rbegin(), clips.rend(), [](auto& clip) { return !clip.isStencil; });
        return inner != clips.rend() ? PixelBox(*inner) : changed.value_or(getWhole());
    }
};
} // namespace

Vertex Vertex::at(float x, float y, float u, float v, Color c)
{
    auto by = [&](int value) { return uint8_t((value * c.a + 127) / 255); };
    return {x, y, u, v, by(c.r), by(c.g), by(c.b), c.a};
}

struct Renderer::State {
    std::vector<Vertex> vertices, placed; // the latter: where the next ones come to lie
    PixelBox placedBox;
    std::vector<uint16_t> indices;
    std::vector<Batch> batches;
    std::vector<Target> targets{1};
    Statistics counted, shown;

    unsigned vertexArray = 0, buffers[2] = {0, 0};
    Ref<Program> picture, plain, threshold;
    int thresholdPlace = -1;
    Ref<Texture> white;

    void prepare();
    bool place(std::span<const Vertex> added, const Affine& toWorld, const Texture* texture);
    void reserve(const Texture* texture, Blend blend, Program* program, size_t indexCount);
    void bindTarget();
    void applyClips();
    void draw();
    void drawAlone();
    void drawBatches();
    void drawBatch(const Batch& batch, size_t firstIndex);
    Target& target() { return targets.back(); }

    // Canvases are drawn on even in a rehearsal.
    bool rehearsing = false;
    ScreenPicture::Marks marks;
    std::vector<size_t> stencilDigests;
    size_t unseenChanges = 0; // to canvases and by others' drawing
    size_t unseenBefore = 0;  // when the last frame began
    bool restless = false;    // there were some in it
    bool rehearses() const { return rehearsing && targets.size() == 1; }
    void mark(const Texture* texture, Blend blend, const Program* program, std::span<const uint16_t> order);
    void aimAtScreen();
};

static size_t mix(size_t digest, const auto& items)
{
    auto bytes = std::as_bytes(std::span(items));
    size_t number = std::hash<std::string_view>()({reinterpret_cast<const char*>(bytes.data()), bytes.size()});
    return (digest ^ number) * 0x9e3779b97f4a7c15 + 1;
}

void Renderer::State::prepare()
{
    if (vertexArray) return;
    picture = Program::create(shaders::kVertex, shaders::kPicture);
    plain = Program::create(shaders::kVertex, shaders::kPlain);
    threshold = Program::create(shaders::kVertex, shaders::kThreshold);
    thresholdPlace = glGetUniformLocation(threshold->getId(), "uThreshold");
    const uint8_t pixel[] = {255, 255, 255, 255};
    white = make<Texture>(1, 1, pixel);
    glGenVertexArrays(1, &vertexArray);
    glGenBuffers(2, buffers);
}

// False when none of it can be seen.
bool Renderer::State::place(std::span<const Vertex> added, const Affine& toWorld, const Texture* texture)
{
    constexpr float kFar = std::numeric_limits<float>::infinity();
    float left = kFar, bottom = kFar, right = -kFar, top = -kFar;
    placed.assign(added.begin(), added.end());
    for (Vertex& v : placed) {
        Vec2 p = toWorld * Vec2(v.x, v.y);
        v.x = p.x;
        v.y = p.y;
        left = std::min(left, p.x);
        right = std::max(right, p.x);
        bottom = std::min(bottom, p.y);
        top = std::max(top, p.y);
    }
    float scale = target().getPixelsPerPoint();
    auto pixel = [scale](float points, int margin) {
        constexpr float kMost = 1 << 20;
        return int(std::clamp(std::floor(points * scale), -kMost, kMost)) + margin;
    };
    placedBox = target().getClip().cut({pixel(left, -1), pixel(bottom, -1), pixel(right, 2), pixel(top, 2)});
    FileTextures::getInstance()->use(texture, !placedBox.isEmpty());
    return !placedBox.isEmpty();
}

void Renderer::State::reserve(const Texture* texture, Blend blend, Program* program, size_t indexCount)
{
    if (vertices.size() + placed.size() > kMostVertices) draw();
    if (batches.empty() || batches.back().texture != texture || batches.back().blend != blend ||
        batches.back().program != program) {
        FileTextures::getInstance()->uploadNow(texture);
        batches.push_back({texture, program, blend});
    }
    batches.back().indices += int(indexCount);
}

void Renderer::State::mark(const Texture* texture, Blend blend, const Program* program, std::span<const uint16_t> order)
{
    PixelBox clip = target().getClip();
    size_t digest = mix(mix(0, placed), order);
    digest = mix(digest, std::array<int, 4>{clip.x0, clip.y0, clip.x1, clip.y1});
    digest = mix(digest, std::array<size_t, 4>{texture ? texture->getEdition() : 0, program ? program->getId() : 0,
                                               size_t(blend), stencilDigests.empty() ? 0 : stencilDigests.back()});
    marks.push_back({digest, placedBox});
}

void Renderer::State::aimAtScreen()
{
    View* view = View::getCurrent();
    Target screen;
    screen.framebuffer = ScreenPicture::getInstance()->getFramebuffer();
    Rect frame = view->getFrame();
    screen.points = view->getVisibleSize();
    screen.left = int(frame.minX());
    screen.bottom = int(frame.minY());
    screen.width = int(std::lround(frame.size.width));
    screen.height = int(std::lround(frame.size.height));
    targets = {screen};
}

void Renderer::State::bindTarget()
{
    glBindFramebuffer(GL_FRAMEBUFFER, target().framebuffer);
    glViewport(target().left - kMargin, target().bottom - kMargin, target().width + 2 * kMargin,
               target().height + 2 * kMargin);
    applyClips();
}

void Renderer::State::applyClips()
{
    if (rehearses()) return;
    PixelBox clip = target().getClip();
    glEnable(GL_SCISSOR_TEST);
    glScissor(target().left + clip.x0, target().bottom + clip.y0, clip.x1 - clip.x0, clip.y1 - clip.y0);
    target().stencils.apply();
}

void Renderer::State::draw()
{
    if (batches.empty()) return;
    drawBatches();
    vertices.clear();
    indices.clear();
    batches.clear();
}

// A software rasteriser that works on two targets at once keeps their pictures long after both are done.
void Renderer::State::drawAlone()
{
    draw();
    glFinish();
}

void Renderer::State::drawBatches()
{
    prepare();
    glBindVertexArray(vertexArray);
    glBindBuffer(GL_ARRAY_BUFFER, buffers[0]);
    glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(vertices.size() * sizeof(Vertex)), vertices.data(), GL_STREAM_DRAW);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffers[1]);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(indices.size() * 2), indices.data(), GL_STREAM_DRAW);
    auto attribute = [](unsigned location, int count, GLenum type, size_t offset) {
        glEnableVertexAttribArray(location);
        glVertexAttribPointer(location, count, type, type == GL_UNSIGNED_BYTE, sizeof(Vertex),
                              reinterpret_cast<const void*>(offset));
    };
    attribute(0, 2, GL_FLOAT, offsetof(Vertex, x));
    attribute(1, 4, GL_UNSIGNED_BYTE, offsetof(Vertex, r));
    attribute(2, 2, GL_FLOAT, offsetof(Vertex, u));

    size_t first = 0;
    for (const Batch& batch : batches) {
        drawBatch(batch, first);
        first += size_t(batch.indices);
    }
    counted.drawCalls += int(batches.size());
    counted.vertices += int(vertices.size());
}

void Renderer::State::drawBatch(const Batch& batch, size_t firstIndex)
{
    float alphaThreshold = target().stencils.getThreshold();
    Program* program = batch.program         ? batch.program
                       : alphaThreshold >= 0 ? threshold.get()
                       : batch.texture       ? picture.get()
                                             : plain.get();
    glUseProgram(program->getId());
    if (program == threshold) glUniform1f(thresholdPlace, alphaThreshold);
    float width = float(target().width + 2 * kMargin), height = float(target().height + 2 * kMargin);
    float scale = 2 * target().getPixelsPerPoint(), left = 2 * kMargin / width - 1, bottom = 2 * kMargin / height - 1;
    const float matrix[] = {scale / width, 0, 0, 0, 0, scale / height, 0, 0, 0, 0, 1, 0, left, bottom, 0, 1};
    glUniformMatrix4fv(program->getMatrixPlace(), 1, GL_FALSE, matrix);
    glBindTexture(GL_TEXTURE_2D, (batch.texture ? batch.texture : white.get())->getId());
    if (batch.blend == Blend::off) {
        glDisable(GL_BLEND);
    } else {
        glEnable(GL_BLEND);
        glBlendFunc(batch.blend == Blend::additive ? GL_SRC_ALPHA : GL_ONE,
                    batch.blend == Blend::additive ? GL_ONE : GL_ONE_MINUS_SRC_ALPHA);
        glBlendEquation(batch.blend == Blend::lightest ? GL_MAX : GL_FUNC_ADD);
    }
    glDrawElements(GL_TRIANGLES, batch.indices, GL_UNSIGNED_SHORT, reinterpret_cast<const void*>(firstIndex * 2));
}

Renderer::Renderer() : state_(std::make_unique<State>()) {}

Renderer::~Renderer()
{
    ScreenPicture::getInstance()->reset();
    if (!state_->vertexArray || !View::hasContext()) return;
    glDeleteVertexArrays(1, &state_->vertexArray);
    glDeleteBuffers(2, state_->buffers);
}

void Renderer::beginFrame(Color clear)
{
    State& s = *state_;
    auto changed = ScreenPicture::getInstance()->begin(View::getCurrent()->getWindowSize());
    s.aimAtScreen();
    s.target().changed = changed;
    FileTextures::getInstance()->beginFrame();
    s.counted = {};
    s.unseenBefore = s.unseenChanges;
    s.bindTarget();
    glDisable(GL_DEPTH_TEST);
    glDisable(GL_CULL_FACE);
    if (!changed) { // a wider or higher window has margins
        glDisable(GL_SCISSOR_TEST);
        glClearColor(0, 0, 0, 1);
        glClear(GL_COLOR_BUFFER_BIT);
        glEnable(GL_SCISSOR_TEST);
        if (clear == Color::black) return;
    }
    glClearColor(clear.r / 255.f, clear.g / 255.f, clear.b / 255.f, clear.a / 255.f);
    glClear(GL_COLOR_BUFFER_BIT);
}

static void drawDeferred(Renderer& renderer, std::vector<Deferred> deferred)
{
    std::stable_sort(deferred.begin(), deferred.end(), [](auto& a, auto& b) { return a.z < b.z; });
    for (auto& [node, z, parentToWorld] : deferred) node->visit(renderer, parentToWorld);
}

size_t Renderer::rehearse(const std::function<void()>& visit)
{
    State& s = *state_;
    ScreenPicture::getInstance()->rehearse(std::nullopt);
    if (std::exchange(s.restless, false)) return ++s.unseenChanges; // or canvases would be drawn on twice a frame
    s.aimAtScreen();
    FileTextures::getInstance()->beginFrame();
    s.rehearsing = true;
    visit();
    drawDeferred(*this, std::exchange(s.target().deferred, {}));
    s.rehearsing = false;
    const Target& screen = s.target();
    s.marks.push_back(
        {mix(s.unseenChanges, std::array{screen.left, screen.bottom, screen.width, screen.height}), screen.getWhole()});
    size_t digest = 0;
    for (const auto& mark : s.marks) digest = mix(digest, std::array{mark.digest});
    ScreenPicture::getInstance()->rehearse(std::exchange(s.marks, {}));
    return digest;
}

void Renderer::endFrame()
{
    State& s = *state_;
    drawDeferred(*this, std::exchange(s.target().deferred, {}));
    flush();
    ScreenPicture::getInstance()->show();
    s.shown = s.counted;
    s.restless = s.unseenChanges != s.unseenBefore;
}

// A single solid quad, such as a background: what lies beneath needn't be looked at, or even drawn.
static bool isSolid(std::span<const Vertex> vertices, const Texture* texture)
{
    return vertices.size() == 4 && std::ranges::all_of(vertices, [](auto& v) { return v.a == 255; }) &&
           (!texture || FileTextures::getInstance()->isOpaque(texture));
}

void Renderer::quads(std::span<const Vertex> vertices, const Affine& toWorld, const Texture* texture, Blend blend)
{
    if (blend == Blend::normal && isSolid(vertices, texture)) blend = Blend::off;
    for (; vertices.size() > kMostVertices; vertices = vertices.subspan(kMostVertices))
        quads(vertices.first(kMostVertices), toWorld, texture, blend);
    State& s = *state_;
    if (vertices.empty() || !s.place(vertices, toWorld, texture)) return;
    if (s.rehearses()) return s.mark(texture, blend, nullptr, {});
    s.reserve(texture, blend, nullptr, vertices.size() / 4 * 6);
    size_t next = s.indices.size();
    s.indices.resize(next + vertices.size() / 4 * 6);
    for (size_t first = s.vertices.size(), end = first + vertices.size(); first < end; first += 4)
        for (size_t corner : {0, 1, 2, 0, 2, 3}) s.indices[next++] = uint16_t(first + corner);
    s.vertices.insert(s.vertices.end(), s.placed.begin(), s.placed.end());
}

void Renderer::triangles(std::span<const Vertex> vertices, std::span<const uint16_t> indices, const Affine& toWorld,
                         const Texture* texture, Blend blend, Program* program)
{
    State& s = *state_;
    if (vertices.empty() || !s.place(vertices, toWorld, texture)) return;
    if (s.rehearses()) return s.mark(texture, blend, program, indices);
    s.reserve(texture, blend, program, indices.size());
    for (uint16_t index : indices) s.indices.push_back(uint16_t(s.vertices.size() + index));
    s.vertices.insert(s.vertices.end(), s.placed.begin(), s.placed.end());
}

void Renderer::pushClipRect(const Rect& rect, const Affine& toWorld)
{
    flush();
    Target& target = state_->target();
    bool turned =
        std::abs(toWorld.b) + std::abs(toWorld.c) > 1e-4f && std::abs(toWorld.a) + std::abs(toWorld.d) > 1e-4f;
    if (turned) {
        beginStencil(-1, false);
        Color white;
        const Vertex corners[] = {
            Vertex::at(rect.minX(), rect.minY(), 0, 0, white), Vertex::at(rect.maxX(), rect.minY(), 0, 0, white),
            Vertex::at(rect.maxX(), rect.maxY(), 0, 0, white), Vertex::at(rect.minX(), rect.maxY(), 0, 0, white)};
        quads(corners, toWorld, nullptr);
        useStencil();
        target.clips.push_back({{}, true});
        return;
    }
    Rect box = toWorld.bounds(rect);
    float scale = target.getPixelsPerPoint();
    auto pixel = [scale](float points, int most) {
        return int(std::lround(std::clamp(points * scale, 0.f, float(most))));
    };
    PixelBox clip{pixel(box.minX(), target.width), pixel(box.minY(), target.height), pixel(box.maxX(), target.width),
                  pixel(box.maxY(), target.height)};
    target.clips.push_back({clip.cut(target.getClip())});
    state_->applyClips();
}

void Renderer::popClipRect()
{
    bool stencil = state_->target().clips.back().isStencil;
    flush();
    state_->target().clips.pop_back();
    if (stencil)
        endStencil();
    else
        state_->applyClips();
}

void Renderer::beginStencil(float alphaThreshold, bool inverted)
{
    flush();
    State& s = *state_;
    if (!s.rehearses()) return s.target().stencils.begin(alphaThreshold, inverted);
    size_t around = s.stencilDigests.empty() ? 0 : s.stencilDigests.back();
    s.stencilDigests.push_back(mix(around, std::array{1.f, alphaThreshold, float(inverted)}));
}

void Renderer::useStencil()
{
    flush();
    State& s = *state_;
    if (!s.rehearses()) return s.target().stencils.use();
    s.stencilDigests.back() = mix(s.stencilDigests.back(), std::array{2.f});
}

void Renderer::endStencil()
{
    flush();
    State& s = *state_;
    if (!s.rehearses()) return s.target().stencils.end();
    s.stencilDigests.pop_back();
}

void Renderer::pushTarget(unsigned framebuffer, Size size)
{
    state_->drawAlone();
    ++state_->unseenChanges;
    Target target;
    target.framebuffer = framebuffer;
    target.points = size;
    target.width = int(size.width);
    target.height = int(size.height);
    state_->targets.push_back(std::move(target));
    state_->bindTarget();
}

void Renderer::popTarget()
{
    drawDeferred(*this, std::exchange(state_->target().deferred, {}));
    state_->drawAlone();
    state_->targets.pop_back();
    state_->bindTarget();
}

float Renderer::getPixelsPerPoint() const
{
    const Target& target = state_->targets.back();
    return float(target.height) / target.points.height;
}

void Renderer::defer(Node* node, float globalZ, const Affine& parentToWorld)
{
    state_->target().deferred.push_back({node, globalZ, parentToWorld});
}

Renderer::Statistics Renderer::getStatistics() const
{
    return state_->shown;
}

void Renderer::flush()
{
    state_->draw();
}

Image* Renderer::capture()
{
    flush();
    const Target& target = state_->target();
    Image* image = Image::create(target.width, target.height);
    if (!image) return nullptr;
    size_t row = size_t(target.width) * 4;
    std::vector<uint8_t> pixels(row * size_t(target.height));
    glBindFramebuffer(GL_FRAMEBUFFER, target.framebuffer);
    glReadPixels(target.left, target.bottom, target.width, target.height, GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
    for (int y = 0; y < target.height; ++y)
        std::copy_n(&pixels[row * size_t(target.height - 1 - y)], row, image->getPixels() + row * size_t(y));
    return image;
}

} // namespace engine
