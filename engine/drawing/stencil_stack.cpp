#include "engine/drawing/stencil_stack.h"

#include <epoxy/gl.h>

namespace engine
{

// Deeper ones clip no further.
static constexpr int kBits = 8;

static unsigned bitOf(int level)
{
    return level < kBits ? 1u << level : 0;
}

void StencilStack::begin(float alphaThreshold, bool inverted)
{
    unsigned bit = bitOf(int(levels_.size()));
    levels_.push_back({alphaThreshold, inverted});
    glStencilMask(bit);
    glClear(GL_STENCIL_BUFFER_BIT); // to 0: not every driver clears a single bit to 1
    apply();
}

void StencilStack::use()
{
    levels_.back().drawing = false;
    apply();
}

void StencilStack::end()
{
    levels_.pop_back();
    apply();
}

int StencilStack::findDrawing() const
{
    int level = int(levels_.size()) - 1;
    while (level >= 0 && !levels_[size_t(level)].drawing) --level;
    return level;
}

float StencilStack::getThreshold() const
{
    int level = findDrawing();
    return level < 0 ? -1 : levels_[size_t(level)].threshold;
}

void StencilStack::apply() const
{
    if (levels_.empty()) {
        glDisable(GL_STENCIL_TEST);
        glStencilMask(0xFF);
        glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);
        return;
    }
    // What is drawn now lands in the innermost stencil still being drawn, clipped by
    // those begun inside it; or on the screen, clipped by all.
    int drawing = findDrawing();
    unsigned clipping = 0, drawn = 0;
    for (int level = drawing + 1; level < int(levels_.size()); ++level) {
        clipping |= bitOf(level);
        if (!levels_[size_t(level)].inverted) drawn |= bitOf(level);
    }
    unsigned written = drawing < 0 ? 0 : bitOf(drawing);

    glEnable(GL_STENCIL_TEST);
    glStencilMask(written);
    glStencilFunc(GL_EQUAL, int(drawn | written), clipping);
    glStencilOp(GL_KEEP, GL_KEEP, written == 0 ? GL_KEEP : GL_REPLACE);
    auto visible = GLboolean(drawing < 0);
    glColorMask(visible, visible, visible, visible);
}

} // namespace engine
