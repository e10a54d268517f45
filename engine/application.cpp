#include "engine/application.h"

#include <SDL.h>

#include "engine/base/clock.h"
#include "engine/scene/director.h"
#include "engine/scene/events.h"
#include "engine/scene/touch_screen.h"
#include "engine/services/key_value_store.h"
#include "engine/widgets/text_input.h"

namespace engine
{

static constexpr long kMouse = -1;
static constexpr double kFlushSeconds = 5; // what a crash may cost

static struct {
    Size frame{1280, 960};
    bool hidden = false;
    int dpi = 0;
} viewSettings;

void Application::configureView(Size framePixels, bool hidden, int dpi)
{
    viewSettings = {framePixels, hidden, dpi};
}

std::unique_ptr<View> Application::createView(const std::string& title)
{
    auto view = View::create(title, viewSettings.frame, getViewAttributes(), viewSettings.hidden);
    if (view && viewSettings.dpi > 0) view->setDpi(viewSettings.dpi);
    return view;
}

namespace
{

// Hands the window's events on to the director, the text input and the app.
class Window
{
public:
    explicit Window(Application& app) : app_(app) {}

    void pump()
    {
        SDL_Event event;
        while (SDL_PollEvent(&event)) handle(event);
    }

private:
    // Window coordinates may be coarser than the frame's pixels.
    Vec2 toPoints(float x, float y, Uint32 windowId) const
    {
        int width = 1, height = 1;
        if (SDL_Window* window = SDL_GetWindowFromID(windowId)) SDL_GetWindowSize(window, &width, &height);
        View* view = Director::getInstance()->getView();
        Size frame = view->getFrameSize();
        return view->toPoints(x * frame.width / float(width), y * frame.height / float(height));
    }

    Vec2 fingerPoint(const SDL_TouchFingerEvent& finger) const
    {
        View* view = Director::getInstance()->getView();
        Size frame = view->getFrameSize();
        return view->toPoints(finger.x * frame.width, finger.y * frame.height);
    }

    void handle(const SDL_Event& event)
    {
        Director* director = Director::getInstance();
        switch (event.type) {
        case SDL_QUIT:
            director->end();
            break;
        case SDL_MOUSEBUTTONDOWN:
            if (event.button.button == SDL_BUTTON_LEFT && event.button.which != SDL_TOUCH_MOUSEID)
                fingers_.press(kMouse, toPoints(float(event.button.x), float(event.button.y), event.button.windowID));
            break;
        case SDL_MOUSEMOTION:
            if (event.motion.which != SDL_TOUCH_MOUSEID)
                fingers_.move(kMouse, toPoints(float(event.motion.x), float(event.motion.y), event.motion.windowID));
            break;
        case SDL_MOUSEBUTTONUP:
            if (event.button.button == SDL_BUTTON_LEFT && event.button.which != SDL_TOUCH_MOUSEID)
                fingers_.release(kMouse, toPoints(float(event.button.x), float(event.button.y), event.button.windowID));
            break;
        case SDL_FINGERDOWN:
            fingers_.press(long(event.tfinger.fingerId), fingerPoint(event.tfinger));
            break;
        case SDL_FINGERMOTION:
            fingers_.move(long(event.tfinger.fingerId), fingerPoint(event.tfinger));
            break;
        case SDL_FINGERUP:
            fingers_.release(long(event.tfinger.fingerId), fingerPoint(event.tfinger));
            break;
        case SDL_TEXTINPUT:
            TextInput::getInstance()->insert(event.text.text);
            break;
        case SDL_KEYDOWN:
            if (event.key.keysym.sym == SDLK_BACKSPACE) TextInput::getInstance()->deleteBackward();
            if (event.key.keysym.sym == SDLK_RETURN && !event.key.repeat) TextInput::getInstance()->pressReturn();
            break;
        case SDL_KEYUP:
            if (event.key.keysym.sym == SDLK_ESCAPE || event.key.keysym.sym == SDLK_AC_BACK)
                director->getEventDispatcher()->dispatchKeyReleased(Key::back);
            break;
        case SDL_WINDOWEVENT:
            if (event.window.event == SDL_WINDOWEVENT_MINIMIZED) setAway(true);
            if (event.window.event == SDL_WINDOWEVENT_RESTORED) setAway(false);
            break;
        case SDL_APP_DIDENTERBACKGROUND:
            setAway(true);
            break;
        case SDL_APP_WILLENTERFOREGROUND:
            setAway(false);
            break;
        default:
            break;
        }
    }

    void setAway(bool away)
    {
        if (away == away_) return;
        away_ = away;
        if (away) {
            app_.applicationDidEnterBackground();
            KeyValueStore::getInstance()->flush();
        } else {
            app_.applicationWillEnterForeground();
        }
    }

    Application& app_;
    TouchScreen fingers_;
    bool away_ = false;
};

} // namespace

int Application::run()
{
    if (!applicationDidFinishLaunching()) return 1;
    Director* director = Director::getInstance();
    if (!director->getView()) return 1;

    Window window(*this);
    director->setInputSource([&] { window.pump(); });
    Clock* clock = Clock::getInstance();
    double last = clock->getSeconds(), flushed = last;
    while (!director->isEnding()) {
        if (!director->isLoopRunning()) {
            window.pump();
            SDL_Delay(20);
            last = clock->getSeconds(); // the time away doesn't count
            continue;
        }
        double now = clock->getSeconds();
        director->runFrame(float(now - last));
        last = now;
        if (now - flushed >= kFlushSeconds) {
            flushed = now;
            KeyValueStore::getInstance()->flush();
        }
        double rest = director->getFrameInterval() - (clock->getSeconds() - now);
        if (rest > 0) SDL_Delay(Uint32(rest * 1000));
    }
    KeyValueStore::getInstance()->flush();
    director->reset();
    return 0;
}

} // namespace engine
