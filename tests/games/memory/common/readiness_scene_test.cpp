#include <mutex>

#include "foundation/vesk_util.h"
#include "games/memory/flowers/flower_bed.h"
#include "games/memory/ice_cream/ice_cream_object.h"
#include "games/memory/ice_cream/ice_cream_stand.h"
#include "games/memory/learning_readiness_flowers/flower_stages.h"
#include "games/memory/learning_readiness_under_water/under_water_problems.h"
#include "games/memory/under_water/sea.h"
#include "net/network_manager_cc.h"
#include "tests/engine/services/local_server.h"
#include "tests/gamekit/played_game.h"

using namespace HalvoGameCommon;
using testing::ElementsAre;
using testing::MatchesRegex;

// The three readiness games, and what the server hears of them.
class ReadinessTest : public PlayedGame
{
protected:
    ~ReadinessTest() override
    {
        driver = nullptr;
        NetworkManagerCC::getInstance()->setServerAddress(addressBefore_);
    }

    void play(const std::string& game, const std::string& stages = "")
    {
        launch({.consented = true});
        NetworkManagerCC::getInstance()->setServerAddress(server_.url(""));
        std::string name = VeskUtil::stringToLower(game);
        if (!stages.empty()) replace("lr" + name + "/stage/learningreadiness" + name + "_stages.tsv", stages);
        driver->startGame("LearningReadiness" + game, 1);
    }
    void waitUntil(const std::function<bool()>& isSo)
    {
        for (int i = 0; i < 1200 && !isSo(); ++i) driver->wait(0.05f);
        ASSERT_TRUE(isSo());
    }
    // That field of each attempt's event
    std::vector<std::string> logged(const std::string& field)
    {
        driver->wait(0.5f);
        std::lock_guard lock(mutex_);
        std::vector<std::string> values;
        for (const auto& line : VeskUtil::readCSV(uploaded_))
            if (line.size() > 2 && line[2].starts_with("gameCompleteExtra"))
                for (size_t i = 3; i + 1 < line.size(); i += 2)
                    if (line[i] == field) values.push_back(line[i + 1]);
        return values;
    }
    static Flowers::FlowerBed* bed() { return all<Flowers::FlowerBed>().at(0); }
    void awaitFlowers()
    {
        waitUntil([] { return bed()->isOpen(); });
    }

private:
    std::string answer(const std::string& request)
    {
        if (request.starts_with("POST /service/timestamp ")) return LocalServer::answer("1772442000");
        if (!request.starts_with("POST /service/logUpload ")) return LocalServer::answer("", "", 404);
        std::lock_guard lock(mutex_);
        for (size_t i = request.rfind('=') + 1; i < request.size(); i += request[i] == '%' ? 3 : 1)
            uploaded_ += request[i] == '%' ? char(std::stoi(request.substr(i + 1, 2), nullptr, 16)) : request[i];
        return LocalServer::answer("true");
    }

    std::mutex mutex_;
    std::string uploaded_, addressBefore_ = NetworkManagerCC::getInstance()->getServerAddress();
    LocalServer server_{[this](const std::string& request) { return answer(request); }};
};

TEST_F(ReadinessTest, AChildFailsTriesAgainAndEachAttemptIsOneEvent)
{
    play("Flowers", "1\t1\t1\t2\t2\t3\n");
    driver->wait(1.6f);
    driver->tap("#flower4");
    driver->getSolver().solveWrong();
    driver->getSolver().solveAll();
    EXPECT_THAT(logged("result"), ElementsAre("-1", "0"));
    EXPECT_THAT(logged("problem"), ElementsAre("1", "1"));
    EXPECT_THAT(logged("layoutNumber"), ElementsAre("3", "3"));
    EXPECT_THAT(logged("record"),
                ElementsAre(MatchesRegex("4_N-._F_[0-9]+-._F_[0-9]+"), MatchesRegex("._T_[0-9]+-._T_[0-9]+")));
    EXPECT_EQ(misses(), 0);
    EXPECT_EQ(state().passedLevelCount, 1);

    driver->startGame("LearningReadinessFlowers", 1);
    driver->pressBack();
    EXPECT_THAT(logged("result"), ElementsAre("-1", "0", "-2"));
    EXPECT_THAT(logged("playCount"), ElementsAre("1", "1", "2"));
}

TEST_F(ReadinessTest, NothingIsLoggedAfterAPause)
{
    play("Flowers", "1\t1\t1\t1\t2\t1\n1\t2\t1\t1\t2\t2\n");
    awaitFlowers();
    driver->background();
    driver->foreground();
    driver->getSolver().solveAll();
    EXPECT_THAT(logged("result"), ElementsAre("-99"));
}

