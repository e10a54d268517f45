#pragma once

#include <memory>
#include <string>

#include "engine/base/geometry.h"

namespace engine
{

// The window, or the hidden picture that stands in for it, and how points of
// the design canvas map to its pixels. Height is fixed, width follows the frame,
// which keeps its first shape however the window is pulled.
class View
{
public:
    struct Attributes {
        int red = 8, green = 8, blue = 8, alpha = 8, depth = 24, stencil = 8;
    };

    // A window is made as large as the display has room for, of the frame's shape. Null when
    // no window or drawing context can be had. One at a time.
    static std::unique_ptr<View> create(const std::string& title, Size framePixels, const Attributes& attributes,
                                        bool hidden);
    virtual ~View();

    static View* getCurrent() { return current_; }
    // The drawing context outlives its view: textures and programs stay good in the
    // next one. False before the first view and while the process ends.
    static bool hasContext();

    virtual Size getWindowSize() const = 0; // pixels, as all below
    Rect getFrame() const;                  // within the window, y up
    Size getFrameSize() const { return getFrame().size; }
    // A smaller window counts as the same screen seen from farther away.
    int getDpi() const;
    void setDpi(int dpi) { dpi_ = dpi; }
    virtual void swapBuffers() = 0;

    void setDesignResolution(Size design);
    Size getVisibleSize() const { return visible_; } // points
    float getPixelsPerPoint() const;
    // From window pixels, y down.
    Vec2 toPoints(float pixelX, float pixelY) const;
    Vec2 toPixels(Vec2 point) const;

protected:
    View(Size shape, int dpi);

private:
    static View* current_;
    Size shape_, visible_;
    int dpi_;
};

} // namespace engine
