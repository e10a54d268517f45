#include "engine/application.h"

#include <SDL.h>
#include <csignal>

#include "engine/base/clock.h"
#include "engine/keyboard.h"
#include "engine/widgets/button.h"
#include "engine/widgets/edit_box.h"
#include "engine/widgets/scroll_view.h"
#include "engine/widgets/text_input.h"
#include "tests/engine/scene/stage.h"

using namespace engine;

// Is touched once, and then closed.
class ClosedApplication : public Application
{
public:
    bool applicationDidFinishLaunching() override
    {
        Director* director = Director::getInstance();
        director->setView(createView("test"));
        if (!director->getView()) return false;
        director->getView()->setDesignResolution({200, 100});
        Scene* scene = Scene::create();
        director->runScene(scene);
        auto touch = TouchListener::create();
        touch->onTouchBegan = [this](Touch* finger) {
            events.push_back("touched");
            EXPECT_EQ(finger->getLocation(), Vec2(50, 75));
            return true;
        };
        touch->onTouchCancelled = [this](Touch*) { events.push_back("cancelled"); };
        director->getEventDispatcher()->addListener(touch, scene);

        SDL_Event event{};
        event.type = SDL_FINGERDOWN;
        event.tfinger.x = event.tfinger.y = 0.25f;
        SDL_PushEvent(&event);
        event = {};
        event.type = SDL_QUIT;
        SDL_PushEvent(&event);
        return true;
    }
    void applicationDidEnterBackground() override { events.push_back("away"); }
    void applicationWillEnterForeground() override { events.push_back("back"); }

    std::vector<std::string> events;
};

TEST(Application, IsPutAwayBeforeItEnds)
{
    Application::configureView({400, 200}, true);
    ClosedApplication app;
    EXPECT_EQ(app.run(), 0);
    EXPECT_EQ(app.events, (std::vector<std::string>{"touched", "cancelled", "away"}));
}

TEST(Application, EndsLikeItsWindowWhenItsTerminalCloses)
{
    class TerminalApplication : public ClosedApplication
    {
        bool applicationDidFinishLaunching() override
        {
            Director::getInstance()->setView(createView("test"));
            Scene* scene = Scene::create();
            scene->runAction(act::sequence({act::delay(0.05f), act::call([] { std::raise(SIGHUP); })}));
            Director::getInstance()->runScene(scene);
            return true;
        }
    };
    Application::configureView({400, 200}, true);
    TerminalApplication app;
    auto* before = std::signal(SIGHUP, SIG_DFL); // the tests may run below nohup
    EXPECT_EQ(app.run(), 0);
    EXPECT_EQ(app.events, std::vector<std::string>{"away"});
    std::signal(SIGHUP, before);
}

static SDL_Event makeEvent(Uint32 type)
{
    SDL_Event event{};
    event.type = type;
    return event;
}

// Gets these events, and then is closed.
class EventApplication : public Application
{
public:
    bool applicationDidFinishLaunching() override
    {
        Director* director = Director::getInstance();
        director->setView(createView("test"));
        director->getView()->setDesignResolution({200, 100});
        director->runScene(scene);
        scene->runAction(act::call([this] {
            SDL_SetClipboardText(copied.c_str());
            Keyboard keyboard; // Debian 14's SDL crashes at a text that a program sends
            for (const SDL_Event& event : typed) keyboard.handle(event);
            for (SDL_Event& event : events) SDL_PushEvent(&event);
            SDL_Event quit = makeEvent(SDL_QUIT);
            SDL_PushEvent(&quit);
        }));
        return true;
    }
    void applicationDidEnterBackground() override {}
    void applicationWillEnterForeground() override {}

    Ref<Scene> scene = Scene::create();
    std::vector<SDL_Event> typed, events;
    std::string copied;
};

TEST(Application, WhatIsTypedOrPastedAfterTabIsForTheNextTextField)
{
    struct Field : TextInput::Receiver {
        void onTextInserted(const std::string& typed) override { text += typed; }
        void onDeleteBackward() override {}
        void onReturnPressed() override { TextInput::getInstance()->attach(next); }
        void onKeyboardDetached() override {}
        const Node* getField() const override { return nullptr; }
        Field* next = nullptr;
        std::string text;
    } name, year;
    name.next = &year;
    TextInput::getInstance()->attach(&name);

    SDL_Event letter = makeEvent(SDL_TEXTINPUT), digit = letter, tab = makeEvent(SDL_KEYDOWN);
    tab.key.keysym.sym = SDLK_TAB;
    SDL_Event tabBack = tab, paste = tab;
    tabBack.key.keysym.mod = KMOD_LSHIFT;
    paste.key.keysym.sym = SDLK_v;
    paste.key.keysym.mod = KMOD_LCTRL;
    letter.text.text[0] = 'A';
    digit.text.text[0] = '2';
    Application::configureView({400, 200}, true);
    EventApplication app;
    app.typed = {letter, tab, digit};
    app.copied = "020";
    app.events = {paste, tabBack, paste};
    EXPECT_EQ(app.run(), 0);
    EXPECT_EQ(name.text, "A");
    EXPECT_EQ(year.text, "2020");
}

