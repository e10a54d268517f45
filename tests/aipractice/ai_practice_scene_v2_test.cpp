#include "aipractice/ai_practice_scene_v2.h"
#include "aipractice/earlier/ai_practice_scene.h"
#include "aipractice/menu/ai_practice_tab_item.h"
#include "tests/aipractice/practising.h"
#include "ui/text/vesk_label_v2.h"

using enum AIOperationType;
using enum AIPracticeType;

class AIMenu : public Practising
{
protected:
    static void practise(AIPracticeType type, AIOperationType operation, int rings, int endLevel)
    {
        manager()->gameStart(type, operation);
        for (int i = 0; i < rings; ++i) manager()->onProblemSolve();
        type == basic ? manager()->setBasicPracticeLevel(operation, endLevel)
                      : manager()->setTimedPracticeLevel(operation, endLevel);
        manager()->gameComplete();
    }
    void open(Scene* (*create)() = AIPracticeSceneV2::createScene)
    {
        Director::getInstance()->pushScene(create());
        driver->wait(0.1f);
    }
    static Node* find(const std::string& name, Node* within = Director::getInstance()->getRunningScene())
    {
        return Finger::findNamed(within, name);
    }
    // "level rings"
    static std::string read(const std::string& card)
    {
        auto get = [&](const char* name) { return static_cast<VeskLabelV2*>(find(name, find(card)))->getString(); };
        return get("level") + " " + get("rings");
    }
    static int getDot() { return static_cast<AIPracticeTabItem*>(find("timedTab")->getParent())->getBadgeCount(); }
};

TEST_F(AIMenu, PlaysTheRewardsOfAGameOnceOnItsCard)
{
    manager()->setBasicPracticeLevel(multiplication, 3);
    manager()->setBasicGauge(multiplication, 9);
    practise(basic, multiplication, 8, 4);
    open();
    EXPECT_EQ(read("basic1"), "3 0");
    EXPECT_EQ(getDot(), 0);
    driver->see("#x15");
    driver->tap(at(find("timedTab")));
    driver->wait(6);
    ASSERT_TRUE(find("basic1")) << "the tabs wait for the rewards";
    EXPECT_EQ(read("basic1"), "4 8");
    EXPECT_EQ(read("basic0"), "1 0");
    EXPECT_EQ(getDot(), 1);
    EXPECT_TRUE(find("guideHand"));

    open();
    EXPECT_EQ(read("basic1"), "4 8");
    EXPECT_EQ(getDot(), 1);
    EXPECT_FALSE(find("guideHand"));
}

TEST_F(AIMenu, UnlocksTheTimedCardsThatWereEarnedOnce)
{
    practise(basic, addSub, 0, 6);
    manager()->addBasicCompleted(division); // on another device
    manager()->resetSessionInfo();
    open();
    EXPECT_EQ(getDot(), 2);
    driver->tap("#timedTab");
    EXPECT_FALSE(find("start0"));
    driver->wait(3);
    EXPECT_EQ(read("timed0"), "5 0");
    EXPECT_TRUE(find("start2"));
    EXPECT_TRUE(find("locked", find("timed1")));

    driver->tap("#basicTab");
    driver->tap("#timedTab");
    EXPECT_TRUE(find("start2"));
    driver->wait(1);
    driver->tap("#start2");
    driver->see("#readyCount");
    driver->pressBack();
    driver->see("#timed2");
}

TEST_F(AIMenu, TheBoxOfATimedGameGivesWayToTheRecord)
{
    manager()->addBasicCompleted(addSub);
    manager()->setTimedPracticeLevel(addSub, 9);
    practise(timed, addSub, 12, 10);
    open();
    EXPECT_EQ(read("timed0"), "9 0");
    EXPECT_FALSE(find("record"));
    driver->wait(8);
    EXPECT_EQ(read("timed0"), "10 12");
    EXPECT_TRUE(find("record"));
}

TEST_F(AIMenu, CanBeLeftAtAnyMomentOfItsRewards)
{
    for (float seconds = 0; seconds < 4; seconds += 0.7f) {
        manager()->setBasicGauge(addSub, 14);
        practise(basic, addSub, 10, 2);
        open();
        driver->wait(seconds);
        driver->pressBack();
        driver->see("#aiPractice");
        driver->wait(1);
    }
}

TEST_F(AIMenu, TheEarlierOneUnlocksItsTimedCardWithOrWithoutAKey)
{
    for (bool hasPlayedHere : {true, false}) {
        begin({});
        hasPlayedHere ? practise(basic, addSub, 7, 4) : manager()->addBasicCompleted(addSub);
        open(AIPracticeScene::createScene);
        EXPECT_FALSE(find("start0", find("timed0")));
        driver->wait(7);
        EXPECT_EQ(read("basic0"), hasPlayedHere ? "4 7" : "1 0");
        driver->tap(at(find("start0", find("timed0"))));
        driver->see("#readyCount");
    }
}
