#include "aipractice/ai_practice_manager.h"

#include "foundation/localization_manager.h"
#include "tests/users/children.h"

using enum AIOperationType;
using enum AIPracticeType;
using testing::ElementsAre;

class AIPractice : public Children
{
protected:
    static AIPracticeManager* manager() { return AIPracticeManager::getInstance(); }
    static AIPracticeManager::PlayInfo practise(AIPracticeType type, AIOperationType operation, int rings)
    {
        manager()->gameStart(type, operation);
        for (int i = 0; i < rings; ++i) manager()->onProblemSolve();
        manager()->gameComplete();
        return manager()->playInfo;
    }
    static std::vector<std::string> describe(const AIPracticeManager::Badges& badges)
    {
        std::vector<std::string> texts;
        for (auto* badge : badges) texts.push_back(badge->animationName + " " + std::to_string(badge->threshold));
        return texts;
    }
};

TEST_F(AIPractice, AFullGaugePaysItsStars)
{
    for (auto [before, rings, after, stars] : {std::tuple{9, 6, 0, 15}, {9, 5, 14, 0}, {14, 10, 9, 15}}) {
        manager()->setBasicGauge(division, before);
        EXPECT_EQ(practise(basic, division, rings).starsEarned, stars);
        restart();
        EXPECT_EQ(manager()->getBasicCurrentGauge(division), after);
    }
    EXPECT_EQ(child()->user.numStars, 30);
    EXPECT_EQ(manager()->getBasicRingNum(all), 21);
    EXPECT_THROW(manager()->getBasicCurrentGauge(all), std::invalid_argument);
}

TEST_F(AIPractice, TheFirstBasicGameOpensTheTimedOnes)
{
    manager()->setBasicPracticeLevel(multiplication, 6);
    EXPECT_TRUE(practise(basic, multiplication, 0).timedUnlocked);
    manager()->setBasicPracticeLevel(multiplication, 9);
    EXPECT_FALSE(practise(basic, multiplication, 0).timedUnlocked);
    EXPECT_EQ(manager()->getTimedPracticeLevel(multiplication), 5);
    EXPECT_TRUE(manager()->isUnlockAnimationEnabled(multiplication));
    addChild("Ann");
    EXPECT_FALSE(manager()->haveSession());
    EXPECT_EQ(manager()->getTimedUnlockAnimationCount(), 0);
}

TEST_F(AIPractice, RecordsBelongToLevelsAndAreUploaded)
{
    manager()->setTimedRecord(addSub, 1, 12);
    manager()->setTimedPracticeLevel(addSub, 2);
    upload();
    for (auto [rings, record, isBest] : {std::tuple{0, 0, false}, {10, 10, false}, {13, 13, true}, {13, 13, false}}) {
        EXPECT_EQ(practise(timed, addSub, rings).newBestRecord, isBest);
        EXPECT_EQ(manager()->getTimedRecordOfLevel(addSub, 2), record);
    }
    EXPECT_EQ(upload()[0]["practiceAIInfo"]["timeLimit"], json(R"({"currentLevel":2,"numRing":36,"numCompleted":4,
        "recordStatus":{"TL2":{"numSolved":13,"lastTimestamp":"2024-01-01 10:00:00"}}})"));
}

TEST_F(AIPractice, BadgesAreEarnedOnce)
{
    EXPECT_THAT(describe(practise(basic, multiplication, 4).newBadges), ElementsAre("basic2_finish 1"));
    EXPECT_THAT(practise(basic, multiplication, 0).newBadges, ElementsAre());
    auto earned = practise(timed, division, 6).newBadges;
    EXPECT_THAT(describe(earned), ElementsAre("timed3_finish 1", "timed3_special 5", "in_first_try 10"));

    manager()->badgeConfirmed(earned.at(0)->name);
    restart();
    EXPECT_FALSE(manager()->checkNewBadge(AIPracticeBadgeCategory::timedDivFinish));
    EXPECT_TRUE(manager()->checkNewBadge(AIPracticeBadgeCategory::timedDivSpecial));
    EXPECT_EQ(manager()->getDateBadgeActivatedLocal(earned[0]->name), "01.01.2024");
}

TEST_F(AIPractice, EveryBadgeHasItsTextSkeletonAndSkin)
{
    std::set<AIPracticeBadgeCategory> categories;
    for (auto* badge : manager()->getBadgeAll()) {
        categories.insert(badge->category);
        EXPECT_THAT(getAppText(badge->name), testing::HasSubstr("%d"));
        Json::Value skeleton = json(files->getString("Menu/aipractice/badge/" + badge->animationName + ".json"));
        EXPECT_THAT(writeJson(skeleton["skins"]), testing::HasSubstr('"' + std::to_string(badge->threshold) + '"'));
    }
    EXPECT_EQ(categories.size(), 10u);
}

TEST_F(AIPractice, TheSurveyComesOnceADayForEachKind)
{
    practise(basic, addSub, 1);
    EXPECT_TRUE(manager()->needToSurvey());
    manager()->surveyComplete();
    EXPECT_FALSE(manager()->needToSurvey());
    practise(timed, addSub, 1);
    EXPECT_TRUE(manager()->needToSurvey());
    practise(basic, addSub, 1);
    setTime(24);
    EXPECT_TRUE(manager()->needToSurvey());
}
