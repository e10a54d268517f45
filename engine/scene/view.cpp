#include "engine/scene/view.h"

#include <SDL.h>
#include <epoxy/gl.h>
#include <malloc.h>

#include <algorithm>
#include <cstdlib>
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
    WindowView(SDL_Window* window) : window_(window)
    {
        float dpi = 0;
        if (SDL_GetDisplayDPI(std::max(0, SDL_GetWindowDisplayIndex(window)), &dpi, nullptr, nullptr) == 0 && dpi > 0)
            dpi_ = int(dpi + 0.5f);
    }

    ~WindowView() override
    {
        SDL_HideWindow(window_);
        parked = window_;
    }

    Size getFrameSize() const override
    {
        int width = 0, height = 0;
        SDL_GL_GetDrawableSize(window_, &width, &height);
        return Size(float(width), float(height));
    }
    int getDpi() const override { return dpi_; }
    void setDpi(int dpi) override { dpi_ = dpi; }
    void swapBuffers() override
    {
        SDL_GL_SwapWindow(window_);
        glFlush(); // a hidden window swaps nothing, and what it has drawn would never be let go
    }

private:
    SDL_Window* window_;
    int dpi_ = 96;
};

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
} // namespace

View* View::current_ = nullptr;

View::View()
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
    if (hidden && !SDL_WasInit(SDL_INIT_VIDEO)) SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) {
        log("no display: %s", SDL_GetError());
        return nullptr;
    }
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    SDL_GL_SetAttribute(SDL_GL_RED_SIZE, attributes.red);
    SDL_GL_SetAttribute(SDL_GL_GREEN_SIZE, attributes.green);
    SDL_GL_SetAttribute(SDL_GL_BLUE_SIZE, attributes.blue);
    SDL_GL_SetAttribute(SDL_GL_ALPHA_SIZE, attributes.alpha);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, attributes.depth);
    SDL_GL_SetAttribute(SDL_GL_STENCIL_SIZE, attributes.stencil);

    SDL_Window* window =
        SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, int(framePixels.width),
                         int(framePixels.height), SDL_WINDOW_OPENGL | (hidden ? SDL_WINDOW_HIDDEN : SDL_WINDOW_SHOWN));
    if (!window || !attach(window)) {
        log("no drawing context: %s", SDL_GetError());
        if (window) SDL_DestroyWindow(window);
        return nullptr;
    }
    if (parked) SDL_DestroyWindow(std::exchange(parked, nullptr));

    auto view = std::make_unique<WindowView>(window);
    view->setDesignResolution(view->getFrameSize());
    return view;
}

bool View::hasContext()
{
    return context && !ending;
}

void View::setDesignResolution(Size design)
{
    Size frame = getFrameSize();
    visible_ = frame.height > 0 ? Size(design.height * frame.width / frame.height, design.height) : design;
}

float View::getPixelsPerPoint() const
{
    return visible_.height > 0 ? getFrameSize().height / visible_.height : 1;
}

Vec2 View::toPoints(float pixelX, float pixelY) const
{
    float scale = getPixelsPerPoint();
    return {pixelX / scale, visible_.height - pixelY / scale};
}

} // namespace engine
