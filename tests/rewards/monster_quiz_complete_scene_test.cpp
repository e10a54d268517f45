#include "rewards/monster_quiz_complete_scene.h"

#include "app/vesk_game_info_cc.h"
#include "rewards/monsters/monster_jar.h"
#include "tables/monster_collection_cc.h"
#include "tests/rewards/running_game.h"

class MonsterQuizResultTest : public RunningGame
{
protected:
    // Of the problems that weren't solved at once, the first is given up.
    void finishQuiz(int problems, int atOnce)
    {
        start(problems);
        quiz = *app()->currentGameInfo;
        quiz.isMonsterGame = true;
        app()->currentGameInfo = &quiz;
        app()->currentMonster = MonsterCollectionCC::sharedCollection()->getFirstMonsterInformationCC("A.M.2");
        for (int i = 0; i < problems; ++i) solve(i < atOnce ? 0 : 1);
        if (atOnce < problems) responder()->gameState->getProblemState(atOnce)->solved = false;
        responder()->onGameComplete();
        driver->wait(1);
    }
    static bool isCaught() { return UserManagerCC::getInstance()->isMonsterCaptured("A.M.2"); }

    VeskGameInfoCC quiz;
};

TEST_F(MonsterQuizResultTest, DarkGemsFirstThenTheJarWhichTheBackKeyKeeps)
{
    finishQuiz(10, 7);
    auto& gems = driver->see("#gems")->getChildren();
    ASSERT_EQ(gems.size(), 10u);
    EXPECT_EQ(gems[6]->getName(), "gem_on");
    EXPECT_EQ(gems[7]->getName(), "gem_off");
    driver->tap("#done");
    driver->wait(1);
    EXPECT_FALSE(isCaught());

    finishQuiz(10, 8);
    driver->see("你抓住小怪兽啦！");
    driver->pressBack();
    EXPECT_FALSE(app()->isInGame);
    EXPECT_TRUE(isCaught());
}

TEST_F(MonsterQuizResultTest, ManyGemsStayOnThePanel)
{
    finishQuiz(30, 3);
    EXPECT_NEAR(driver->see("#gems")->getBoundingBox().size.width, 950, 1);
}

TEST_F(MonsterQuizResultTest, AJarOverTheSceneLeavesNothingBehind)
{
    driver->see("#TitleScene3");
    driver->wait(1);
    int done = 0;
    MonsterJar::showOverScene("number", [&] { ++done; });
    driver->wait(3.8f);
    EXPECT_EQ(done, 0);
    driver->wait(0.4f);
    EXPECT_EQ(done, 1);
    EXPECT_FALSE(Director::getInstance()->getRunningScene()->getChildByName("jar"));
}
