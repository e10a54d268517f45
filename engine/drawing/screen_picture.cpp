#include "engine/drawing/screen_picture.h"

#include <epoxy/gl.h>

#include <utility>

#include "engine/drawing/frame_painter.h"
#include "engine/scene/view.h"

namespace engine
{

ScreenPicture::~ScreenPicture()
{
    if (!framebuffer_ || !View::hasContext()) return;
    glDeleteFramebuffers(1, &framebuffer_);
    glDeleteRenderbuffers(2, buffers_);
}

bool ScreenPicture::resize(Size window)
{
    int width = int(window.width), height = int(window.height);
    if (width == width_ && height == height_) return false;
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
    glDisable(GL_SCISSOR_TEST); // the margins of a wider or higher window stay black
    glClearColor(0, 0, 0, 1);
    glClear(GL_COLOR_BUFFER_BIT);
    return true;
}

void ScreenPicture::copyToWindow() const
{
    glDisable(GL_SCISSOR_TEST);
    glBindFramebuffer(GL_READ_FRAMEBUFFER, framebuffer_);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, 0);
    glBlitFramebuffer(0, 0, width_, height_, 0, 0, width_, height_, GL_COLOR_BUFFER_BIT, GL_NEAREST);
    holdDrawing();
}

} // namespace engine
