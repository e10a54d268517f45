/*
 * Checks what the catalogue offers: which games a group lists in a language, how the table sets
 * their levels, and which pictures, prompts and money they carry. A test first packs a table and
 * adds the games it needs, then calls open with a language, and only then asks games for its
 * infos. Rows of the table are parted by tabs: the name, the level bands with commas between them,
 * a third column and a mark such as "new".
 */
#include "app/game_manager_cc.h"

#include <gmock/gmock.h>

#include "tests/app/all_games.h"

using namespace HalvoGameCommon;
using testing::AllOf;
using testing::Contains;
using testing::ElementsAre;
using testing::IsSupersetOf;
using testing::Not;

class CatalogueTest : public GameCatalogue
{
protected:
    CatalogueTest() { forgetGames(); }

    static std::vector<std::string> names(const std::vector<VeskGameInfoCC*>& infos)
    {
        std::vector<std::string> list;
        for (auto* info : infos) list.push_back(info->gameName);
        return list;
    }
};

TEST_F(CatalogueTest, ListsWhatTheChildCanPlay)
{
    packGames("");
    addAllGames();
    open(english);
    // Two names lead to one info, and the case of letters matters: "tracing" finds nothing.
    EXPECT_EQ(games->getGameInfo("number_tracing"), games->getGameInfo("Tracing"));
    EXPECT_FALSE(games->getGameInfo("tracing"));
    EXPECT_TRUE(games->getGameInfo("StackedSubtraction1")) << "hidden, but there for the daily plan";
    EXPECT_THAT(names(games->getGameInfoInGroup(GameChoiceGroupEnum::advancedOperation)),
                Not(Contains("StackedSubtraction1")));

    auto thinking = names(games->getAllThinkingGameInfo());
    EXPECT_TRUE(std::ranges::is_sorted(thinking));
    EXPECT_THAT(thinking, IsSupersetOf({"Sudoku", "Tangram"}));
    EXPECT_THAT(thinking, Not(Contains("Counting")));
    EXPECT_THAT(names(games->getThinkingGameInfoInGroup(GameThinkingGroupEnum::logic)),
                AllOf(Contains("Sudoku"), Not(Contains("Tangram"))));

    auto time = names(games->getGameInfoInGroup(GameChoiceGroupEnum::time));
    // std::erase returns how many it removed, so this checks that English has the game once and
    // also leaves the list that French must match, order included.
    EXPECT_EQ(std::erase(time, "MoneyGame"), 1) << "which French children don't get";
    open(french);
    EXPECT_EQ(names(games->getGameInfoInGroup(GameChoiceGroupEnum::time)), time);
}

TEST_F(CatalogueTest, ListsNoGameThatIsntThere)
{
    packGames("FishTank\t5,5\t\tnew\nTracing\t5\t\t\n");
    addAppGame("FishTank");
    KitGame<HalvoGameScene>("LightItUp");
    *kitGames = HalvoGameInfoManager();
    open(english);
    EXPECT_THAT(names(games->getGameInfoInGroup(GameChoiceGroupEnum::basicOperation)),
                ElementsAre("NumberLine", "FishTank"));
    EXPECT_THAT(games->getGameInfoInGroup(GameChoiceGroupEnum::counting), testing::IsEmpty());

    // A row in the table is enough for an info but not for a game: with no scene added, canPlay is
    // false and createGameScene gives null, just as for an unknown name.
    VeskGameInfoCC* tracing = games->getGameInfo("Tracing");
    ASSERT_TRUE(tracing);
    EXPECT_FALSE(tracing->canPlay());
    EXPECT_FALSE(tracing->variantInfo);
    EXPECT_FALSE(games->createGameScene("Tracing"));
    EXPECT_FALSE(games->createGameScene("no game"));
}

TEST_F(CatalogueTest, ReadsLevelsFromItsTable)
{
    packGames(
        "Tracing\t5, 5,5\t\tnew\n#Counting\t1\t\t\nTracing\t3,3\t\tupdated\nCuckoo\t9\t\tNew\nMonsterQuiz\t7\t\t\n");
    // The later Tracing row replaces the bands, 3 + 3 = 6 instead of 15, while its mark joins the
    // earlier one. A row that begins with # is skipped, "New" with a capital is no mark, and
    // MonsterQuiz keeps its single level despite the 7.
    open(english);
    VeskGameInfoCC* tracing = games->getGameInfo("Tracing");
    EXPECT_THAT(tracing->levelBands, ElementsAre(3, 3));
    EXPECT_EQ(tracing->totalLevels, 6);
    EXPECT_TRUE(tracing->isNew && tracing->isUpdated);
    EXPECT_FALSE(games->getGameInfo("Cuckoo")->isNew);
    EXPECT_EQ(games->getGameInfo("MonsterQuiz")->totalLevels, 1);
    EXPECT_EQ(games->getGameInfo("Counting")->totalLevels, 0);
}

TEST_F(CatalogueTest, PicturesAndPrompts)
{
    packGames("");
    open(english);
    EXPECT_EQ(games->getGameInfo("Tracing")->missionThumbnail, "thumbnail/mission_thumbnail_Tracing.png");
    EXPECT_EQ(games->getGameInfo("MonsterQuiz")->missionThumbnail, "thumbnail/mission_thumbnail_MonsterQuiz.png");
    EXPECT_EQ(games->getGameInfo("UnderWater")->thinkingThumbnail, "thumbnail/thinking_thumbnail_underwater.png");
    // File names needn't follow the game's name: NumberLineUp has its pictures and prompt under
    // that of the number maker.
    VeskGameInfoCC* maker = games->getGameInfo("NumberLineUp");
    EXPECT_EQ(maker->freeChoiceThumbnail, "thumbnail/freechoice_image_thumbnail_NumberMaker.png");
    EXPECT_EQ(maker->missionThumbnail, "thumbnail/mission_thumbnail_NumberMaker.png");
    EXPECT_EQ(maker->challengeThumbnail, "");
    EXPECT_EQ(maker->promptSound, "game_prompt/prompt_number_maker.mp3");
    EXPECT_EQ(games->getGameInfo("MonsterQuiz")->promptSound, "");
}

TEST_F(CatalogueTest, MoneyIsThatOfTheLanguage)
{
    packGames("MoneyGameKR\t3,3\t\t\nMoneyGameUS\t4\t\t\n");
    addAllGames();
    open(korean);
    // From here on korean is this info and hides the language of the same name, so the language
    // has to be opened before.
    VeskGameInfoCC* korean = games->getGameInfo("MoneyGame");
    auto currency = [](VeskGameInfoCC* game) {
        // The factory hands over a bare pointer that the caller must delete. The cast below is
        // unchecked and relies on the added games having StandInBank.
        std::unique_ptr<ProblemBank> bank(game->problemBankFactory());
        return static_cast<StandInBank*>(bank.get())->currency;
    };
    EXPECT_EQ(korean->freeChoiceThumbnail, "thumbnail/freechoice_image_thumbnail_KoreanMoney.png");
    EXPECT_EQ(korean->totalLevels, 6);
    EXPECT_EQ(currency(korean), 2);

    open(english);
    EXPECT_EQ(games->getGameInfo("MoneyGame")->totalLevels, 4);
    EXPECT_EQ(currency(games->getGameInfo("MoneyGame")), 1);
    EXPECT_EQ(korean->totalLevels, 6) << "what was handed out before must stay";
    // The table has no row for Chinese money, hence no levels.
    open(chinese);
    EXPECT_EQ(games->getGameInfo("MoneyGame")->totalLevels, 0);
}
