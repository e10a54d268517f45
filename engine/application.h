#pragma once

#include <functional>
#include <memory>

#include "engine/scene/view.h"

namespace engine
{

// The app as the engine sees it.
class Application
{
public:
    virtual ~Application() = default;

    virtual View::Attributes getViewAttributes() { return {}; } // before the view exists
    virtual bool applicationDidFinishLaunching() = 0;
    virtual void applicationDidEnterBackground() = 0;
    virtual void applicationWillEnterForeground() = 0;

    // The window's frame in pixels and dots an inch, before the app makes its view.
    static void configureView(Size framePixels, bool hidden, int dpi = 0); // 0: the screen's
    // The view that the app asks for when the director has none.
    std::unique_ptr<View> createView(const std::string& title);

    // The device's back key. An alert waits for its answer, and an open keyboard closes first.
    static void pressBack();

    // Launches the app and runs it in its window until it ends.
    int run();
};

} // namespace engine
