#include "aipractice/quiz/ai_practice_play_scene.h"

#include <unistd.h>

#include "aipractice/quiz/base_ten_blocks.h"
#include "aipractice/quiz/multiple_choice_push_button.h"
#include "tests/aipractice/practising.h"
#include "ui/text/vesk_label_v2.h"

using namespace AIPracticeQuiz;
using enum AIOperationType;

class AIPlay : public Practising
{
protected:
    static AIPracticePlayScene* scene() { return static_cast<AIPracticePlayScene*>(root()); }
    Solver& solver() { return driver->getSolver(); }
    void awaitProblem()
    {
        for (int i = 0; i < 100 && !scene()->takesAnswers(); ++i) driver->wait(0.1f);
        ASSERT_TRUE(scene()->takesAnswers());
    }
    void answer(bool right)
    {
        awaitProblem();
        int before = manager()->getCompletedProblemNum();
        right ? solver().step() : void(solver().solveWrong());
        ASSERT_EQ(manager()->getCompletedProblemNum(), before + 1);
    }
    void retry()
    {
        driver->see("#networkError");
        driver->wait(1);
        changeReplies({});
        driver->tap("OK");
    }
    int getSecondsLeft() { return std::stoi(static_cast<VeskLabelV2*>(driver->see("#seconds"))->getString()); }
};

// --- Basic

TEST_F(AIPlay, TenAnswersGoToTheServerWhichSetsTheLevel)
{
    driver->startGame("AIBasicDivision");
    std::vector<AIProblemInfo> problems;
    for (int i = 0; i < 10; ++i) {
        awaitProblem();
        problems.push_back(scene()->getProblem());
        if (i == 0) driver->wait(11);
        answer(true);
    }
    driver->see("#10/15");

    auto requests = getRequests();
    ASSERT_EQ(requests.size(), 11u);
    for (size_t i = 0; i < requests.size(); ++i) {
        EXPECT_EQ(requests[i]["mode"], "V1-2");
        EXPECT_EQ(requests[i]["problemId"], i == 0 ? "" : problems[i - 1].problemId);
        EXPECT_EQ(requests[i]["answer"], i == 0 ? "" : problems[i - 1].answer + (i == 1 ? ".TL" : ""));
        EXPECT_EQ(requests[i]["checkAnswerOnly"], i == 10);
    }
    EXPECT_EQ(std::ranges::count(problems, AIPracticeInputType::numberPad, &AIProblemInfo::inputType), 6);
    EXPECT_EQ(manager()->playInfo.endLevel, 4) << "the late answer earns a ring, but no level";
}

TEST_F(AIPlay, AChildClimbsToTheTopThroughAllLayoutsAndKeepsItsOwnLevel)
{
    using enum AIProblemTemplateType;
    std::set<AIProblemTemplateType> met;
    auto play = [&](const char* game, int times, bool right) {
        for (; times > 0; --times) {
            driver->startGame(game);
            for (int i = 0; i < 10; ++i) {
                awaitProblem();
                met.insert(scene()->getProblem().templateType);
                answer(right);
            }
            solver().finish();
        }
        return manager()->getBasicPracticeLevel(manager()->playInfo.operationType);
    };
    auto getFirstLevel = [&] {
        driver->startGame("AIBasicDivision");
        awaitProblem();
        return scene()->getProblem().problemLevel;
    };
    Driver::Options device{.home = testing::TempDir() + "davadade-adaptive-" + std::to_string(getpid())};
    begin(device);
    for (const char* game : {"AIBasicAddSub", "AIBasicMultiplication", "AIBasicDivision"})
        EXPECT_EQ(play(game, 3, true), 10) << game;
    EXPECT_THAT(met, testing::IsSupersetOf({simple, vertical, verticalDivision, objects}));
    EXPECT_EQ(play("AIBasicAddSub", 2, false), 1);

    begin(device);
    EXPECT_EQ(manager()->getBasicPracticeLevel(multiplication), 10);
    EXPECT_EQ(getFirstLevel(), 10);
    driver->goHome();
    UserManagerCC::getInstance()->createDefaultUser();
    EXPECT_EQ(getFirstLevel(), 1);
    driver = nullptr;
    std::filesystem::remove_all(device.home);
}

