#include "rewards/monsters/collection.h"

#include "aipractice/ai_practice_manager.h"
#include "daily/daily_v2_manager.h"
#include "daily/shortcuts.h"
#include "engine/widgets/scroll_view.h"
#include "foundation/localization_manager.h"
#include "tests/rewards/monsters/monster_hunt.h"
#include "thinking/thinking_manager.h"
#include "tools/play/solver.h"

using Monster::Collection;

struct CollectionTest : MonsterHunt {
    void open(int tab, int back = Collection::MainMenu)
    {
        app()->replaceScene([=] { return Collection::createScene(tab, back); });
        driver->wait(2);
        driver->see("#Collection");
    }
    void tapAndWait(const std::string& what)
    {
        driver->tap(what);
        driver->wait(1);
    }
    // How many nodes of that name show in another one.
    int count(const std::string& within, const std::string& name) { return count(driver->see(within), name); }
    static int count(const Node* node, const std::string& name)
    {
        if (!node->isVisible()) return 0;
        int found = node->getName() == name;
        for (const auto& child : node->getChildren()) found += count(child, name);
        return found;
    }
};

TEST_F(CollectionTest, CardsDifferAndOnlyThoseMetOnTheDailyWayTurnOver)
{
    meet("B.M.1", true);
    meet("B.M.2", false);
    meet("B.M.4", true);
    meet("M.M.1", true);
    UserManagerCC::getInstance()->getCurrentUserInfo()->user.dailyInfo.dailyLevel = 2;
    open(Collection::kOwnLevel);
    driver->see("2 / 10");
    EXPECT_EQ(count("#B.M.1", "front_capture"), 1);
    EXPECT_EQ(count("#B.M.2", "missed"), 1);
    EXPECT_EQ(count("#B.M.3", "hidden"), 1);
    EXPECT_EQ(count("#cards", "shining"), 0) << "the newest is that of the mission";

    for (std::string card : {"#B.M.1", "#B.M.2", "#B.M.3"}) tapAndWait(card);
    EXPECT_EQ(count("#B.M.1", "back_capture"), 1);
    EXPECT_EQ(count("#B.M.2", "back_miss"), 1);
    EXPECT_EQ(count("#B.M.3", "hidden"), 1);
    tapAndWait("#B.M.1");
    EXPECT_EQ(count("#B.M.1", "front_capture"), 1);

    tapAndWait("#tab0");
    tapAndWait("#M.M.1");
    EXPECT_EQ(count("#M.M.1", "front_capture"), 1);
    EXPECT_EQ(count("#M.M.1", "shining"), 1);
}

TEST_F(CollectionTest, DraggingThePageTurnsNoCard)
{
    meet("B.M.5", true);
    open(2);
    Vec2 card = driver->getPointOf("#B.M.5");
    driver->drag(card, card + Vec2(0, 300));
    driver->wait(2);
    EXPECT_GT(driver->getPointOf("#B.M.5").y, card.y + 200);
    EXPECT_EQ(count("#B.M.5", "front_capture"), 1);
}

TEST_F(CollectionTest, EachCaptureIsATrophyUpToThreeAndTheLinkLeadsToTheUnit)
{
    for (auto [trophies, link] : {std::pair(1, "monster_card_retry_trophy"),
                                  {2, "monster_card_retry_trophy"},
                                  {3, "[daily]try again"},
                                  {3, "[daily]try again"}}) {
        meet("C.M.2", true);
        open(3);
        tapAndWait("#C.M.2");
        EXPECT_EQ(count("#C.M.2", "trophy"), trophies);
        driver->see(getAppText(link));
    }
    driver->tap("#retry");
    EXPECT_EQ(DailyV2Manager::getInstance()->currentUnit.monsterId, "C.M.2");
}

TEST_F(CollectionTest, TheLinkReplaysTheUnitAndComesBackToOneMoreTrophy)
{
    auto* plan = DailyV2Manager::getInstance();
    driver->startGame("Counting"); // makes a child
    driver->goHome();
    plan->setLevel(1);
    plan->prepareToMoveUnitMap(1, plan->getUnitV(1).at(1));
    Daily::endUnitUnplayed(true);
    open(1);
    tapAndWait("#A.M.1");
    EXPECT_EQ(count("#A.M.1", "trophy"), 1);
    tapAndWait("#retry");

    for (size_t stops = plan->getItemV(plan->currentUnit.unitId).size(); stops > 0; --stops) {
        driver->see("#hand");
        driver->wait(1);
        tapAndWait("#stop");
        driver->getSolver().solveAll();
        driver->see("#done", 20);
        driver->wait(1);
        tapAndWait("#done");
    }
    driver->see("#ok", 20);
    driver->wait(1);
    tapAndWait("#ok");
    driver->see("#Collection");
    driver->wait(1);
    tapAndWait("#A.M.1");
    EXPECT_EQ(count("#A.M.1", "trophy"), 2);
}

