#include "games/counting/counting/counting_scene.h"

#include <gmock/gmock.h>

#include "app/app_controller.h"
#include "app/davadade_application.h"
#include "app/game_controller.h"
#include "app/vesk_game_scene.h"
#include "engine/drawing/label.h"
#include "gamekit/key_value_manager.h"
#include "games/counting/counting/counting_object.h"
#include "tools/play/driver.h"
#include "tools/play/solver.h"
#include "users/user_info_cc.h"
#include "users/user_manager_cc.h"

using namespace HalvoGameCommon::Counting;

// A child that counts, in the whole app.
class CountingGameTest : public testing::Test
{
protected:
    void start(int level)
    {
        driver = nullptr;
        options.keypad = true;
        driver = std::make_unique<Driver>(std::make_unique<DavaDadeApplication>(), options);
        driver->startGame("Counting", level);
        driver->see("#thing1");
        driver->wait(1);
    }

    template <class T, class Visit>
    static void visitAll(Node* node, const Visit& visit)
    {
        if (auto* found = dynamic_cast<T*>(node)) visit(found);
        for (auto& child : node->getChildren()) visitAll<T>(child, visit);
    }
    static std::vector<CountingObject*> getThings()
    {
        std::vector<CountingObject*> things;
        visitAll<CountingObject>(app()->gameScene, [&](auto* thing) { things.push_back(thing); });
        return things;
    }
    // Over the finger; "" while there is none
    static std::string getBubble()
    {
        std::string count;
        visitAll<Label>(app()->gameScene, [&](auto* label) {
            if (label->getName() == "count" && label->getParent()->isVisible()) count = label->getString();
        });
        return count;
    }
    std::string touch(int thing)
    {
        driver->press(driver->getPointOf("#thing" + std::to_string(thing)));
        std::string bubble = getBubble();
        driver->release();
        return bubble;
    }
    void answer(int number)
    {
        for (char digit : std::to_string(number)) driver->tap(std::string("#key") + digit);
        driver->tap("#confirm");
    }

    static AppController* app() { return AppController::getInstance(); }
    static const VeskGameStateCC& state() { return *GameController::getInstance()->responder->gameState; }
    static int getStars() { return UserManagerCC::getInstance()->getCurrentUserInfo()->user.numStars; }

    Driver::Options options;
    std::unique_ptr<Driver> driver;
};

TEST_F(CountingGameTest, EachThingCountsOnce)
{
    start(14);
    auto things = getThings();
    ASSERT_EQ(things.size(), 2u);
    EXPECT_EQ(getBubble(), "");
    int rest = things[1]->pieces;
    EXPECT_EQ(touch(2), std::to_string(rest));
    EXPECT_EQ(touch(2), std::to_string(rest));
    EXPECT_EQ(touch(1), std::to_string(rest + 10));
    EXPECT_EQ(getBubble(), "");
    driver->press(driver->getPointOf("#thing1"));
    driver->moveTo({20, 20});
    EXPECT_EQ(getBubble(), "") << "the finger slid off";
    driver->release();
}

TEST_F(CountingGameTest, TheSameThingsComeAgainAfterAWrongAnswer)
{
    start(4);
    size_t count = getThings().size();
    EXPECT_EQ(touch(1), "1");
    answer(99);
    driver->tap(driver->getPointOf("#key1")); // too early
    EXPECT_EQ(state().problemStates[0]->missCount, 1);
    driver->wait(2.5);
    EXPECT_EQ(getThings().size(), count);
    EXPECT_EQ(touch(2), "1");
    answer(int(count));
    EXPECT_EQ(state().missedCount, 1);
    driver->wait(4);
    EXPECT_EQ(state().getCurrentProblem(), 1);
    EXPECT_NE(getThings().size(), count);
}

TEST_F(CountingGameTest, TheWritingHandHasThePad)
{
    auto isPadRight = [this] { return driver->getPointOf("#key5").x > driver->getPointOf("#thing1").x; };
    start(4);
    EXPECT_TRUE(isPadRight());
    options.leftHanded = true;
    start(4);
    EXPECT_FALSE(isPadRight());
}

TEST_F(CountingGameTest, WhoeverLeavesInThePraiseHasWonAllTheSame)
{
    options.debug = true;
    start(0);
    while (!state().isLastProblem()) {
        driver->tap("Skip");
        if (!state().isLastProblem()) driver->wait(4);
    }
    driver->wait(3);
    driver->pressBack();
    driver->wait(3);
    EXPECT_FALSE(app()->isInGame);
    EXPECT_EQ(getStars(), 3);
}

TEST_F(CountingGameTest, EachSolvedProblemEarnsAStar)
{
    start(0);
    driver->getSolver().solveAll();
    EXPECT_EQ(getStars(), 3);
    driver->startGame("Counting", 15);
    driver->getSolver().solveAll();
    EXPECT_EQ(getStars(), 3 + 5);
}

TEST_F(CountingGameTest, SpeechIsFollowedAtOnceByTheNextProblem)
{
    start(4);
    KeyValueManager::getInstance()->init();
    KeyValueManager::getInstance()->add("imagePath", "games/counting/");
    KeyValueManager::getInstance()->add("soundPath", "games/counting/sound/");
    KeyValueManager::getInstance()->add("useTTS", "TRUE");
    Ref<CountingObject> before = getThings()[0];
    answer(int(getThings().size()));
    driver->wait(1); // no server speaks here, so that ends at once
    EXPECT_EQ(state().missedCount, 0);
    EXPECT_FALSE(before->isRunning());
}
