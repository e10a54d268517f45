#pragma once

#include "engine/base/geometry.h"
#include "engine/drawing/frame.h"

namespace engine
{

// A picture of the window's size that outlasts its showing, so that the next frame need only draw what differs.
class ScreenPicture
{
public:
    ~ScreenPicture();

    bool resize(Size window); // false: it is that large, and still there
    unsigned getFramebuffer() const { return framebuffer_; }
    PixelBox getWhole() const { return {0, 0, width_, height_}; }
    void copyToWindow() const;

private:
    unsigned framebuffer_ = 0, buffers_[2] = {0, 0};
    int width_ = 0, height_ = 0;
};

} // namespace engine
