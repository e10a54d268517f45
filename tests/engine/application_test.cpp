#include "engine/application.h"

#include <SDL.h>

#include "engine/base/clock.h"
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

class BackKey : public SceneStage, public TextInput::Receiver
{
protected:
    void onTextInserted(const std::string&) override {}
    void onDeleteBackward() override {}
    void onReturnPressed() override {}
    void onKeyboardDetached() override { ++closed; }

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
        Clock::getInstance()->advance(0.1);
    }
    float longestFrame = 0;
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
