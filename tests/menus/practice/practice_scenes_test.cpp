#include "foundation/language_manager.h"
#include "foundation/localization_manager.h"
#include "menus/earlier/practice_challenge_scene.h"
#include "menus/practice/practice_choice_scene.h"
#include "practice/practice_manager.h"
#include "tables/practice_collection_cc.h"
#include "tests/menus/running_app.h"

class PracticeScenesTest : public RunningApp
{
protected:
    PracticeScenesTest()
    {
        child().dailyInfo.dailyLevel = 5;
        practice()->setState(PracticeManager::None);
        app->setCurrentGameMode(GameModeEnum::practice);
    }
    static PracticeManager* practice() { return PracticeManager::getInstance(); }
    static void win(int game)
    {
        practice()->startGame(game);
        practice()->gameCompleted(0, 0);
    }
};

TEST_F(PracticeScenesTest, ATopicListsItsUnitsAndARowChoosesOne)
{
    const auto* collection = PracticeCollectionCC::collection();
    std::vector<std::string> topics = collection->getCategories(5);
    auto getFirstUnit = [&](size_t topic) { return collection->getCategory(5, topics.at(topic))->units.at(0).id; };
    open(PracticeChoiceScene::createScene);
    EXPECT_TRUE(sees(getAppText(getFirstUnit(0))));
    driver->tap("#" + topics[1]);
    EXPECT_FALSE(sees(getAppText(getFirstUnit(0))));
    driver->tap("#unit1");
    EXPECT_EQ(practice()->getCurrentChallengeId(), getFirstUnit(1));
}

TEST_F(PracticeScenesTest, LongTitlesStayInTheirRows)
{
    const auto* collection = PracticeCollectionCC::collection();
    for (const char* language : {"ko", "de", "fr", "en"}) {
        LanguageManager::getInstance()->changeLanguage(LanguageManager::getLanguageType(language));
        open(PracticeChoiceScene::createScene);
        const auto& units = collection->getCategory(5, collection->getCategories(5).at(0))->units;
        for (size_t i = 0; i < units.size(); ++i) {
            Rect title = driver->see("#unit" + std::to_string(i + 1))->getChildByName("title")->getBoundingBox();
            EXPECT_GT(title.minY(), 0) << getAppText(units[i].id);
        }
    }
}

TEST_F(PracticeScenesTest, TheChallengeComesAfterTheDaysThreeGames)
{
    open(PracticeChallengeScene::createScene);
    EXPECT_TRUE(sees(getAppText("[doctor_phrase] 1L")));
    EXPECT_FALSE(sees("#finished"));
    driver->see(getAppText("[doctor_phrase] 4"), 30);

    win(1);
    open(PracticeChallengeScene::createScene);
    EXPECT_TRUE(sees("#finished") && sees(getAppText("[doctor_phrase] 6L")));
    EXPECT_FALSE(sees("#challenge"));

    win(0);
    win(2);
    open(PracticeChallengeScene::createScene);
    EXPECT_FALSE(sees("#finished"));
    std::string unit = practice()->getCurrentUnit()->id;
    driver->see(getAppText(unit));
    driver->tap("#challenge");
    EXPECT_EQ(practice()->getCurrentChallengeId(), unit);
}

TEST_F(PracticeScenesTest, AGameWithoutAPictureForChallengesCanBeTakenToo)
{
    child().dailyInfo.dailyLevel = 6; // its first game is such a one
    open(PracticeChallengeScene::createScene);
    driver->tap("#game1");
    EXPECT_EQ(practice()->getState(), PracticeManager::Playing);
}

TEST_F(PracticeScenesTest, AQuizGivesTrophiesAndLeadsToTheNextUnit)
{
    for (auto [solved, trophies] : {std::pair{7, 1}, {8, 2}, {12, 2}, {13, 3}}) {
        if (solved == 12) child().dailyInfo.dailyLevel = 6; // begins anew; no quiz comes twice running
        practice()->loadChallengeInfo();
        std::string unit = practice()->getCurrentUnit()->id;
        win(0);
        practice()->setCurrentChallengeId(unit);
        practice()->startChallenge();
        practice()->gameCompleted(solved, 15);
        EXPECT_EQ(users->getPracticeUnitData(unit).numTrophy, trophies) << solved;
        EXPECT_NE(practice()->getCurrentUnit()->id, unit);
        EXPECT_FALSE(practice()->isGameCleared(0));
    }
}
