#include "engine/scene/transition.h"
#include "tests/engine/scene/stage.h"

namespace
{

class Told : public Scene
{
public:
    Told(std::string* story, std::string name) : story(story), name(std::move(name))
    {
        init();
        autorelease();
    }
    void onEnter() override
    {
        tell("+");
        Scene::onEnter();
    }
    void onEnterTransitionDidFinish() override
    {
        tell("!");
        Scene::onEnterTransitionDidFinish();
    }
    void onExitTransitionDidStart() override
    {
        tell("~");
        Scene::onExitTransitionDidStart();
    }
    void onExit() override
    {
        tell("-");
        Scene::onExit();
    }
    void cleanup() override
    {
        tell("x");
        Scene::cleanup();
    }

private:
    void tell(const char* what) { *story += name + what + " "; }

    std::string* story;
    std::string name;
};

} // namespace

class DirectorTest : public SceneStage
{
protected:
    Scene* told(const char* name) { return new Told(&story, name); }
    std::string next(float seconds = 0)
    {
        story.clear();
        frame();
        wait(seconds);
        return story;
    }
    std::string story;
};

TEST_F(DirectorTest, SwitchesAtTheNextFrameAndCleansUpWhatIsGone)
{
    Ref<Scene> a = told("a"), b = told("b");
    director->replaceScene(a);
    EXPECT_EQ(story, "");
    EXPECT_EQ(next(), "a+ a! ");
    director->pushScene(b);
    EXPECT_EQ(next(), "a~ a- b+ b! ");
    EXPECT_EQ(director->getPreviousScene(), a);
    director->popScene();
    EXPECT_EQ(next(), "b~ b- a+ a! bx ");
}

TEST_F(DirectorTest, OfSeveralSwitchesOnlyTheLastSceneShows)
{
    Ref<Scene> a = told("a"), b = told("b"), c = told("c"), d = told("d");
    director->pushScene(a);
    frame();
    director->pushScene(b);
    frame();
    director->popToRootScene();
    director->replaceScene(c);
    EXPECT_EQ(next(), "b~ b- c+ c! ax bx ");
    director->popScene(); // the root: the app ends
    EXPECT_TRUE(director->isEnding());
}

TEST_F(DirectorTest, TransitionsKeepBothScenesAliveAndBlockInput)
{
    Ref<Scene> a = told("a"), b = told("b");
    director->replaceScene(a);
    frame();
    director->pushScene(transition::slideInFromRight(0.5f, b));
    EXPECT_EQ(next(), "a~ b+ ");
    EXPECT_EQ(director->getRunningScene(), b);
    int touches = 0;
    auto* listener = TouchListener::create();
    listener->onTouchBegan = [&](Touch*) { return ++touches, false; };
    director->getEventDispatcher()->addListener(listener, b);
    tap({});
    EXPECT_EQ(touches, 0);
    EXPECT_EQ(next(0.6f), "a- b! ");
    EXPECT_EQ(b->getPosition(), Vec2());
    EXPECT_EQ(a->getPosition(), Vec2());
    EXPECT_EQ(director->getStackSize(), 2);
    tap({});
    EXPECT_EQ(touches, 1);
}

TEST_F(DirectorTest, PopWithNextEndsOnTheSceneThatTheTransitionBrings)
{
    Ref<Scene> menu = told("menu"), game = told("game"), fresh = told("fresh");
    director->replaceScene(menu);
    frame();
    director->pushScene(game);
    frame();
    director->popSceneWithNext(transition::slideInFromLeft(0.1f, menu)); // back to what lies beneath
    EXPECT_EQ(next(0.2f), "game~ menu+ game- menu! gamex ");
    EXPECT_EQ(director->getStackSize(), 1);

    director->pushScene(game);
    frame();
    director->popSceneWithNext(transition::slideInFromLeft(0.1f, fresh)); // or to a new one in its place
    EXPECT_EQ(next(0.2f), "game~ fresh+ game- fresh! menux gamex ");
    EXPECT_EQ(director->getStackSize(), 1);
    EXPECT_EQ(director->getRunningScene(), fresh);

    director->pushScene(game);
    frame();
    director->popSceneWithNext(transition::slideInFromLeft(5, menu));
    wait(0.1f);
    director->pushScene(game); // before the transition has ended
    frame();
    EXPECT_EQ(director->getPreviousScene(), menu);
}

TEST_F(DirectorTest, ASwitchDuringATransitionSettlesItFirst)
{
    Ref<Scene> a = told("a"), b = told("b"), c = told("c");
    director->replaceScene(a);
    frame();
    director->replaceScene(transition::slideInFromRight(5, b));
    wait(0.1f);
    director->replaceScene(c);
    EXPECT_EQ(next(), "a- b! b~ b- c+ c! ax bx ");
    EXPECT_EQ(director->getStackSize(), 1);
}

TEST_F(DirectorTest, AScenePushedWhenATransitionEndsIsShown)
{
    class Impatient : public Scene
    {
    public:
        void onEnterTransitionDidFinish() override
        {
            Scene::onEnterTransitionDidFinish();
            if (next) Director::getInstance()->pushScene(std::exchange(next, nullptr));
        }
        Ref<Scene> next;
    };
    auto* menu = make<Impatient>();
    Ref<Scene> tip = menu->next = told("tip");
    director->replaceScene(transition::fade(0.1f, menu));
    wait(0.2f);
    EXPECT_EQ(story, "tip+ tip! ");
    EXPECT_EQ(director->getRunningScene(), tip);
    director->popScene();
    frame();
    EXPECT_EQ(director->getRunningScene(), menu);
}
