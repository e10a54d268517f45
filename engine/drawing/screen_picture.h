#pragma once

#include <algorithm>
#include <cstddef>
#include <optional>
#include <vector>

#include "engine/base/geometry.h"

namespace engine
{

// Pixels from the bottom left, the last ones not included
struct PixelBox {
    int x0 = 0, y0 = 0, x1 = 0, y1 = 0;

    bool isEmpty() const { return x0 >= x1 || y0 >= y1; }
    PixelBox cut(const PixelBox& to) const
    {
        PixelBox box{std::max(x0, to.x0), std::max(y0, to.y0), std::min(x1, to.x1), std::min(y1, to.y1)};
        return box.isEmpty() ? PixelBox{} : box;
    }
    PixelBox unite(const PixelBox& with) const
    {
        if (isEmpty()) return with;
        if (with.isEmpty()) return *this;
        return {std::min(x0, with.x0), std::min(y0, with.y0), std::max(x1, with.x1), std::max(y1, with.y1)};
    }
};

// What the screen shows. It outlasts its showing, so that the next frame draws only what differs.
class ScreenPicture
{
public:
    static ScreenPicture* getInstance();

    // One step of a rehearsed frame: a number for all that decides how it looks, and where it can be seen.
    struct Mark {
        size_t digest;
        PixelBox box;
        bool operator==(const Mark& other) const { return digest == other.digest; }
    };
    using Marks = std::vector<Mark>;
    void rehearse(std::optional<Marks> marks) { rehearsed_ = std::move(marks); }
    bool isRehearsed() const { return shown_.has_value(); } // each frame is, then
    bool isCurrent() const { return !rehearsed_ || rehearsed_ == shown_; }

    // The frame begun next is the one just rehearsed, and the last one is still there.
    void keep();

    // What to draw anew; all of it when nothing is given.
    std::optional<PixelBox> begin(Size window);
    unsigned getFramebuffer() const { return framebuffer_; }
    void show();
    void reset();

private:
    bool resize(int width, int height);

    std::optional<Marks> rehearsed_, shown_;
    std::optional<PixelBox> changed_;
    unsigned framebuffer_ = 0, buffers_[2] = {0, 0};
    int width_ = 0, height_ = 0;
};

} // namespace engine
