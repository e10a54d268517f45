#include "engine/scene/view.h"

#include <SDL.h>
#include <epoxy/gl.h>
#include <malloc.h>

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/base/log.h"

namespace engine
{

namespace
{
// Kept between views, with the window that the context needs to stay current.
SDL_GLContext context = nullptr;
SDL_Window* parked = nullptr;
bool ending = false;

class WindowView : public View
{
public:
    WindowView(SDL_Window* window) : View(getSize(window), findDpi(window)), window_(window) {}

    ~WindowView() override
    {
        SDL_HideWindow(window_);
        parked = window_;
    }

    Size getWindowSize() const override { return getSize(window_); }
    void swapBuffers() override
    {
        SDL_GL_SwapWindow(window_);
        glFlush(); // a hidden window swaps nothing, and what it has drawn would never be let go
    }

private:
    static Size getSize(SDL_Window* window)
    {
        int width = 0, height = 0;
        SDL_GL_GetDrawableSize(window, &width, &height);
        return Size(float(width), float(height));
    }

    static int findDpi(SDL_Window* window)
    {
        constexpr float kFinest = 1000; // televisions may tell their shape as their size: 16 by 9 mm
        float dpi = 0;
        int display = std::max(0, SDL_GetWindowDisplayIndex(window));
        bool isKnown = SDL_GetDisplayDPI(display, &dpi, nullptr, nullptr) == 0 && dpi >= 1 && dpi <= kFinest;
        return isKnown ? int(dpi + 0.5f) : 96;
    }

    SDL_Window* window_;
};

Size fitToDisplay(Size frame)
{
    constexpr float kRoom = 0.9f; // the desktop adds a title bar
    SDL_Rect display;
    if (SDL_GetDisplayUsableBounds(0, &display) != 0) return frame;
    return frame * (kRoom * std::min(float(display.w) / frame.width, float(display.h) / frame.height));
}

// A software rasteriser allocates and frees megabytes each frame. Handing them back
// to the system every time costs more than drawing small pictures does.
void keepFreedMemory()
{
    mallopt(M_MMAP_THRESHOLD, 4 << 20);
    mallopt(M_TRIM_THRESHOLD, 256 << 20);
}

bool attach(SDL_Window* window)
{
    if (!context) {
        keepFreedMemory();
        context = SDL_GL_CreateContext(window);
        // Runs before the graphics library takes itself down.
        if (context) std::atexit([] { ending = true; });
    } else if (SDL_GL_MakeCurrent(window, context) != 0) {
        return false;
    }
    return context != nullptr;
}

SDL_Window* openWindow(const std::string& title, Size size, Uint32 flags, const View::Attributes& attributes)
{
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    SDL_GL_SetAttribute(SDL_GL_RED_SIZE, attributes.red);
    SDL_GL_SetAttribute(SDL_GL_GREEN_SIZE, attributes.green);
    SDL_GL_SetAttribute(SDL_GL_BLUE_SIZE, attributes.blue);
    SDL_GL_SetAttribute(SDL_GL_ALPHA_SIZE, attributes.alpha);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, attributes.depth);
    SDL_GL_SetAttribute(SDL_GL_STENCIL_SIZE, attributes.stencil);

    SDL_Window* window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED,
                                          int(size.width), int(size.height), SDL_WINDOW_OPENGL | flags);
    if (window && attach(window)) return window;
    log("no drawing context: %s", SDL_GetError());
    if (window) SDL_DestroyWindow(window);
    return nullptr;
}
} // namespace

View* View::current_ = nullptr;

View::View(Size shape, int dpi) : shape_(shape), dpi_(dpi)
{
    current_ = this;
}

View::~View()
{
    if (current_ == this) current_ = nullptr;
}

std::unique_ptr<View> View::create(const std::string& title, Size framePixels, const Attributes& attributes,
                                   bool hidden)
{
    constexpr char kOffscreen[] = "offscreen";
    bool isFirst = !SDL_WasInit(SDL_INIT_VIDEO);
    if (hidden && isFirst) SDL_SetHint(SDL_HINT_VIDEODRIVER, kOffscreen);
    SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0"); // or the desktop loses its effects
    SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");            // or the desktop never locks while the app is open
    SDL_SetHint(SDL_HINT_APP_NAME, title.c_str());                 // in the desktop's list of sounds
    // Once a process: the library counts to 255, then starts anew without the context.
    if (isFirst && SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) {
        log("no display: %s", SDL_GetError());
        return nullptr;
    }
    // Without a desktop the library would draw where nobody sees it.
    if (!hidden && !SDL_GetHint(SDL_HINT_VIDEODRIVER) && std::string(SDL_GetCurrentVideoDriver()) == kOffscreen) {
        log("no display: %s needs a desktop to open its window on", title.c_str());
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
        return nullptr;
    }
    Size size = hidden ? framePixels : fitToDisplay(framePixels);
    Uint32 flags = hidden ? SDL_WINDOW_HIDDEN : SDL_WINDOW_SHOWN | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI;
    SDL_Window* window = openWindow(title, size, flags, attributes);
    if (!window && !context) {
        log("trying without the graphics chip, which may be too old");
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
        setenv("LIBGL_ALWAYS_SOFTWARE", "1", 1);
        if (SDL_InitSubSystem(SDL_INIT_VIDEO) == 0) window = openWindow(title, size, flags, attributes);
    }
    if (!window) return nullptr;
    if (parked) SDL_DestroyWindow(std::exchange(parked, nullptr));
    if (!hidden) {
        SDL_SetWindowMinimumSize(window, 320, 240);
        SDL_GL_SetSwapInterval(1); // not every desktop's default: some drop what comes too early
    }

    auto view = std::make_unique<WindowView>(window);
    view->setDesignResolution(view->getFrameSize());
    return view;
}

bool View::hasContext()
{
    return context && !ending;
}

Rect View::getFrame() const
{
    Size window = getWindowSize();
    Size frame = shape_ * std::min(window.width / shape_.width, window.height / shape_.height);
    return {(window.width - frame.width) / 2, (window.height - frame.height) / 2, frame.width, frame.height};
}

int View::getDpi() const
{
    return std::max(1, int(std::lround(float(dpi_) * getFrameSize().height / shape_.height)));
}

void View::setDesignResolution(Size design)
{
    // On a screen narrower than the canvas all of that shows, between bars above and below.
    shape_.height = std::min(shape_.height, shape_.width * design.height / design.width);
    Size frame = getFrameSize();
    visible_ = frame.height > 0 ? Size(design.height * frame.width / frame.height, design.height) : design;
}

float View::getPixelsPerPoint() const
{
    return visible_.height > 0 ? getFrameSize().height / visible_.height : 1;
}

Vec2 View::toPoints(float pixelX, float pixelY) const
{
    Vec2 corner = getFrame().origin; // as far from the top as from the bottom
    float scale = getPixelsPerPoint();
    return {(pixelX - corner.x) / scale, visible_.height - (pixelY - corner.y) / scale};
}

Vec2 View::toPixels(Vec2 point) const
{
    return getFrame().origin + Vec2(point.x, visible_.height - point.y) * getPixelsPerPoint();
}

} // namespace engine