TEST_F(ReadinessTest, FlowersTimeOutButNotOnceTheLastIsTapped)
{
    play("Flowers", "1\t1\t1\t2\t1\t1\n");
    awaitFlowers();
    EXPECT_FALSE(named("number"));
    AppController::getInstance()->gameScene->showHint();
    EXPECT_TRUE(named("number"));
    driver->wait(15.5f);
    awaitFlowers();
    driver->wait(14.7f);
    driver->tap(at(bed()->getSequence()[0]));
    driver->wait(3);
    EXPECT_THAT(logged("result"), ElementsAre("-3", "0"));
    EXPECT_EQ(misses(), 0);
}

TEST_F(ReadinessTest, IceCreamWarnsAndTimesOutWithAScoopInTheHand)
{
    play("IceCream", "1\t1\t1\t2\t7\t3\t0-3-21\t120-30-00\n");
    auto* stand = all<IceCream::IceCreamStand>().at(0);
    waitUntil([&] { return stand->isOpen(); });
    driver->drag(at(stand->getTopScoop(0)), {stand->getConeX(2), 900});
    driver->wait(48);
    EXPECT_FALSE(named("clock"));
    driver->wait(3);
    EXPECT_TRUE(named("clock"));
    driver->press(at(stand->getTopScoop(0)));
    driver->moveTo({stand->getConeX(2), 900});
    driver->wait(9.5f);
    driver->release();
    EXPECT_FALSE(named("clock"));
    driver->getSolver().solveAll();
    EXPECT_THAT(logged("result"), ElementsAre("-3", "0"));
    EXPECT_THAT(logged("record"), ElementsAre(MatchesRegex(R"(12\^3\^_0_0-1\^3\^2_[0-9]+_[0-9]+)"),
                                              MatchesRegex(R"(12\^3\^_0_0-1\^3\^2_.*-\^3\^21_.*)")));
}

TEST_F(ReadinessTest, UnderWaterForgivesOneInSevenButNotOneInSix)
{
    play("UnderWater", "1\t1\t1\tsetB\t7\torder\tG,N,N,N,N,N,G\n1\t2\t2\tsetC\t6\torder\tN,N,N,N,N,G\n");
    const auto* sea = all<UnderWater::Sea>().at(0);
    for (int i = 0; i < 2; ++i) driver->tap(Vec2(300, 300));
    waitUntil([&] { return sea->getAnimal() && at(sea->getAnimal()).x > 500; });
    driver->tap(Vec2(300, 300));
    for (int i = 0; i < 2; ++i) driver->tap(at(sea->getAnimal()));
    waitUntil([&] { return driver->getSolver().isOver(); });
    EXPECT_THAT(logged("result"), ElementsAre("0", "-1"));
    EXPECT_THAT(logged("resolution"), ElementsAre("2048x1536", "2048x1536"));
    EXPECT_THAT(logged("record"),
                ElementsAre(MatchesRegex(R"(0_TUTO_T[0-9]+\^T[0-9]+-1_GO_T[0-9]+\^H[0-9]+\^F[0-9]+(-._NOGO){5}-7_GO)"),
                            "1_NOGO-2_NOGO-3_NOGO-4_NOGO-5_NOGO-6_GO"));
}

TEST_F(ReadinessTest, ALevelWithoutRowsEnds)
{
    for (const char* game : {"Flowers", "IceCream", "UnderWater"}) {
        play(game, "# nothing\n");
        driver->wait(3);
        EXPECT_TRUE(driver->getSolver().isOver()) << game;
    }
}

TEST_F(ReadinessTest, TheSheetsKeepTheirRules)
{
    launch();
    for (int draw = 0; draw < 60; ++draw) {
        int level = draw % 3 + 1;
        std::set<int> layouts;
        auto stages = LearningReadinessFlowers::generateProblem(level);
        for (const auto& stage : stages) {
            EXPECT_TRUE(layouts.insert(stage.layoutNumber).second);
            EXPECT_EQ(int(std::set(stage.sequence.begin(), stage.sequence.end()).size()), level + stage.block);
        }
        auto runs = LearningReadinessUnderWater::generateProblem(level);
        EXPECT_EQ(runs.size(), 5u); // one for each voice
        for (const auto& run : runs) {
            EXPECT_EQ(run.goAnimal, UnderWater::ObjectType::turtle); // as the voices say
            if (level > 1) continue;
            std::string order;
            for (auto answer : run.sequence) order += answer == UnderWater::AnswerType::go ? 'G' : 'N';
            EXPECT_THAT(order, MatchesRegex("(NGGGG|GNGGG|GGNGG|GGGNG|GGGGN)+"));
            EXPECT_THAT(order, testing::Not(testing::HasSubstr("GGGGGG")));
        }
    }
}
