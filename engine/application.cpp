#include "engine/application.h"

#include <SDL.h>
#include <algorithm>
#include <csignal>

#include "engine/base/clock.h"
#include "engine/drawing/renderer.h"
#include "engine/keyboard.h"
#include "engine/scene/director.h"
#include "engine/scene/events.h"
#include "engine/scene/touch_screen.h"
#include "engine/services/file_writer.h"
#include "engine/services/key_value_store.h"
#include "engine/widgets/scroll_view.h"
#include "engine/widgets/text_input.h"

namespace engine
{

static constexpr double kFlushSeconds = 5;   // what a crash may cost
static constexpr double kLongestFrame = 0.2; // what moves must be seen on its way, however long the computer is busy
static constexpr long kMouse = -1;           // a finger beside those of the screen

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
    explicit Window(Application& app) : app_(app)
    {
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0"); // or each finger is a mouse as well
        // A closed terminal ends the app like its window, unless it was started to outlast it.
        if (std::signal(SIGHUP, [](int) { std::raise(SIGTERM); }) == SIG_IGN) std::signal(SIGHUP, SIG_IGN);
    }

    void pump()
    {
        SDL_Event event;
        while (SDL_PollEvent(&event)) handle(event);
        keyboard_.followField();
    }

    void setAway(bool away)
    {
        if (away == away_) return;
        away_ = away;
        if (away) {
            fingers_.cancelAll();
            app_.applicationDidEnterBackground();
            KeyValueStore::getInstance()->flush();
            FileWriter::getInstance()->finish(); // the system may end the app at any moment now
        } else {
            app_.applicationWillEnterForeground();
        }
    }

private:
    // Fingers tell their place as parts of the window.
    static Vec2 toPoints(float x, float y)
    {
        View* view = Director::getInstance()->getView();
        Size window = view->getWindowSize();
        return view->toPoints(x * window.width, y * window.height);
    }
    static Vec2 toPoints(const SDL_TouchFingerEvent& finger) { return toPoints(finger.x, finger.y); }
    // SDL could make the mouse a finger itself, but forgets it once a touch screen is plugged in.
    static Vec2 getMousePoint(int x, int y)
    {
        int width = 1, height = 1;
        SDL_GetWindowSize(SDL_GL_GetCurrentWindow(), &width, &height);
        return toPoints(float(x) / float(width), float(y) / float(height));
    }

    void press(long pointer, Vec2 point)
    {
        // A second tap in the same picture is on a scene that is leaving, and would leave the next one too.
        if (!Director::getInstance()->isSwitchDue()) fingers_.press(pointer, point);
    }

    // What a finger would meet there. Nodes without a size take the whole screen's touches.
    static Node* findTouched(Vec2 point)
    {
        for (Node* node : Director::getInstance()->getEventDispatcher()->getSwallowers()) {
            Size size = node->getContentSize();
            bool isHit = size == Size() || Rect({}, size).contains(node->convertToNodeSpace(point));
            if (isHit && Widget::isWithinReach(node, point)) return node;
        }
        return nullptr;
    }

    static bool scroll(Node* node, Vec2 way)
    {
        for (; node; node = node->getParent())
            if (auto* view = dynamic_cast<ScrollView*>(node); view && view->scrollBy(way)) return true;
        return false;
    }

    // Scrolls what a finger there would drag, and touches nothing.
    static void turnWheel(const SDL_MouseWheelEvent& wheel)
    {
        constexpr float kNotch = 150;
        Node* touched = findTouched(getMousePoint(wheel.mouseX, wheel.mouseY));
        Vec2 way = Vec2(-wheel.preciseX, -wheel.preciseY) * kNotch;
        if (std::abs(way.x) > std::abs(way.y))
            scroll(touched, {way.x, 0});
        else if (!scroll(touched, {0, way.y}))
            scroll(touched, {-way.y, 0}); // most mice have one wheel
    }

    void handle(const SDL_Event& event)
    {
        keyboard_.handle(event);
        Director* director = Director::getInstance();
        switch (event.type) {
        case SDL_QUIT:
            director->end();
            break;
        case SDL_FINGERDOWN:
            // A captured mouse hides the lifting of fingers. Until one comes, it may write on past the window's edge.
            SDL_SetHint(SDL_HINT_MOUSE_AUTO_CAPTURE, "0");
            press(long(event.tfinger.fingerId), toPoints(event.tfinger));
            break;
        case SDL_FINGERMOTION:
            fingers_.move(long(event.tfinger.fingerId), toPoints(event.tfinger));
            break;
        case SDL_FINGERUP:
            fingers_.release(long(event.tfinger.fingerId), toPoints(event.tfinger));
            break;
        case SDL_MOUSEBUTTONDOWN:
            if (event.button.button == SDL_BUTTON_LEFT) press(kMouse, getMousePoint(event.button.x, event.button.y));
            break;
        case SDL_MOUSEMOTION:
            fingers_.move(kMouse, getMousePoint(event.motion.x, event.motion.y));
            break;
        case SDL_MOUSEBUTTONUP:
            if (event.button.button == SDL_BUTTON_LEFT)
                fingers_.release(kMouse, getMousePoint(event.button.x, event.button.y));
            break;
        case SDL_MOUSEWHEEL:
            turnWheel(event.wheel);
            break;
        case SDL_KEYUP:
            if (event.key.keysym.sym == SDLK_ESCAPE) Application::pressBack();
            break;
        case SDL_WINDOWEVENT:
            director->getRenderer()->forgetFrame();
            // It may come back restored or maximised.
            if (SDL_Window* window = SDL_GetWindowFromID(event.window.windowID))
                setAway(SDL_GetWindowFlags(window) & SDL_WINDOW_MINIMIZED);
            break;
        default:
            break;
        }
    }

    Application& app_;
    TouchScreen fingers_;
    Keyboard keyboard_;
    bool away_ = false;
};

} // namespace

void Application::pressBack()
{
    Director* director = Director::getInstance();
    if (director->getOverlay() || director->isSwitchDue()) return;
    if (TextInput::getInstance()->isAttached())
        TextInput::getInstance()->close();
    else
        director->getEventDispatcher()->dispatchKeyReleased(Key::back);
}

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
            SDL_WaitEventTimeout(nullptr, 100);
            window.pump();
            last = clock->getSeconds(); // the time away doesn't count
            continue;
        }
        double now = clock->getSeconds();
        // The time that building a scene takes isn't charged to what happens in it.
        bool switches = director->isSwitchDue();
        director->runFrame(switches ? director->getFrameInterval() : float(std::min(now - last, kLongestFrame)));
        last = switches ? clock->getSeconds() : now;
        if (now - flushed >= kFlushSeconds) {
            flushed = now;
            KeyValueStore::getInstance()->flush();
        }
        double rest = director->getFrameInterval() - (clock->getSeconds() - now);
        if (rest > 0) SDL_Delay(Uint32(rest * 1000));
    }
    window.setAway(true); // an app is put away before it ends
    director->reset();
    return 0;
}

} // namespace engine
