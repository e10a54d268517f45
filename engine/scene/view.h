#pragma once

#include <memory>
#include <string>

#include "engine/base/geometry.h"

namespace engine
{

// The window, or the hidden picture that stands in for it, and how points of
// the design canvas map to its pixels. Height is fixed, width follows the frame.
class View
{
public:
    struct Attributes {
        int red = 8, green = 8, blue = 8, alpha = 8, depth = 24, stencil = 8;
    };

    // Null when no window or drawing context can be had. One at a time.
    static std::unique_ptr<View> create(const std::string& title, Size framePixels, const Attributes& attributes,
                                        bool hidden);
    virtual ~View();

    static View* getCurrent() { return current_; }
    // The drawing context outlives its view: textures and programs stay good in the
    // next one. False before the first view and while the process ends.
    static bool hasContext();

    virtual Size getFrameSize() const = 0; // pixels
    virtual int getDpi() const = 0;
    virtual void setDpi(int dpi) = 0;
    virtual void swapBuffers() = 0;

    void setDesignResolution(Size design);
    Size getVisibleSize() const { return visible_; } // points
    float getPixelsPerPoint() const;
    // From window pixels, y down.
    Vec2 toPoints(float pixelX, float pixelY) const;

protected:
    View();

private:
    static View* current_;
    Size visible_;
};

} // namespace engine
