#include "app/halvo_game_controller.h"
#include "gamekit/param_manager.h"
#include "games/stage/common/stage_button.h"
#include "games/stage/common/stage_effects.h"
#include "games/stage/common/stage_scene.h"
#include "games/stage/common/stage_spine.h"
#include "tests/gamekit/played_game.h"

namespace HalvoGameCommon::StageKit
{

struct StageFrameTest : PlayedGame {
    void startForDevelopers(const std::string& game, int level)
    {
        Driver::Options options;
        options.debug = true;
        launch(options);
        driver->startGame(game, level);
        driver->wait(2);
    }
    static StageScene* scene() { return all<StageScene>()[0]; }
    static int countSolved()
    {
        return int(std::ranges::count_if(state().problemStates, [](auto& problem) { return problem->solved; }));
    }
};

TEST_F(StageFrameTest, ATapAtAButtonsEdgeMaySlipOffIt)
{
    start("Decalcomanie", 1, 2);
    auto* button = all<StageButton>().at(0);
    int clicks = 0;
    button->setButtonEnabled(true);
    button->onClick = [&] { ++clicks; };
    Vec2 edge = button->convertToWorldSpace({button->getContentSize().width / 2, 8});
    driver->drag(edge, edge - Vec2(0, 32), 0.1f);
    EXPECT_EQ(clicks, 1);
    driver->drag(edge, edge - Vec2(0, 60), 0.1f);
    EXPECT_EQ(clicks, 1) << "who slides farther has thought better of it";
}

TEST_F(StageFrameTest, ArrowsAreDeadWhileAStageClosesOrIsSolved)
{
    startForDevelopers("FractionDrinks", 2);
    Ref<ProblemStage> first = scene()->getStage();
    Vec2 forward = driver->getPointOf(">");
    driver->tap(forward);
    driver->tap(forward);
    first->onSolve();
    first->onNext();
    driver->wait(3);
    EXPECT_EQ(scene()->getProblemIndex(), 1u);
    EXPECT_EQ(countSolved(), 1);
    EXPECT_EQ(all<ProblemStage>().size(), 1u);

    scene()->getStage()->onSolve();
    driver->tap(forward);
    driver->wait(1);
    EXPECT_EQ(scene()->getProblemIndex(), 1u);
}

TEST_F(StageFrameTest, DevelopersStepThroughEachGameToItsEnd)
{
    const struct {
        const char *game, *forward;
    } cases[] = {{"FractionDrinks", ">"}, {"TallyDivision", ">"},   {"BlockDivision", ">"}, {"FractionPizza", ">"},
                 {"Origami", "Skip"},     {"Decalcomanie", "Skip"}, {"Sudoku", "Skip"},     {"Tangram", "Skip"}};
    for (auto [game, forward] : cases) {
        SCOPED_TRACE(game);
        startForDevelopers(game, 1);
        int count = int(state().problemStates.size());
        for (int solved = 1; solved < count; ++solved) {
            driver->tap(forward);
            driver->wait(2);
            ASSERT_EQ(countSolved(), solved);
            ASSERT_EQ(all<ProblemStage>().size(), 1u);
        }
        driver->tap(forward);
        driver->wait(1.7f);
        EXPECT_TRUE(HalvoGameController::getInstance()->completed);
    }
}

TEST_F(StageFrameTest, BrowsingSolvesNothingAndCannotEndTheLevel)
{
    startForDevelopers("HungryCaterpillar", 1);
    size_t last = state().problemStates.size() - 1;
    for (size_t presses = 0; presses <= last; ++presses) {
        driver->tap(">");
        driver->wait(2);
    }
    EXPECT_EQ(scene()->getProblemIndex(), last);
    EXPECT_EQ(countSolved(), 0);

    Ref<ProblemStage> leaving = scene()->getStage();
    driver->tap("<");
    driver->wait(0.6f);
    EXPECT_EQ(scene()->getProblemIndex(), last - 1);
    EXPECT_LT(scene()->getStage()->getPositionX(), leaving->getPositionX());
    driver->wait(1);
    EXPECT_EQ(all<ProblemStage>().size(), 1u);
    EXPECT_FALSE(HalvoGameController::getInstance()->completed);
}

TEST_F(StageFrameTest, ALevelWithoutProblemsIsCompleteAtOnce)
{
    start("Sudoku", 1, 0);
    ParamManager::getInstance()->sheetPath = "games/sudoku/none.tsv";
    scene()->prepareStart();
    EXPECT_TRUE(HalvoGameController::getInstance()->completed);
    driver->wait(5);
}

struct StageSpineTest : StageFrameTest {
    StageSpineTest()
    {
        start("TallyDivision", 1, 0);
        spine = place(scene(), StageSpine::create("dg_correct_fx.json", "division_group.atlas"), {500, 500});
    }
    StageSpine::Callback note(char what)
    {
        return [this, what] { notes += what; };
    }

    StageSpine* spine = nullptr;
    std::string notes;
};

TEST_F(StageSpineTest, EventsAreToldOnceOrEveryTimeUntilTheNextAnimation)
{
    spine->addEvent("burst", note('x'));
    spine->show_anim_loop("able");
    spine->addEvent("burst", note('a'));
    spine->addEvent("burst", note('y'));
    spine->addRepeatEvent("burst", note('r'));
    driver->wait(1.2f);
    EXPECT_EQ(notes, "arr");

    spine->addEvent("burst", [this] { spine->show_anim_onFinished("able", note('f')); });
    driver->wait(2);
    EXPECT_EQ(notes, "arrf");
}

TEST_F(StageSpineTest, AReplacedAnimationNeverFinishes)
{
    spine->show_anim_onFinished("able", note('x'));
    driver->wait(0.3f);
    spine->show_anim_2_loop("able", "able", note('l'));
    driver->wait(3);
    EXPECT_EQ(notes, "l");
    EXPECT_TRUE(spine->skeletonNode->getCurrent(0)->loop);
}

TEST_F(StageSpineTest, FollowersKeepUpUntilTheyAreDetached)
{
    Node* follower = addGroup(scene(), {}, {});
    spine->attachNodeToBone("wave", follower, {100, 0}, {.scale = true});
    spine->attachOpacityNodeToSlot("wave", follower);
    spine->show_anim_onFinished("able");
    driver->wait(0.3f);
    float scale = follower->getScale();
    int opacity = follower->getOpacity();
    EXPECT_GT(scale, 1.2f);
    EXPECT_NEAR(follower->getPositionX(), 500 + 100 * scale, 0.1f);
    EXPECT_TRUE(opacity > 20 && opacity < 235) << opacity;

    spine->detachNodeFromBone("wave", follower);
    spine->detachOpacityNodeToSlot("wave", follower);
    driver->wait(0.5f);
    EXPECT_EQ(follower->getScale(), scale);
    EXPECT_EQ(follower->getOpacity(), opacity);
}

} // namespace HalvoGameCommon::StageKit