TEST_F(CollectionTest, BackLeadsToWhereTheChildCameFrom)
{
    auto* plan = DailyV2Manager::getInstance();
    driver->startGame("Counting"); // makes a child
    driver->goHome();
    plan->setLevel(1);
    plan->prepareToMoveUnitMap(1, plan->getUnitV(1).at(1));
    for (auto [back, sign] : {std::pair(Collection::MainMenu, "#brainPower"),
                              {Collection::LevelMap, "#A1"},
                              {Collection::UnitMap, "#tally"},
                              {Collection::AIPractice, "#basicTab"},
                              {Collection::BrainPower, "#category1"}}) {
        open(1, back);
        tapAndWait("#back");
        driver->see(sign);
        driver->wait(2);
    }
}

TEST_F(CollectionTest, ABarShowsTheSquareOfTheShare)
{
    for (int i = 1; i <= 10; ++i) meet("C.M." + std::to_string(i), true);
    for (int i = 1; i <= 5; ++i) meet("B.M." + std::to_string(i), true);
    open(3);
    driver->see(getAppText("[daily]Captured!"));
    EXPECT_NEAR(driver->see("#check-progress-bar-selected")->getBoundingBox().size.width, 175, 0.1);
    EXPECT_NEAR(driver->see("#check-progress-bar-new")->getBoundingBox().size.width, 43.75, 0.1);
    EXPECT_EQ(count("#Collection", "progress-bar-normal"), 0);
}

TEST_F(CollectionTest, OpeningANewAwardClearsItsMarksForGood)
{
    auto* practice = AIPracticeManager::getInstance();
    auto* thinking = ThinkingManager::getInstance();
    std::string badge = practice->getBadgeV(AIPracticeBadgeCategory::timedSpecial)[0]->name;
    std::string trophy = thinking->getTrophyAll()[1]->name;
    practice->badgeActivated(badge);
    thinking->trophyActivated(trophy);
    open(1);

    for (auto [tab, award] : {std::pair("#tab100", "#" + badge), {"#tab101", "#" + trophy}}) {
        EXPECT_EQ(count(tab, "gauge_new"), 1);
        tapAndWait(tab);
        EXPECT_EQ(count("#awards", "newMark"), 1);
        tapAndWait(award);
        driver->see("#date");
        award == "#" + badge ? driver->tap("#close") : driver->pressBack();
        driver->gone("#award");
        EXPECT_EQ(count("#awards", "newMark"), 0);
        EXPECT_EQ(count(tab, "gauge_new"), 0);
    }

    open(Collection::kBadgeTab);
    EXPECT_EQ(count("#Collection", "newMark") + count("#Collection", "gauge_new"), 0);
    EXPECT_TRUE(practice->isBadgeConfirmed(badge));
    EXPECT_TRUE(thinking->isTrophyConfirmed(trophy));
}

TEST_F(CollectionTest, ABadgeStillToEarnShowsHowFarItIs)
{
    auto* practice = AIPracticeManager::getInstance();
    const auto* badge = practice->getBadgeV(AIPracticeBadgeCategory::basicFinish)[0];
    practice->addBasicCompleted(AIOperationType::addSub);
    open(Collection::kBadgeTab);
    Vec2 cell = driver->getPointOf("#" + badge->name);
    driver->tap(cell);
    driver->tap(cell);
    driver->wait(1);
    driver->see("1/" + std::to_string(badge->threshold));
    EXPECT_EQ(count("#Collection", "award"), 1);
    EXPECT_EQ(count("#award", "date"), 0);
    EXPECT_FALSE(practice->isBadgeConfirmed(badge->name));
}

TEST_F(CollectionTest, TabsMayBeTappedFasterThanPagesSlide)
{
    open(Collection::kTrophyTab);
    for (std::string tab : {"#tab100", "#tab4", "#tab101", "#tab100", "#tab5", "#tab100"}) driver->tap(tab);
    driver->wait(1);
    EXPECT_EQ(count("#Collection", "awards"), 1);
    tapAndWait("#tab5");
    EXPECT_EQ(count("#Collection", "awards"), 0);
    driver->see("#E.M.1");
}

TEST_F(CollectionTest, TheBackKeyClosesThePopupFirst)
{
    open(Collection::kBadgeTab);
    tapAndWait("#" + AIPracticeManager::getInstance()->getBadgeV(AIPracticeBadgeCategory::inFirstTry)[0]->name);
    driver->pressBack();
    driver->wait(2);
    EXPECT_EQ(count("#Collection", "award"), 0);
    driver->pressBack();
    driver->gone("#Collection");
}
