#include "parents/report/parents_user_detail_scene.h"

#include "app/game_manager_cc.h"
#include "engine/widgets/scroll_view.h"
#include "foundation/json_text.h"
#include "foundation/language_manager.h"
#include "practice/practice_manager.h"
#include "tables/monster_collection_cc.h"
#include "tables/practice_collection_cc.h"
#include "tests/parents/parents_area.h"
#include "users/history_manager.h"

using testing::Contains;
using testing::ElementsAre;

class Report : public ParentsArea
{
protected:
    Report() { child().dailyInfo.dailyLevel = 2; }

    void played(const std::string& name, int successes, int failures)
    {
        Json::Value& entry = history["gameHistoryV"].append(Json::objectValue);
        entry["gn"] = name;
        entry["sc"] = successes;
        entry["fc"] = failures;
        entry["dt"] = "2026-02-28 12:00:00";
    }
    MonsterInformationCC* meet(size_t index, bool captured, const std::string& date)
    {
        MonsterInformationCC* monster = UserManagerCC::monsterHistory(users->getCurrentUserInfo()).at(index).first;
        MonsterRawEntryCC& entry = child().monsterInfo[monster->monsterId];
        entry.monsterId = monster->monsterId;
        entry.isCaptured = captured;
        (captured ? entry.numSuccess : entry.numFail) = 1;
        entry.dateCaptured = entry.lastTimestamp = date + " 08:00:00";
        return monster;
    }
    void show()
    {
        HistoryManager::getInstance()->serverHistory = history;
        enter();
        app->handleSlideInScene(ParentsUserDetailScene::createScene(true));
        driver->wait(1);
    }
    bool isMarked(const std::string& what) { return findIn(driver->see("#row-" + what), "dot"); }

    Json::Value history;
};

TEST_F(Report, TellsTheServersCountsAndTheMonstersNewestFirst)
{
    history["gameCountLast1Days"] = 4;
    history["gameCountLast7Days"] = 19;
    auto* later = meet(0, true, "2026-03-01");
    auto* earlier = meet(1, true, "2026-02-20");
    meet(2, false, "2026-03-02");
    show();

    EXPECT_THAT(getTexts(driver->see("#count1")), Contains("4"));
    EXPECT_THAT(getTexts(driver->see("#count2")), Contains("19"));
    EXPECT_TRUE(sees("No games played yet"));
    int total = int(UserManagerCC::monsterHistory(users->getCurrentUserInfo()).size());
    EXPECT_TRUE(sees("2 of " + std::to_string(total) + " caught"));
    EXPECT_TRUE(sees("Level B · " + std::to_string(200 / total) + "% done"));
    EXPECT_LT(driver->getPointOf(getAppText(later->nameKey)).x, driver->getPointOf(getAppText(earlier->nameKey)).x);

    touch("#gameDetail");
    EXPECT_TRUE(findIn(driver->see("#games"), "noGames"));
}

TEST_F(Report, LeavesOutWhatItCantRead)
{
    for (const char* name : {"Counting", "Counting^", "NoSuchGame^1", "", " Counting ^ 3"}) played(name, 5, 4);
    history["gameHistoryV"].append(7);
    played("CountingMC^999", 2, 2);
    show();
    EXPECT_TRUE(sees("2d ago / Lv.3"));

    touch("#gameDetail");
    EXPECT_EQ(driver->see("#games")->getChildrenCount(), 2);
    EXPECT_THAT(getTexts(driver->see("#row-Counting")), ElementsAre("Fruit Counting", "3", "9", "5", "4", "2d ago"));
    EXPECT_FALSE(isMarked("Counting"));
    EXPECT_TRUE(isMarked("CountingMC"));
    touch("#go-CountingMC");
    EXPECT_FALSE(app->getIsInGame());
}

TEST_F(Report, AGameOfAnotherLanguageDoesntStart)
{
    VeskGameInfoCC* game = GameManagerCC::shared()->getGameInfo("Counting");
    auto languages = std::exchange(game->supportedLanguages, {8});
    played("Counting^1", 1, 0);
    show();
    touch("#gameDetail");
    touch("#go-Counting");
    EXPECT_FALSE(app->getIsInGame());
    game->supportedLanguages = languages;
}

