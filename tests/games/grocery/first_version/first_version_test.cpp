#include "foundation/vesk_util.h"
#include "games/grocery/first_version/first_grocery_scene.h"
#include "games/grocery/first_version/problem_bank.h"
#include "tests/gamekit/played_game.h"

namespace DezoRurozir
{

struct FirstGrocery : PlayedGame {
    static Level getLevel(int level)
    {
        return DezoRurozir_ProblemBank::readLevel(DezoRurozir_ProblemBank().generateParameters(level));
    }

    // Ten games of the level.
    static void forEachStage(int number, const std::function<void(const Stage&, const Level&)>& check)
    {
        DezoRurozirObjectDatabase database;
        Level level = getLevel(number);
        for (int game = 0; game < 10; ++game) {
            Objects bought;
            for (int solved = 0; solved < 5; ++solved) {
                auto stage = genProblem(database, level, solved, bought);
                ASSERT_TRUE(stage) << number;
                bought.insert(bought.end(), stage->wanted.begin(), stage->wanted.end());
                check(*stage, level);
            }
        }
    }
};

TEST_F(FirstGrocery, TheVoiceSaysWhatIsWritten)
{
    launch();
    RequestWriter writer("en");
    for (int level = 1; level <= 17; ++level)
        forEachStage(level, [&](const Stage& stage, const Level& played) {
            Request request = writer.write(stage, played);
            ASSERT_EQ(VeskUtil::getJoinString(request.phrases, " ") + ".", request.sentence);
            for (const std::string& phrase : request.phrases)
                ASSERT_TRUE(Files::getInstance()->exists("exp_DezoRurozir/Sounds/en/pig_" +
                                                         VeskUtil::stringToLower(phrase) + ".mp3"))
                    << phrase;
        });
}

TEST_F(FirstGrocery, OnlyTheWantedGoodStandsInTheRelationToAnotherGood)
{
    launch();
    forEachStage(12, [](const Stage& stage, const Level&) {
        if (stage.location >= kBeginning) return;
        auto isReference = [&](const auto& cell) { return cell->name == stage.distractors[0].name; };
        ASSERT_EQ(std::ranges::count_if(stage.cells, isReference), 1);
        int reference = int(std::ranges::find_if(stage.cells, isReference) - stage.cells.begin());
        for (int cell = 0; cell < 9; ++cell) {
            int down = cell / 3 - reference / 3, across = cell % 3 - reference % 3;
            bool stands[] = {!down && across, down > 0 && !across, down < 0 && !across, !down && across > 0,
                             !down && across < 0};
            const DezoRurozirObject& good = *stage.cells[size_t(cell)];
            ASSERT_EQ(good.answerGroup == 0, good.name == stage.wanted[0].name && stands[stage.location - kNextTo]);
        }
    });
}

TEST_F(FirstGrocery, OnlyTheWantedGoodStandsAtAnEndOfTheRow)
{
    launch();
    forEachStage(12, [](const Stage& stage, const Level&) {
        if (stage.location < kBeginning) return;
        size_t first = 3 * size_t(stage.rowRule - kTopRow);
        for (size_t cell : {first, first + 2}) {
            const DezoRurozirObject& good = *stage.cells[cell];
            ASSERT_EQ(good.answerGroup == 0, good.name == stage.wanted[0].name);
        }
    });
}

TEST_F(FirstGrocery, NoDistractorIsJustLikeAGoodThatIsAskedForByItsLook)
{
    launch();
    for (int level : {1, 2, 3, 5, 6, 7, 8, 14, 15, 16, 17})
        forEachStage(level, [&](const Stage& stage, const Level&) {
            for (const DezoRurozirObject& wanted : stage.wanted)
                for (const DezoRurozirObject& other : stage.distractors)
                    ASSERT_FALSE(other.imageName == wanted.imageName && other.size == wanted.size)
                        << level << " " << other.imageName;
        });
}

TEST_F(FirstGrocery, NoTomatoStandsOnTheShelvesWhenAWholeClassIsAskedFor)
{
    launch();
    for (int level : {5, 13})
        forEachStage(level, [](const Stage& stage, const Level&) {
            ASSERT_TRUE(stage.classMode);
            for (const auto& good : stage.cells) ASSERT_NE(good->name, "tomato") << stage.wanted[0].className;
        });
}

TEST_F(FirstGrocery, ALevelWhoseShelvesDoNotSuitItsKindHasNoStage)
{
    launch();
    Level level = getLevel(12);
    level.rows = 1;
    EXPECT_FALSE(genProblem(DezoRurozirObjectDatabase(), level, 1, {}));
    EXPECT_EQ(getLevel(99).kind, 0);
}

TEST_F(FirstGrocery, ACancelledTouchInTheCartIsJudgedLikeARelease)
{
    start("FirstGrocery", 1, 3);
    auto* scene = all<DezoRurozirScene>()[0];
    Grocery::Goods* wrong = scene->getGoods()[scene->isStillWanted(0)];
    Vec2 home = at(wrong);
    interruptDrag(home, at(named("cart")));
    EXPECT_EQ(misses(), 1);
    EXPECT_LT(at(wrong).distance(home), 1);
}

TEST_F(FirstGrocery, DevelopersCanSkipAStage)
{
    launch({.debug = true});
    driver->startGame("FirstGrocery", 1);
    driver->wait(3);
    driver->tap("NEXT");
    driver->wait(2);
    EXPECT_EQ(state().perfectCount, 1);
}

} // namespace DezoRurozir
