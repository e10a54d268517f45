#include "games/patterns/number_puzzle/deck_base.h"
#include "games/patterns/number_puzzle/game_board.h"
#include "games/patterns/number_puzzle/number_puzzle_info.h"
#include "tests/gamekit/game_on_sheet.h"

using namespace HalvoGameCommon;
using namespace HalvoGameCommon::woodenpuzzles;
using testing::ElementsAre;

class NumberPuzzleTest : public GameOnSheet<OrderedPuzzleScene>
{
protected:
    // With the pieces 1 to 5
    static std::string board(int level, const std::string& kind, const std::string& problem = "")
    {
        std::string rows = "b\t" + std::to_string(level) + "\t\t\t__GAME_ID__\t\t" + kind +
                           "\tnumber_1_to_10\tboard_10.png\t" + problem + "\n";
        for (int i = 1; i <= 5; ++i)
            rows += "p\t\t\t\t\t\t" + std::to_string(i) + "\t" + std::to_string(330 * i - 100) + "\t1100\t" +
                    std::to_string(i) + "_face.png\t-\t-\t-\n";
        return rows;
    }
    WoodPiece* piece(size_t index) { return game->getTray()->getPieces().at(index); }
    WoodSlot* slot(const std::string& motif) { return game->getBoard()->getSlot(motif); }
    std::vector<std::string> tray()
    {
        std::vector<std::string> motifs;
        for (WoodPiece* one : game->getTray()->getPieces()) motifs.push_back(one->getMotif());
        return motifs;
    }
};

TEST_F(NumberPuzzleTest, APieceFitsItsOwnHollowOnlyAndTheTrayClosesUp)
{
    start("NumberPuzzle", board(1, "ProblemPuzzle", "5,1,9,2,3"));
    driver->wait(1);
    EXPECT_THAT(tray(), ElementsAre("5", "1", "2"));
    EXPECT_TRUE(slot("4")->isFilled());
    Vec2 top = at(piece(0)), second = at(piece(1));
    driver->drag(second, at(slot("3")));
    driver->wait(0.5);
    interruptDrag(top, {900, 300});
    EXPECT_LT(at(piece(0)).distance(top), 1);
    EXPECT_LT(at(piece(1)).distance(second), 1);
    EXPECT_FALSE(slot("3")->isFilled());

    driver->drag(top, at(slot("5")));
    EXPECT_TRUE(slot("5")->isFilled());
    driver->press(second);
    driver->moveTo({900, 300});
    driver->wait(2);
    EXPECT_THAT(tray(), ElementsAre("1", "2", "3"));
    EXPECT_LT(at(piece(0)).distance({900, 300}), 1) << "the new piece doesn't pull this one from the finger";
    driver->release();
    driver->wait(0.5);
    EXPECT_LT(at(piece(0)).distance(top), 1);
    EXPECT_EQ(misses(), 0);
}

TEST_F(NumberPuzzleTest, TheFirstVersionCountsAtOnce)
{
    replace("games/numberpuzzle/settings.tsv", "assetPrefix\tgames/numberpuzzle/\n");
    start("NumberPuzzle", board(1, "NoPuzzle") + board(1, "RandomCountPuzzle", "1"));
    driver->wait(1);
    driver->press(at(piece(0)));
    driver->moveTo(at(slot(piece(0)->getMotif())));
    EXPECT_EQ(state().getTotalProblem(), 1);
    EXPECT_TRUE(state().problemStates[0]->solved);
}

TEST_F(NumberPuzzleTest, TheSheetIsListedAndChecked)
{
    AlphabetPuzzleInfo info;
    driver->startGame("NumberPuzzle", 1);
    EXPECT_EQ(info.checkDataSheet(), "");
    replace("games/numberpuzzle/levels.tsv",
            "# not counted\np\t1\n\t\t\t x\n" + board(10, "OrderedPuzzle") + board(2, "OrderedPuzzle "));
    EXPECT_THAT(info.enumerateLevelIDs(), ElementsAre("2", "10"));
    EXPECT_EQ(info.checkDataSheet(), "#Motif(0) row:9, OrderedPuzzle \nBlank error");
}
