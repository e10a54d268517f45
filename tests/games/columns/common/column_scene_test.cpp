#include "games/columns/common/column_scene.h"

#include "gamekit/simple_jot_plane.h"
#include "tests/gamekit/game_on_sheet.h"

using namespace HalvoGameCommon::StackedOperation;
using testing::UnorderedElementsAre;

struct ColumnGameTest : GameOnSheet<ColumnScene> {
    void fillIn(const std::string& digits)
    {
        for (int i = 0; i < 100 && !game->getAskedBox(); ++i) driver->wait(0.1f);
        driver->tap(Finger::getMiddle(game->getAskedBox()));
        driver->wait(0.3f);
        answer(digits);
        driver->wait(1);
    }
    std::vector<std::string> readBoxes()
    {
        std::vector<std::string> texts;
        for (auto* box : Finger::findAll<StackedAnswerObject>(game)) texts.push_back(box->getBox()->getShownDigits());
        return texts;
    }
};

TEST_F(ColumnGameTest, PartialSumsGrowToTheirPlaceValue)
{
    start("StackedAddition1", "1\t1\t145\t207\t\tTRUE\n");
    fillIn("11");
    EXPECT_THAT(readBoxes(), testing::Each("")) << "a wrong entry goes";
    for (const char* typed : {"129", "4", "3"}) fillIn(typed);
    EXPECT_THAT(readBoxes(), UnorderedElementsAre("12", "40", "300", ""));
}

TEST_F(ColumnGameTest, ACarryMayGoWhereTheFirstNumberHasNoDigit)
{
    start("StackedAddition2", "1\t1\t5\t998\t\tTRUE\tTRUE\n");
    for (const char* typed : {"13", "10", "10"}) fillIn(typed);
    EXPECT_THAT(readBoxes(), UnorderedElementsAre("3", "0", "10"));
}

TEST_F(ColumnGameTest, ATapBetweenTheDigitsLeavesNoDot)
{
    start("StackedAddition1", "1\t1\t66\t51\n");
    for (int i = 0; i < 100 && !game->getAskedBox(); ++i) driver->wait(0.1f);
    auto* scribbles = Finger::findAll<HalvoGameCommon::SimpleJotPlane>(game).at(0);
    Vec2 digits = Finger::getMiddle(game->getSheet());
    driver->tap(digits);
    EXPECT_FALSE(scribbles->_drawn);
    driver->drag(digits, digits + Vec2(0, 100));
    EXPECT_TRUE(scribbles->_drawn);
}

TEST_F(ColumnGameTest, WithTheSignOnTheRightThePadOpensOnTheLeft)
{
    replace("ways.tsv", "signrightfunction\toff\nsignrightfunction\tOn\n");
    replace("games/stackedsubtraction2/settings.tsv",
            "imagePath\tgames/stackedoperation/\nsoundPath\tgames/stackedoperation/sound/\nsignRight\tways.tsv\n");
    start("StackedSubtraction2", "1\t1\t352\t127\n");
    for (int i = 0; i < 50 && !game->isTyping(); ++i) {
        driver->wait(0.5f);
        driver->getSolver().step();
    }
    ASSERT_TRUE(game->isTyping());
    EXPECT_LT(driver->getPointOf("#confirm").x, Finger::getMiddle(game->getAskedBox()).x);
    driver->getSolver().solveAll();
}
