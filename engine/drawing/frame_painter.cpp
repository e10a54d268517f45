#include "engine/drawing/frame_painter.h"

#include <epoxy/gl.h>

#include <algorithm>

#include "engine/drawing/file_textures.h"
#include "engine/drawing/image.h"
#include "engine/drawing/program.h"
#include "engine/drawing/shaders.h"
#include "engine/drawing/stencil_stack.h"
#include "engine/drawing/texture.h"
#include "engine/scene/view.h"

namespace engine
{

// Pixels around the frame that count as seen, as far as the graphics chip has them: what merely sticks out of it
// would otherwise be cut by the way that clips triangles, which is slow and, in software, bends large turned pictures.
static constexpr int kMargin = 2048;

FramePainter::FramePainter()
    : picture_(Program::create(shaders::kVertex, shaders::kPicture)),
      plain_(Program::create(shaders::kVertex, shaders::kPlain)),
      softEdge_(Program::create(shaders::kVertex, shaders::kSoftEdge)),
      threshold_(Program::create(shaders::kVertex, shaders::kThreshold)),
      thresholdPlace_(glGetUniformLocation(threshold_->getId(), "uThreshold"))
{
    const uint8_t pixel[] = {255, 255, 255, 255};
    white_ = make<Texture>(1, 1, pixel);
    glGenVertexArrays(1, &vertexArray_);
    glGenBuffers(2, buffers_);
    int largest[2] = {};
    glGetIntegerv(GL_MAX_VIEWPORT_DIMS, largest);
    largestViewport_ = std::min(largest[0], largest[1]);
}

FramePainter::~FramePainter()
{
    if (!View::hasContext()) return;
    glDeleteVertexArrays(1, &vertexArray_);
    glDeleteBuffers(2, buffers_);
}

int FramePainter::draw(const Frame& frame, unsigned framebuffer, const PixelBox& changed)
{
    collect(frame, changed);
    upload(frame);
    int left = frame.area.x0, bottom = frame.area.y0;
    int room = largestViewport_ - std::max(frame.area.getWidth(), frame.area.getHeight());
    int margin = std::clamp(room / 2, 0, kMargin);
    int width = frame.area.getWidth() + 2 * margin, height = frame.area.getHeight() + 2 * margin;
    glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
    glViewport(left - margin, bottom - margin, width, height);
    matrix_[0] = 2 * frame.pixelsPerPoint / float(width);
    matrix_[5] = 2 * frame.pixelsPerPoint / float(height);
    matrix_[10] = matrix_[15] = 1;
    matrix_[12] = 2 * float(margin) / float(width) - 1;
    matrix_[13] = 2 * float(margin) / float(height) - 1;

    auto clipTo = [&](const PixelBox& box) {
        glScissor(left + box.x0, bottom + box.y0, box.getWidth(), box.getHeight());
    };
    glEnable(GL_SCISSOR_TEST);
    if (frame.background) {
        Vertex c = Vertex::at(0, 0, 0, 0, *frame.background);
        clipTo(changed);
        glClearColor(float(c.r) / 255, float(c.g) / 255, float(c.b) / 255, float(c.a) / 255);
        glClear(GL_COLOR_BUFFER_BIT);
    }

    StencilStack stencils;
    size_t firstIndex = 0;
    int calls = 0;
    for (const Batch& batch : batches_) {
        const Frame::Look& look = batch.first->look;
        clipTo(look.clip.cut(changed));
        switch (look.kind) {
        case Frame::Look::beginStencil:
            stencils.begin(look.alphaThreshold, look.isInverted);
            break;
        case Frame::Look::useStencil:
            stencils.use();
            break;
        case Frame::Look::endStencil:
            stencils.end();
            break;
        case Frame::Look::triangles:
            drawBatch(batch, firstIndex, stencils.getThreshold());
            firstIndex += batch.indexCount;
            ++calls;
        }
    }
    holdDrawing();
    return calls;
}

void FramePainter::drawAlone(const Frame& frame, unsigned framebuffer)
{
    glFinish();
    draw(frame, framebuffer, frame.getWhole());
    glFinish();
}

void FramePainter::collect(const Frame& frame, const PixelBox& changed)
{
    batches_.clear();
    indices_.clear();
    auto* files = FileTextures::getInstance();
    for (const Frame::Step& step : frame.steps) {
        const Frame::Look& look = step.look;
        if (look.kind != Frame::Look::triangles) {
            batches_.push_back({&step, look.blend});
            continue;
        }
        if (step.box.cut(changed).isEmpty()) continue;
        if (step.texture) files->uploadNow(step.texture);
        // Beneath a solid quad, such as a background, nothing needs to be looked at.
        bool isSolid = step.isSolid && (!step.texture || files->isOpaque(step.texture));
        Blend blend = isSolid ? Blend::off : look.blend;
        if (batches_.empty() || batches_.back().first->look != look || batches_.back().blend != blend)
            batches_.push_back({&step, blend});

        size_t before = indices_.size();
        for (uint16_t index : frame.getIndices(step)) indices_.push_back(step.firstVertex + index);
        if (step.indexCount == 0)
            for (unsigned quad = step.firstVertex; quad < step.firstVertex + step.vertexCount; quad += 4)
                indices_.insert(indices_.end(), {quad, quad + 1, quad + 2, quad, quad + 2, quad + 3});
        batches_.back().indexCount += indices_.size() - before;
    }
}

void FramePainter::upload(const Frame& frame)
{
    glBindVertexArray(vertexArray_);
    glBindBuffer(GL_ARRAY_BUFFER, buffers_[0]);
    glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(frame.vertices.size() * sizeof(Vertex)), frame.vertices.data(),
                 GL_STREAM_DRAW);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffers_[1]);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(indices_.size() * sizeof(uint32_t)), indices_.data(),
                 GL_STREAM_DRAW);
    auto attribute = [](unsigned location, int count, GLenum type, size_t offset) {
        glEnableVertexAttribArray(location);
        glVertexAttribPointer(location, count, type, type == GL_UNSIGNED_BYTE, sizeof(Vertex),
                              reinterpret_cast<const void*>(offset));
    };
    attribute(0, 2, GL_FLOAT, offsetof(Vertex, x));
    attribute(1, 4, GL_UNSIGNED_BYTE, offsetof(Vertex, r));
    attribute(2, 2, GL_FLOAT, offsetof(Vertex, u));
}

