#include "tools/play/solver.h"

#include <gmock/gmock.h>

#include "app/app_controller.h"
#include "app/davadade_application.h"
#include "app/game_controller.h"
#include "gamekit/input/halvo_number_pad_base_cc.h"
#include "tools/play/driver.h"
#include "tools/play/player.h"
#include "ui/run_after.h"

using testing::HasSubstr;

namespace
{

// Behind a game it has its own player found first, who moves as a test says.
struct Stunt : Node {
    std::function<void(Player&)> move;
};

struct StuntPlayer : PlayerOf<Stunt> {
    void move() override { scene->move(*this); }
    bool moveWrong() override
    {
        move();
        return true;
    }
};

const Plays<StuntPlayer> stunts;

class SolverTest : public testing::Test
{
protected:
    void start(bool keypad = true)
    {
        driver = nullptr;
        Driver::Options options;
        options.keypad = keypad;
        driver = std::make_unique<Driver>(std::make_unique<DavaDadeApplication>(), options);
        driver->startGame("Counting", 2);
        thing = driver->see("#thing1");
        driver->wait(1);
    }
    static void moveBy(const std::function<void(Player&)>& move)
    {
        auto* stunt = make<Stunt>();
        stunt->move = move;
        getScene()->addChild(stunt, -1);
    }
    template <class Result>
    std::string complain(Result (Solver::*play)())
    {
        try {
            (driver->getSolver().*play)();
        } catch (const Driver::Failure& failure) {
            return failure.what();
        }
        return "";
    }
    static Node* getScene() { return Director::getInstance()->getRunningScene(); }
    static GameControllerResponder* responder() { return GameController::getInstance()->responder; }

    std::unique_ptr<Driver> driver;
    Node* thing = nullptr;
};

TEST_F(SolverTest, TellsWhyAPieceCannotBeReached)
{
    start();
    thing->getParent()->addChild(ColorLayer::create(Color::white, {1024, 1440}), 9);
    EXPECT_THAT(complain(&Solver::solve), HasSubstr("#thing1 is behind ColorLayer"));
    start();
    thing->setPosition(-5000, 0);
    EXPECT_THAT(complain(&Solver::solve), HasSubstr("#thing1 is off the screen"));
}

TEST_F(SolverTest, TellsWhatIsWrongWithAGame)
{
    struct Case {
        std::function<void(Player&)> move;
        const char* complaint;
    };
    const Case cases[] = {
        {[](Player&) {}, "doesn't get through problem 1 of 5"},
        {[](Player&) { responder()->onSolve(); }, "hangs before problem 2 of 5"},
        {[](Player&) { responder()->onGameComplete(); }, "complete, but not won"},
    };
    for (const auto& [move, complaint] : cases) {
        start();
        moveBy(move);
        EXPECT_THAT(complain(&Solver::solveAll), HasSubstr(complaint));
    }

    start();
    moveBy([](Player&) { responder()->onSolve(); });
    EXPECT_THAT(complain(&Solver::solveWrong), HasSubstr("taken as right"));

    start();
    auto makers = std::exchange(getPlayerMakers(), {});
    EXPECT_THAT(complain(&Solver::solve), HasSubstr("no player"));
    getPlayerMakers() = makers;
}

TEST_F(SolverTest, WaitsForAGameThatIsAboutToBegin)
{
    start();
    for (int games = 0; games < 2; ++games) {
        driver->getSolver().solveAll();
        driver->see("#done");
        driver->wait(1);
        driver->tap("#done");
        driver->wait(1);
        runAfter(getScene(), 0.2f, [] { AppController::getInstance()->startGame("Counting", 2); });
    }
}

TEST_F(SolverTest, GivesAnyNumberToEitherPad)
{
    for (bool keypad : {true, false}) {
        start(keypad);
        auto* pad = Finger::findAll<HalvoGameCommon::HalvoNumberPadBaseCC>(getScene()).at(0);
        std::vector<std::string> shown, wanted;
        moveBy([&](Player& player) {
            for (int number : {0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 11, 47, 60, 98, 100, 235, 769, 1000, 4876, 9153}) {
                player.enter(number);
                shown.push_back(pad->getAnswer());
                wanted.push_back(std::to_string(number));
            }
        });
        EXPECT_EQ(complain(&Solver::step), "");
        EXPECT_EQ(shown, wanted);
    }
}

TEST_F(SolverTest, TakesAHalfCoveredPieceByItsEdgeAndBringsItsMiddleToTheGoal)
{
    start();
    auto* piece = ColorLayer::create(Color::white, {200, 200});
    auto* cover = ColorLayer::create(Color::white, {60, 200});
    cover->setPosition(70, 0);
    getScene()->addChild(piece, 100);
    getScene()->addChild(cover, 101);
    auto* listener = TouchListener::create();
    Vec2 last;
    listener->onTouchBegan = [&](Touch* touch) { return (last = touch->getLocation()).x < 70; };
    listener->onTouchMoved = [&](Touch* touch) {
        piece->setPosition(piece->getPosition() + touch->getLocation() - last);
        last = touch->getLocation();
    };
    Director::getInstance()->getEventDispatcher()->addListener(listener, piece);
    moveBy([&](Player& player) { player.drag(piece, Vec2(700, 500)); });
    EXPECT_EQ(complain(&Solver::step), "");
    EXPECT_NEAR(Finger::getMiddle(piece).x, 700, 1);
    EXPECT_NEAR(Finger::getMiddle(piece).y, 500, 1);
}

} // namespace
