#include "games/everyday/money_game/money_game_problem_bank.h"
#include "games/everyday/money_game/money_game_scene.h"
#include "tests/gamekit/played_game.h"

using namespace MoneyGame;

struct MoneyGamePlay : PlayedGame {
    static MoneyGameScene* scene() { return dynamic_cast<MoneyGameScene*>(root()); }
    void startIn(const std::string& language, int level)
    {
        Driver::Options options;
        options.language = language;
        launch(options);
        driver->startGame("MoneyGame", level);
        driver->wait(7);
    }
    void carry(Node* coin, Vec2 to)
    {
        driver->press(at(coin));
        driver->moveTo(scene()->convertToWorldSpace(to));
        driver->wait(0.5);
        driver->release();
        driver->wait(3);
    }
};

TEST_F(MoneyGamePlay, EveryAmountIsAskedOnceAndCanBePaidFromTheCoinsThatComeUp)
{
    launch();
    for (int currency = 0; currency < 4; ++currency)
        for (int round = 0; round < 13 * 20; ++round) {
            int number = round % 13 + 1;
            MoneyLevel level = drawLevel(MoneyGame_ProblemBank(currency).generateParameters(number));
            SCOPED_TRACE(level.gameName + " " + std::to_string(number));
            ASSERT_EQ(level.questions.size(), number < 4 ? 3u : 4u);
            if (level.task == Task::pouches) continue;
            std::set<int> targets;
            for (const Question& question : level.questions) {
                EXPECT_TRUE(targets.insert(question.target).second) << question.target;
                std::set<int> sums{0};
                for (size_t i = 0; i < question.shown; ++i)
                    for (int sum : std::set(sums)) sums.insert(sum + question.coins.at(i).money.value);
                EXPECT_GT(question.target, 0);
                EXPECT_TRUE(sums.contains(question.target));
            }
        }
    EXPECT_TRUE(drawLevel(MoneyGame_ProblemBank().generateParameters(14)).questions.empty());
}

TEST_F(MoneyGamePlay, EveryLevelIsWonInEveryCurrency)
{
    for (const char* language : {"en", "zh-Hans", "ko", "ja"})
        for (int level = 1; level <= 13; ++level) {
            SCOPED_TRACE(std::string(language) + " " + std::to_string(level));
            startIn(language, level);
            driver->getSolver().solveAll();
        }
}

TEST_F(MoneyGamePlay, AWrongBoxIsAMissAndACoinOffTheTrayComesBack)
{
    startIn("en", 1);
    TouchableMoney* penny = scene()->getCoins()[0];
    carry(penny, {20, 700});
    EXPECT_LT(penny->getPositionY(), 600);
    EXPECT_EQ(misses(), 0);
    const Vec2 wrongBox = scene()->getPouches()[3]->getPosition() - Vec2(0, 240);
    interruptDrag(at(penny), scene()->convertToWorldSpace(wrongBox));
    EXPECT_LT(penny->getPositionY(), 600);
    EXPECT_EQ(misses(), 0);
    carry(penny, wrongBox);
    EXPECT_LT(penny->getPositionY(), 600);
    EXPECT_EQ(misses(), 1);
}

TEST_F(MoneyGamePlay, CoinsArePaidWhereverTheyAreLaidOnThePlate)
{
    startIn("en", 7); // a quarter, then two, three and four
    for (int i = 0; i < 3; ++i) driver->getSolver().solve();
    driver->wait(4);
    const std::vector<TouchableMoney*> quarters = scene()->getCoins();
    const Vec2 middle = scene()->getPlate()->getPosition();
    carry(quarters[0], {20, middle.y}); // beside it
    EXPECT_LT(quarters[0]->getPositionY(), 600);
    const std::vector<Vec2> places{middle, middle, {1600, 1240}, {1940, 700}}; // the price's and a corner, too
    for (size_t i = 0; i < places.size(); ++i) {
        EXPECT_TRUE(scene()->isOpen()) << i;
        carry(quarters[i], places[i]);
    }
    EXPECT_TRUE(driver->getSolver().isOver());
}

TEST_F(MoneyGamePlay, ANoteThatIsLaidOnTheRimLiesWholeOnThePlate)
{
    startIn("zh-Hans", 11);
    auto isNote = [](TouchableMoney* money) { return money->getValue() >= 500; };
    TouchableMoney* note = *std::ranges::find_if(scene()->getCoins(), isNote);
    const Rect plate = scene()->getPlate()->getBoundingBox();
    carry(note, {plate.maxX(), plate.midY()});
    EXPECT_LT(note->getPositionX() + note->getFace()->getContentSize().width / 2, plate.maxX());
}

TEST_F(MoneyGamePlay, TheCheckButtonTakesNoWrongAmountAndCountsNoMiss)
{
    startIn("en", 13);
    carry(scene()->getCoins()[0], {800, 1000}); // a quarter at most
    driver->tap(at(named("check")));
    driver->wait(1);
    EXPECT_TRUE(scene()->isOpen());
    EXPECT_EQ(misses(), 0);
}

TEST_F(MoneyGamePlay, ACoinOnThePlateIsPaidAlsoWhileAHandRestsOnIt)
{
    startIn("en", 12);
    TouchableMoney* last = nullptr;
    while (!last) {
        driver->getSolver().step();
        driver->wait(0.5f);
        int missing = scene()->getQuestion().target;
        for (TouchableMoney* coin : scene()->getCoins())
            if (coin->ground == Ground::plate) missing -= coin->getValue();
        for (TouchableMoney* coin : scene()->getCoins())
            if (coin->ground == Ground::tray && coin->getValue() == missing) last = coin;
    }
    driver->press(at(last));
    driver->moveTo(scene()->convertToWorldSpace({420, 1100}));
    driver->wait(0.5f);
    driver->press(at(named("check")), 1);
    EXPECT_FALSE(scene()->isOpen());
}
