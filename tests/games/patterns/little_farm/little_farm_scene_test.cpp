#include "games/patterns/little_farm/little_farm_scene.h"

#include "gamekit/param_manager.h"
#include "gamekit/problems/problem_sheet.h"
#include "games/patterns/little_farm/animal_panel.h"
#include "tests/gamekit/game_on_sheet.h"

using namespace HalvoGameCommon;
using namespace HalvoGameCommon::LittleFarm;
using State = LittleFarmScene::State;

// Cells: level, problem, cards, fewest, most, sequences, wrong cards, right card, shuffled
class LittleFarmTest : public GameOnSheet<LittleFarmScene>
{
};

TEST_F(LittleFarmTest, TheCardsComeWhenTheLastAnimalHasGone)
{
    start("LittleFarm", "1\t1\t3\t0\t2\tab-a\n1\t2\t\t\t\t+!\n1\t3\t\t\t\ta-a\tb\t0\n");
    EXPECT_EQ(state().getTotalProblem(), 2);
    driver->wait(1);
    driver->tap("#start");
    game->showHint();
    driver->wait(7.8f);
    EXPECT_TRUE(all<AnimalPanel>().empty());
    driver->wait(1.2f);
    ASSERT_EQ(all<AnimalPanel>().size(), 3u);
    game->showHint();
    EXPECT_EQ(all<AnimalPanel>().size(), 4u);

    for (size_t card : {0u, 2u, 0u}) driver->tap(at(game->getCards()[card]));
    EXPECT_EQ(misses(), 3);
    Vec2 wrong = at(game->getCards()[0]);
    driver->tap(at(game->getCards()[1]));
    driver->tap(wrong);
    EXPECT_EQ(misses(), 3);
    EXPECT_EQ(game->getState(), State::solved);
    driver->wait(8);
    EXPECT_EQ(game->getState(), State::waiting);
    EXPECT_TRUE(all<AnimalPanel>().empty());
}

TEST_F(LittleFarmTest, ACardThatSlidesPastAFingerIsntChosen)
{
    start("LittleFarm", "1\t1\t3\t0\t2\ta\n");
    driver->wait(1);
    driver->tap("#start");
    while (game->getCards().empty()) driver->wait(0.02f);
    for (int taps = 0; taps < 10; ++taps) driver->tap(Vec2(150, 265));
    EXPECT_EQ(misses(), 0);
    EXPECT_EQ(game->getState(), State::answering);
}

TEST_F(LittleFarmTest, TheTutorialLetsOnlyTheRightCardBeTapped)
{
    driver->startGame("LittleFarm", 0);
    game = all<LittleFarmScene>().at(0);
    driver->wait(1);
    driver->tap("#start");
    driver->wait(5);
    for (bool correct : {false, true})
        driver->tap(at(*std::ranges::find(game->getCards(), correct, &AnimalPanel::isCorrect)));
    EXPECT_EQ(misses(), 0);
    EXPECT_EQ(game->getState(), State::solved);
}

TEST(LittleFarmLevelsTest, OneCardShowsThoseInsideAndNobodyLeavesWhoIsNotThere)
{
    ParamManager::getInstance()->sheetPath = "games/littlefarm/levels.tsv";
    for (int round = 0; round < 9 * 30; ++round) {
        int level = round % 9;
        SCOPED_TRACE("level " + std::to_string(level));
        auto problems = loadProblems(level);
        EXPECT_EQ(problems.size(), readProblems(level).size());
        for (const Problem& problem : problems) {
            std::map<Animal, int> inside;
            for (const auto& move : problem.moves) EXPECT_GE(inside[move.animal] += move.enters ? 1 : -1, 0);
            std::erase_if(inside, [](const auto& kind) { return kind.second == 0; });
            int right = 0;
            for (const auto& [animals, isCorrect] : problem.cards) {
                std::map<Animal, int> shown;
                for (Animal animal : animals) ++shown[animal];
                EXPECT_EQ(shown == inside, isCorrect);
                right += isCorrect;
            }
            EXPECT_EQ(right, 1);
            EXPECT_THAT(problem.cards.size(), testing::AnyOf(2, 3, 4)) << "more don't fit a tablet";
        }
    }
}