TEST(Application, TheDesktopIsAskedForItsKeyboardWhileATextFieldIsOpen)
{
    class FormApplication : public ClosedApplication
    {
        bool applicationDidFinishLaunching() override
        {
            Director::getInstance()->setView(createView("test"));
            auto* box = EditBox::create({50, 20}, "");
            Scene* scene = Scene::create();
            scene->addChild(box);
            auto look = [this] {
                return act::sequence(
                    {act::delay(0.1f), act::call([this] { asked.push_back(SDL_IsTextInputActive()); })});
            };
            scene->runAction(act::sequence({look(), act::call([box] { box->openKeyboard(); }), look(),
                                            act::call([box] { box->closeKeyboard(); }), look(),
                                            act::call([] { Director::getInstance()->end(); })}));
            Director::getInstance()->runScene(scene);
            return true;
        }

    public:
        std::vector<bool> asked;
    };
    Application::configureView({400, 200}, true);
    FormApplication app;
    EXPECT_EQ(app.run(), 0);
    EXPECT_EQ(app.asked, (std::vector<bool>{false, true, false}));
}

TEST(Application, ASceneIsLeftOnceHoweverMuchIsPressedInOnePicture)
{
    Application::configureView({400, 200}, true);
    EventApplication app;
    int left = 0;
    auto leave = [&left] {
        ++left;
        Director::getInstance()->replaceScene(Scene::create());
    };
    auto* finger = TouchListener::create();
    finger->onTouchBegan = [leave](Touch*) {
        leave();
        return true;
    };
    auto* key = KeyListener::create();
    key->onKeyReleased = [leave](Key) { leave(); };
    Director::getInstance()->getEventDispatcher()->addListener(finger, app.scene);
    Director::getInstance()->getEventDispatcher()->addListener(key, app.scene);

    SDL_Event down = makeEvent(SDL_FINGERDOWN), up = makeEvent(SDL_FINGERUP), back = makeEvent(SDL_KEYUP);
    back.key.keysym.sym = SDLK_ESCAPE;
    app.events = {down, up, down, up, back};
    EXPECT_EQ(app.run(), 0);
    EXPECT_EQ(left, 1);
}

TEST(Application, TheMouseIsAFingerBesideThoseOfTheScreen)
{
    Application::configureView({400, 200}, true);
    EventApplication app;
    std::string heard;
    auto hear = [&heard](const char* what) {
        return [&heard, what](Touch* touch) {
            heard +=
                what + std::to_string(touch->getId()) + " at " + std::to_string(int(touch->getLocation().x)) + "; ";
            return true;
        };
    };
    auto* listener = TouchListener::create();
    listener->onTouchBegan = hear("down ");
    listener->onTouchMoved = hear("move ");
    listener->onTouchEnded = hear("up ");
    Director::getInstance()->getEventDispatcher()->addListener(listener, app.scene);

    SDL_Event finger = makeEvent(SDL_FINGERDOWN), lifted = makeEvent(SDL_FINGERUP),
              click = makeEvent(SDL_MOUSEBUTTONDOWN), way = makeEvent(SDL_MOUSEMOTION),
              up = makeEvent(SDL_MOUSEBUTTONUP);
    click.button.button = up.button.button = SDL_BUTTON_LEFT;
    click.button.x = 100;
    way.motion.x = up.button.x = 200;
    SDL_Event otherButton = click;
    otherButton.button.button = SDL_BUTTON_RIGHT;
    app.events = {way, otherButton, finger, click, lifted, way, up, way};
    EXPECT_EQ(app.run(), 0);
    EXPECT_EQ(heard, "down 0 at 0; down 1 at 50; up 0 at 0; move 1 at 100; up 1 at 100; ");
}

// A list of four windows' height on the left and a map of as many windows' width on the right; in each a button covers
// all.
class WheelApplication : public EventApplication
{
public:
    using Direction = ScrollView::Direction;
    static constexpr Size kHalf{100, 100};

    WheelApplication()
    {
        map->setPosition(100, 0);
        for (auto& [view, direction, inner] : {std::tuple{list, Direction::vertical, Size(100, 400)},
                                               std::tuple{map, Direction::horizontal, Size(400, 100)}}) {
            view->setDirection(direction);
            view->setContentSize(kHalf);
            view->setInnerContainerSize(inner);
            auto* button = Button::create();
            button->setIgnoreContentAdaptWithSize(false);
            button->setContentSize(inner);
            button->setAnchorPoint({0, 0});
            button->setTouchEventListener([this](Widget*, TouchEvent) { ++touches; });
            view->addChild(button);
            scene->addChild(view);
        }
    }

    void turnWheel(int x, float right, float up) // of the window's 400 pixels
    {
        SDL_Event event = makeEvent(SDL_MOUSEWHEEL);
        event.wheel.x = int(event.wheel.preciseX = right); // Debian 14's SDL hands on whole notches only
        event.wheel.y = int(event.wheel.preciseY = up);
        event.wheel.mouseX = x;
        event.wheel.mouseY = 100;
        events.push_back(event);
    }