TEST_F(Report, AQuizComesBackToTheMonsters)
{
    std::string caught = meet(0, true, "2026-03-01")->monsterId, missed = meet(1, false, "2026-03-01")->monsterId;
    std::string unmet = UserManagerCC::monsterHistory(users->getCurrentUserInfo()).at(2).first->monsterId;
    show();
    touch("#monsterDetail");
    EXPECT_TRUE(isMarked(missed));
    EXPECT_FALSE(isMarked(caught) || isMarked(unmet));
    touch("#go-" + unmet);
    EXPECT_FALSE(app->getIsInGame());

    touch("#go-" + missed);
    driver->wait(3);
    EXPECT_EQ(app->getCurrentGameMode(), GameModeEnum::parents);
    app->handleGameQuit();
    driver->see("#row-" + missed);
    driver->wait(1);
    driver->pressBack();
    driver->see("#monsterDetail");
    driver->pressBack();
    driver->see("#trash");
}

TEST_F(Report, AGamePlayedFromItIsCountedIn)
{
    played("Counting^1", 1, 0);
    show();
    touch("#gameDetail");
    touch("#go-Counting");
    driver->wait(3);
    accept("user/setHistory", R"({"gameCountLast1Days":8,"gameHistoryV":[{"gn":"Counting^1","sc":7,"fc":0}]})");
    app->handleGameQuit();
    driver->wait(2);
    EXPECT_THAT(getTexts(driver->see("#row-Counting")), Contains("7"));
    EXPECT_FALSE(sees("#close")) << "behind the history";
    touch("#closeHistory");
    driver->see("#close");
    EXPECT_THAT(getTexts(driver->see("#count1")), Contains("8"));
}

TEST_F(Report, AChallengeComesBackToIt)
{
    const PracticeUnit* unit = PracticeCollectionCC::collection()->getUnit(2, 1);
    show();
    getLayer<ParentsUserDetailScene>()->openChallengeGame(*unit);
    driver->wait(3);
    EXPECT_TRUE(app->getIsInGame() && sees(getAppText("PARENTS")));
    EXPECT_EQ(PracticeManager::getInstance()->getCurrentChallengeId(), unit->id);
    driver->pressBack();
    touch("OK");
    driver->see("#gameDetail");
}

TEST_F(Report, ALongHistoryIsBuiltAsItIsScrolled)
{
    for (int i = 0; i < 130; ++i) played("Counting^1", i, 0);
    show();
    touch("#gameDetail");
    auto* list = dynamic_cast<ScrollView*>(driver->see("#games"));
    EXPECT_EQ(list->getChildrenCount(), 100);
    list->scrollToPercent(50, 0.2f, false);
    driver->wait(0.5f);
    EXPECT_EQ(list->getChildrenCount(), 100);
    list->scrollToBottom(0.2f, false);
    driver->wait(0.5f);
    EXPECT_TRUE(sees("129"));
}

TEST_F(Report, TheChallengeCardBeginsAtLevelG)
{
    for (int level : {6, 7}) {
        child().dailyInfo.dailyLevel = level;
        show();
        getLayer<ParentsUserDetailScene>()->createChallengeProgressView();
        EXPECT_EQ(sees("Challenges"), level == 7);
    }
}

TEST(HistoryPopup, ALevelHasTheColourOfItsDifficulty)
{
    VeskGameInfoCC game;
    game.levelBands = {10, 5, 3};
    auto color = [&](int level) { return HistoryPopupView2::levelColor2(&game, level); };
    EXPECT_TRUE(color(1) == color(10) && color(11) == color(15));
    EXPECT_FALSE(color(10) == color(11) || color(15) == color(16));
}

class ReportOnAPhone : public ParentsArea
{
protected:
    ReportOnAPhone() : ParentsArea({.size = {2400, 1080}, .dpi = 420}) {}
};

TEST_F(ReportOnAPhone, NoTextCoversAnotherInAnyLanguage)
{
    Json::Value history;
    parseJson(R"({"gameCountLast1Days":128,"gameCountLast7Days":888,"gameHistoryV":[
        {"gn":"Counting^1","dt":"2026-02-01 12:00:00"},{"gn":"CountingMC^10","dt":"2026-02-01 12:00:00"}]})",
              history);
    child().dailyInfo.dailyLevel = 2;
    for (const std::string& language : LanguageManager::getInstance()->languageCodes) {
        app->changeLanguage(LanguageManager::getLanguageType(language));
        driver->wait(0.1f);
        HistoryManager::getInstance()->serverHistory = history;
        open([] { return ParentsUserDetailScene::createScene(true); });

        std::vector<Rect> taken;
        for (Label* label : Finger::findAll<Label>(getLayer<Node>())) {
            Vec2 corner = label->convertToWorldSpace({0, 10});
            Rect box(corner, Size(label->convertToWorldSpace(Vec2(label->getContentSize()) - Vec2(0, 10)) - corner));
            EXPECT_TRUE(std::ranges::none_of(taken, [&](const Rect& other) { return other.intersects(box); }))
                << language << ": " << label->getString();
            taken.push_back(box);
        }
    }
}
