#include "rewards/aipractice/ai_practice_quiz_complete_scene.h"

#include "rewards/aipractice/ai_practice_quiz_reward.h"
#include "rewards/aipractice/reward_items.h"
#include "tests/rewards/running_game.h"
#include "tools/play/finger.h"

using enum AIPracticeType;
using enum AIPracticeBadgeCategory;

// Over a game that stands for the practice
class AIResultTest : public RunningGame
{
protected:
    void finish(AIPracticeType type, int gauge, int rings, const AIPracticeManager::Badges& badges = {},
                bool key = false)
    {
        start();
        app()->setCurrentGameMode(GameModeEnum::aiPractice);
        practice->gameStart(type, AIOperationType::addSub);
        auto& session = practice->playInfo;
        session.startGauge = gauge;
        session.ringCount = rings;
        session.newBadges = badges;
        session.timedUnlocked = key;
        app()->gameRootScene->addChild(AIPracticeQuizCompleteScene::create());
    }
    void confirm()
    {
        driver->see("#confirm");
        driver->wait(1);
        driver->tap("#confirm");
        driver->wait(0.5f);
    }
    static Node* find(const std::string& name)
    {
        return Finger::findNamed(Director::getInstance()->getRunningScene(), name);
    }
    const AIPracticeManager::BadgeInfo* getBadge(AIPracticeBadgeCategory category)
    {
        return practice->getBadgeV(category).front();
    }

    AIPracticeManager* practice = AIPracticeManager::getInstance();
};

TEST_F(AIResultTest, WithNothingToGiveTheSurveyComesOnceADay)
{
    finish(basic, 10, 4);
    driver->pressBack();
    EXPECT_TRUE(app()->isInGame) << "too early";
    driver->see("#14/15");
    confirm();
    EXPECT_FALSE(find("box"));
    driver->wait(0.5f);
    driver->tap("#hard");
    driver->tap("#easy");
    driver->wait(1);
    EXPECT_FALSE(app()->isInGame);

    finish(basic, 0, 0);
    confirm();
    EXPECT_FALSE(app()->isInGame);

    finish(timed, 0, 0);
    confirm();
    driver->see("#AIPracticeQuizSurveyScene");
}

TEST_F(AIResultTest, TheBoxWaitsForTheButtonAndASecondLapLiesOverTheFirst)
{
    finish(basic, 14, 12);
    driver->tap("#box");
    driver->see("#26/15");
    EXPECT_EQ(driver->see("#gaugeBg")->getChildrenCount(), 26);
    driver->wait(1);
    EXPECT_FALSE(find("rewards"));

    practice->surveyComplete();
    driver->tap("#box");
    driver->wait(4);
    driver->tap(Vec2(100, 100));
    driver->wait(1);
    EXPECT_FALSE(app()->isInGame) << "stars alone need no review";
}

TEST_F(AIResultTest, KeyAndBadgesWithoutTheBoxComeOnceAndInOrder)
{
    const auto *first = getBadge(basicFinish), *second = getBadge(inFirstTry);
    finish(basic, 0, 3, {second, getBadge(timedFinish), first}, true);
    const auto& row = driver->see("#special")->getChildren();
    ASSERT_EQ(row.size(), 3u);
    EXPECT_GT(row[1]->getPosition().x - row[2]->getPosition().x, 80) << "one prize hides the other";
    confirm();
    driver->pressBack();
    driver->wait(2);
    EXPECT_EQ(Finger::findAll<AIPracticeQuizReward>(app()->gameRootScene).size(), 1u);
    for (const auto* badge : {first, second}) {
        EXPECT_TRUE(find(badge->name));
        driver->tap("#confirmItem");
        driver->pressBack(); // while the next one comes in
        driver->wait(1.5f);
    }
    driver->see("你得到了钥匙！限时练习打开了。");
    driver->tap("#confirmItem");
    driver->see("#AIPracticeQuizSurveyScene");
}

TEST_F(AIResultTest, WhoSolvedNothingGetsTheBadgeAndNoStars)
{
    const auto* badge = getBadge(timedFinish);
    finish(timed, 0, 0, {badge});
    confirm();
    driver->wait(4);
    EXPECT_TRUE(find(badge->name));
    driver->tap(Vec2(100, 100));
    EXPECT_EQ(driver->see("#review")->getChildrenCount(), 1);
}

TEST_F(AIResultTest, ManyRingsTakeTwoSeconds)
{
    finish(timed, 0, 60);
    driver->wait(4.5f);
    EXPECT_TRUE(find("confirm"));
}

TEST_F(AIResultTest, TenBadgesFitTheReview)
{
    driver->goHome();
    Node* row = rewardItems::createReview(15, AIPracticeManager::Badges(10, getBadge(timedSpecial)), true);
    ASSERT_EQ(row->getChildrenCount(), 12);
    float width = row->getChildren().back()->getBoundingBox().maxX() - row->getChildren()[0]->getBoundingBox().minX();
    EXPECT_NEAR(width * row->getScale(), 2048 - 240, 1);
}