TEST_F(AIPlay, AReplyWithoutAProblemIsAFailureAndChangesNoLevel)
{
    manager()->setBasicPracticeLevel(addSub, 7);
    for (const char* data : {"{}", "[]", R"({"problemId":"shapes^1+1=?|2|3"})", R"({"problemId":[],"dump":3})"}) {
        changeReplies([data](Json::Value& reply) { parseJson(data, reply["data"]); });
        driver->startGame("AIBasicAddSub");
        driver->see("#networkError");
        driver->wait(1);
        driver->tap("Quit");
        driver->see("#AIPracticeSceneV2");
        EXPECT_EQ(manager()->getBasicPracticeLevel(addSub), 7) << data;
    }
}

TEST_F(AIPlay, AnAnswerWhoseReplyIsLostIsSentAgainAndCountsOnce)
{
    driver->startGame("AIBasicAddSub");
    for (int i = 0; i < 10; ++i) {
        awaitProblem();
        changeReplies([](Json::Value& reply) { reply["result"] = false; });
        answer(true);
        retry();
    }
    driver->see("#10/15");
    EXPECT_EQ(manager()->playInfo.endLevel, 4);
}

TEST_F(AIPlay, TenAnswersAreKeptHoweverTheGameEnds)
{
    auto quit = [this] {
        changeReplies([](Json::Value& reply) { reply["result"] = false; });
        driver->see("#networkError");
        driver->wait(1);
        driver->tap("Quit");
        changeReplies({});
    };
    auto leave = [this] { driver->pressBack(); };
    auto putAway = [this] { driver->background(); };
    int games = 0;
    for (const auto& end : std::vector<std::function<void()>>{quit, leave, putAway}) {
        driver->startGame("AIBasicAddSub");
        for (int i = 0; i < 10; ++i) answer(true);
        end();
        ++games;
        EXPECT_EQ(manager()->getBasicCompletedNum(addSub), games);
        EXPECT_EQ(manager()->getBasicRingNum(addSub), 10 * games);
    }
    int level = manager()->getBasicPracticeLevel(addSub);
    changeReplies([=](Json::Value& reply) { reply["data"]["calculatedLevel"] = level + 1; });
    driver->foreground();
    driver->see("#10/15");
    EXPECT_EQ(manager()->getBasicCompletedNum(addSub), games) << "once";
    EXPECT_EQ(manager()->playInfo.endLevel, level + 1) << "the last reply still brings it";
}

TEST_F(AIPlay, AReplyToAGameThatWasLeftChangesNothing)
{
    held = true;
    driver->setServerSilent(true);
    changeReplies([isFirst = true](Json::Value& reply) mutable {
        if (std::exchange(isFirst, false)) reply["data"]["calculatedLevel"] = 9;
    });
    driver->startGame("AIBasicAddSub");
    Ref<Node> left = root();
    driver->pressBack();
    manager()->gameStart(AIPracticeType::basic, addSub);
    driver->setServerSilent(false);
    held = false;
    driver->wait(3);
    EXPECT_EQ(getRequests().size(), 1u);
    EXPECT_EQ(manager()->getBasicPracticeLevel(addSub), 0);
}

TEST_F(AIPlay, PlacementTakesTheKeypadAndOneDebugTextShows)
{
    begin({.debug = true, .leftHanded = true});
    changeReplies([](Json::Value& reply) { reply["data"]["modePlacement"] = true; });
    driver->startGame("AIBasicAddSub");
    for (int i = 0; i < 7; ++i) {
        awaitProblem();
        EXPECT_LT(at(driver->see("#key5")).x, at(named("contentView")).x);
        EXPECT_EQ(std::ranges::count(root()->getChildren(), "debug", &Node::getName), 1);
        answer(true);
    }
}