void FramePainter::drawBatch(const Batch& batch, size_t firstIndex, float alphaThreshold)
{
    const Texture* texture = batch.first->texture;
    Program* program = batch.first->look.hasSoftEdges ? softEdge_
                       : alphaThreshold >= 0          ? threshold_
                       : texture                      ? picture_
                                                      : plain_;
    glUseProgram(program->getId());
    if (program == threshold_) glUniform1f(thresholdPlace_, alphaThreshold);
    glUniformMatrix4fv(program->getMatrixPlace(), 1, GL_FALSE, matrix_);
    glBindTexture(GL_TEXTURE_2D, (texture ? texture : white_.get())->getId());
    if (batch.blend == Blend::off) {
        glDisable(GL_BLEND);
    } else {
        glEnable(GL_BLEND);
        glBlendFunc(batch.blend == Blend::additive ? GL_SRC_ALPHA : GL_ONE,
                    batch.blend == Blend::additive ? GL_ONE : GL_ONE_MINUS_SRC_ALPHA);
        glBlendEquation(batch.blend == Blend::lightest ? GL_MAX : GL_FUNC_ADD);
    }
    glDrawElements(GL_TRIANGLES, GLsizei(batch.indexCount), GL_UNSIGNED_INT,
                   reinterpret_cast<const void*>(firstIndex * sizeof(uint32_t)));
}

void holdDrawing()
{
    static GLsync held[4]; // two frames, drawn and copied; the context outlasts all views
    static size_t count = 0;
    GLsync& oldest = held[count++ % std::size(held)];
    glDeleteSync(oldest);
    oldest = glFenceSync(GL_SYNC_GPU_COMMANDS_COMPLETE, 0);
}

Image* readPixels(unsigned framebuffer, const PixelBox& area)
{
    Image* image = Image::create(area.getWidth(), area.getHeight());
    if (!image) return nullptr;
    glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
    glReadPixels(area.x0, area.y0, area.getWidth(), area.getHeight(), GL_RGBA, GL_UNSIGNED_BYTE, image->getPixels());
    size_t row = size_t(area.getWidth()) * 4; // the lowest comes first
    uint8_t *top = image->getPixels(), *bottom = top + row * size_t(area.getHeight() - 1);
    for (; top < bottom; top += row, bottom -= row) std::swap_ranges(top, top + row, bottom);
    return image;
}

} // namespace engine