    // Where the list's and the map's content is then: at first at -300 and 0
    Vec2 getPlaces()
    {
        configureView({400, 200}, true);
        EXPECT_EQ(run(), 0);
        EXPECT_EQ(touches, 0);
        return {list->getInnerContainerPosition().y, map->getInnerContainerPosition().x};
    }

    Ref<ScrollView> list = ScrollView::create(), map = ScrollView::create();
    int touches = 0;
};

TEST(Application, TheWheelScrollsWhatLiesBelowTheMouse)
{
    struct Case {
        const char* what;
        int x;
        float right, up;
        Vec2 places;
    };
    for (auto [what, x, right, up, places] :
         {Case{"down the list", 100, 0, -1, {-150, 0}}, Case{"not above its start", 100, 0, 1, {-300, 0}},
          Case{"not beyond its end", 100, 0, -9, {0, 0}}, Case{"a list goes nowhere sideways", 100, 1, 0, {-300, 0}},
          Case{"along the map", 300, 1, 0.5f, {-300, -150}}, Case{"a mouse has one wheel", 300, 0, -1, {-300, -150}}}) {
        WheelApplication app;
        app.turnWheel(x, right, up);
        EXPECT_EQ(app.getPlaces(), places) << what;
    }
}

TEST(Application, TheWheelScrollsNothingBehindAPopup)
{
    WheelApplication app;
    Node* cover = Node::create();
    auto* listener = TouchListener::create();
    listener->setSwallowTouches(true);
    listener->onTouchBegan = [](Touch*) { return true; };
    app.scene->addChild(cover, 1);
    Director::getInstance()->getEventDispatcher()->addListener(listener, cover);
    auto* own = ScrollView::create();
    own->setContentSize(app.kHalf);
    own->setInnerContainerSize({100, 300});
    app.scene->addChild(own, 2);

    app.turnWheel(100, 0, -1);
    app.turnWheel(300, 0, -1);
    EXPECT_EQ(app.getPlaces(), Vec2(-300, 0));
    EXPECT_EQ(own->getInnerContainerPosition().y, -50);
}

class BackKey : public SceneStage, public TextInput::Receiver
{
protected:
    void onTextInserted(const std::string&) override {}
    void onDeleteBackward() override {}
    void onReturnPressed() override {}
    void onKeyboardDetached() override { ++closed; }
    const Node* getField() const override { return nullptr; }

    int closed = 0, pressed = 0;
};

TEST_F(BackKey, ReachesTheSceneWhenNothingLiesOverIt)
{
    auto key = KeyListener::create();
    key->onKeyReleased = [this](Key) { ++pressed; };
    director->getEventDispatcher()->addListener(key, scene);

    TextInput::getInstance()->attach(this);
    director->setOverlay(Node::create());
    Application::pressBack();
    EXPECT_EQ(closed, 0) << "an alert is on top";
    director->setOverlay(nullptr);
    Application::pressBack();
    EXPECT_EQ(closed, 1);
    EXPECT_EQ(pressed, 0);
    Application::pressBack();
    EXPECT_EQ(pressed, 1);
}

// Takes a second to come on the stage, and ends the app a little later.
class SlowScene : public Scene
{
public:
    void onEnter() override
    {
        Scene::onEnter();
        Clock::getInstance()->advance(1);
        runAction(act::sequence({act::delay(0.5f), act::call([] { Director::getInstance()->end(); })}));
        scheduleUpdate();
    }
    void update(float seconds) override
    {
        longestFrame = std::max(longestFrame, seconds);
        Clock::getInstance()->advance(busy);
    }
    float longestFrame = 0;
    double busy = 0.1; // seconds a frame
};

class SlowApp : public Application
{
public:
    bool applicationDidFinishLaunching() override
    {
        Director::getInstance()->setView(createView("slow"));
        Director::getInstance()->runScene(scene);
        return true;
    }
    void applicationDidEnterBackground() override {}
    void applicationWillEnterForeground() override {}

    Ref<SlowScene> scene = make<SlowScene>();
};

TEST(Application, ASceneIsNotChargedForTheTimeOfItsBuilding)
{
    Application::configureView({64, 48}, true);
    Clock::getInstance()->simulate(0);
    SlowApp app;
    EXPECT_EQ(app.run(), 0);
    EXPECT_NEAR(app.scene->longestFrame, 0.1f, 0.001f);
    EXPECT_NEAR(Clock::getInstance()->getSeconds(), 1.6, 0.11);
    Clock::getInstance()->useRealTime();
}

TEST(Application, WhatMovesIsSeenOnItsWayHoweverBusyTheComputerIs)
{
    Application::configureView({64, 48}, true);
    Clock::getInstance()->simulate(0);
    SlowApp app;
    app.scene->busy = 0.9;
    EXPECT_EQ(app.run(), 0);
    EXPECT_NEAR(app.scene->longestFrame, 0.2f, 0.001f);
    Clock::getInstance()->useRealTime();
}
