#pragma once

#include "engine/base/geometry.h"

namespace engine
{

// What the window shows. It outlasts its showing, so that the next frame need only draw what differs.
class ScreenPicture
{
public:
    ~ScreenPicture();

    bool resize(Size window); // false: it is that large, and still there
    unsigned getFramebuffer() const { return framebuffer_; }
    void show() const;

private:
    unsigned framebuffer_ = 0, buffers_[2] = {0, 0};
    int width_ = 0, height_ = 0;
};

} // namespace engine
