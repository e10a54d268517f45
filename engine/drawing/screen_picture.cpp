#include "engine/drawing/screen_picture.h"

#include <epoxy/gl.h>

#include <span>
#include <utility>

#include "engine/scene/view.h"

namespace engine
{

ScreenPicture* ScreenPicture::getInstance()
{
    static auto* picture = new ScreenPicture;
    return picture;
}

// A pixel outside the result has had the same drawn over it in the same order.
static PixelBox findChanged(std::span<const ScreenPicture::Mark> before, std::span<const ScreenPicture::Mark> after)
{
    PixelBox changed;
    if (before.size() == after.size()) {
        for (size_t i = 0; i < before.size(); ++i)
            if (!(before[i] == after[i])) changed = changed.unite(before[i].box).unite(after[i].box);
        return changed;
    }
    while (!before.empty() && !after.empty() && before.front() == after.front()) {
        before = before.subspan(1);
        after = after.subspan(1);
    }
    while (!before.empty() && !after.empty() && before.back() == after.back()) {
        before = before.first(before.size() - 1);
        after = after.first(after.size() - 1);
    }
    for (auto marks : {before, after})
        for (const auto& mark : marks) changed = changed.unite(mark.box);
    return changed;
}

void ScreenPicture::keep()
{
    if (shown_ && rehearsed_) changed_ = findChanged(*shown_, *rehearsed_);
}

// True when it still holds the last picture.
bool ScreenPicture::resize(int width, int height)
{
    if (width == width_ && height == height_) return true;
    width_ = width;
    height_ = height;
    if (!framebuffer_) {
        glGenFramebuffers(1, &framebuffer_);
        glGenRenderbuffers(2, buffers_);
    }
    glBindFramebuffer(GL_FRAMEBUFFER, framebuffer_);
    const std::pair<GLenum, GLenum> kinds[] = {{GL_RGBA8, GL_COLOR_ATTACHMENT0},
                                               {GL_DEPTH24_STENCIL8, GL_DEPTH_STENCIL_ATTACHMENT}};
    for (size_t i : {0, 1}) {
        glBindRenderbuffer(GL_RENDERBUFFER, buffers_[i]);
        glRenderbufferStorage(GL_RENDERBUFFER, kinds[i].first, width, height);
        glFramebufferRenderbuffer(GL_FRAMEBUFFER, kinds[i].second, GL_RENDERBUFFER, buffers_[i]);
    }
    return false;
}

std::optional<PixelBox> ScreenPicture::begin(Size window)
{
    auto changed = std::exchange(changed_, std::nullopt);
    return resize(int(window.width), int(window.height)) ? changed : std::nullopt;
}

void ScreenPicture::show()
{
    glDisable(GL_SCISSOR_TEST);
    glBindFramebuffer(GL_READ_FRAMEBUFFER, framebuffer_);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, 0);
    glBlitFramebuffer(0, 0, width_, height_, 0, 0, width_, height_, GL_COLOR_BUFFER_BIT, GL_NEAREST);
    glBindFramebuffer(GL_FRAMEBUFFER, framebuffer_);
    shown_ = std::exchange(rehearsed_, std::nullopt);
}

void ScreenPicture::reset()
{
    if (framebuffer_ && View::hasContext()) {
        glDeleteFramebuffers(1, &framebuffer_);
        glDeleteRenderbuffers(2, buffers_);
    }
    *this = {};
}

} // namespace engine
