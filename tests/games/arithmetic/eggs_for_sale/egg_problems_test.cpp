#include "games/arithmetic/eggs_for_sale/egg_problems.h"

#include <gmock/gmock.h>

#include "gamekit/param_manager.h"
#include "gamekit/problems/problem_sheet.h"
#include "tests/gamekit/game_files.h"
#include "tests/gamekit/played_game.h"

using namespace HalvoGameCommon;
using namespace HalvoGameCommon::RedoRozOred;
using namespace testing;

using EggProblemsTest = GameFiles;

TEST_F(EggProblemsTest, OnlyRectanglesOfTheTrayAreAskedAndShown)
{
    packSheet("1\t1\t0\t7\n1\t1\t0\t0\n1\t2\t0\t14\t7×2\n1\t1\t0\t6\tsix\t2×3\t\n");
    EXPECT_THAT(loadProblems(1), UnorderedElementsAre(FieldsAre(kBigTray, 14, _, Eq(std::nullopt)),
                                                      FieldsAre(kSmallTray, 6, _, Optional(Block{3, 2}))));
}

using EggSheetTest = PlayedGame;

TEST_F(EggSheetTest, EveryRowCanBePlayedAndLevelOneCanBeShown)
{
    start("RedoRozOred", 1, 0);
    auto* params = ParamManager::getInstance();
    params->debugEnabled = params->worksheetTest = true;
    for (int level = 1; level <= 5; ++level) EXPECT_EQ(loadProblems(level).size(), readLevelRows(level).size());
    for (const StageInfo& problem : loadProblems(1))
        EXPECT_EQ(problem.guide.value_or(Block()).count(), problem.eggCount);
    params->debugEnabled = params->worksheetTest = false;
}