// --- Timed

TEST_F(AIPlay, TheClockWaitsForTheCountAndInTheBackground)
{
    driver->startGame("AITimedAddSub", 5);
    driver->wait(4);
    EXPECT_EQ(getSecondsLeft(), 70);
    awaitProblem();
    driver->wait(10);
    int left = getSecondsLeft();
    EXPECT_NEAR(left, 60, 1);
    driver->background();
    driver->wait(30);
    driver->foreground();
    EXPECT_NEAR(getSecondsLeft(), left, 1);
    driver->wait(float(left) - 2);
    EXPECT_FALSE(solver().isOver());
    driver->wait(3);
    EXPECT_EQ(manager()->getTimedCompletedNum(addSub), 1);
    EXPECT_EQ(manager()->getTimedPracticeLevel(addSub), 5) << "nothing was answered";
}

TEST_F(AIPlay, AGameEndsWithItsBatchAndMovesTheLevel)
{
    for (auto [right, level] : {std::pair{true, 6}, {false, 4}}) {
        changeReplies([](Json::Value& reply) { parseJson(R"(["", 7, "x"])", reply["data"]["problemV"]); });
        driver->startGame("AITimedMultiplication", 5);
        driver->see("#networkError");
        driver->wait(1);
        changeReplies([](Json::Value& reply) { reply["data"]["problemV"].resize(10); });
        driver->tap("OK");
        int onTheKeypad = 0;
        for (int i = 0; i < 10; ++i) {
            awaitProblem();
            onTheKeypad += scene()->getProblem().inputType == AIPracticeInputType::numberPad;
            answer(right);
        }
        driver->see("Right answers");
        EXPECT_EQ(onTheKeypad, 4);
        EXPECT_EQ(getRequests().back()["level"], 5);
        EXPECT_EQ(manager()->playInfo.endLevel, level);
        EXPECT_EQ(manager()->getTimedRecordOfLevel(multiplication, 5), 10);
    }
}

TEST_F(AIPlay, AnAnswerAtTheLastMomentCountsAsAsked)
{
    replace("data/aipractice_timed_info.tsv", "5\t12\t0\t80\t1\n");
    driver->startGame("AITimedAddSub", 5);
    answer(false);
    awaitProblem();
    answer(true);
    Ref<Node> bar = driver->see("#seconds")->getParent()->getParent();
    bar->update(12);
    EXPECT_EQ(manager()->playInfo.endLevel, 5) << "one of two is right";
    driver->wait(3);
    EXPECT_EQ(manager()->getTimedCompletedNum(addSub), 1);
}

TEST_F(AIPlay, TheRightChoiceIsAmongTheSixThatFit)
{
    changeReplies([](Json::Value& reply) {
        for (Json::Value& text : reply["data"]["problemV"])
            text = "simple_operation^0+0=?|0|1,2,3,4,5,6,7,8,9,10,11,12";
    });
    driver->startGame("AITimedAddSub");
    for (int i = 0; i < 10; ++i) {
        awaitProblem();
        EXPECT_THAT(all<MultipleChoicePushButton>().size(), testing::AnyOf(0u, 6u));
        answer(true);
    }
}

// --- Blocks

TEST_F(AIPlay, BlocksShowTheNumberAndWhatIsTaken)
{
    for (auto [number, taken, rods, ones, width] :
         {std::tuple{37, 0, 3, 7, 296}, {20, 0, 2, 0, 104}, {23, 5, 1, 8, 232}, {12, 12, 0, 0, 168}, {0, 0, 0, 0, 0}}) {
        Node* picture = createSubtractionBlock(number, taken, BlockColor::red);
        auto count = [&](const char* name) { return std::ranges::count(picture->getChildren(), name, &Node::getName); };
        EXPECT_EQ(std::tuple(count("ten"), count("one"), count("one_sub"), picture->getContentSize().width),
                  std::tuple(rods, ones, taken, width));
    }
}
