#include "games/boards/matrix/matrix_problems.h"

#include <set>

#include "gamekit/problems/problem_sheet.h"
#include "gamekit/simple_util.h"
#include "games/boards/matrix/matrix_layout.h"
#include "tests/gamekit/played_game.h"

using namespace HalvoGameCommon::Matrix;
using testing::ElementsAre;

static std::vector<std::string> getPictures(const std::vector<Matrix_boardobj>& board)
{
    std::vector<std::string> pictures;
    for (const Matrix_boardobj& piece : board) pictures.push_back(piece.pictureName);
    return pictures;
}

TEST(MatrixBoard, NumbersAreWorkedOut)
{
    for (auto [word, number] : {std::pair{"Plus2", 32}, {"Minus10", 20}, {"Multiply2", 60}, {"4", 34}})
        EXPECT_EQ(workOut("30", word), number) << word;
}

TEST(MatrixBoard, PicturesAreNamedByBoardWordsAndLanguage)
{
    EXPECT_THAT(
        getPictures(drawBoard({1, 2, 0, ""}, {"Cake", true, false, false, {"Half", "Pink"}, {"One"}}, "zh-Hans")),
        ElementsAre("", "cn/Matrix_2_2_Choice_Half", "Matrix_2_2_Choice_Pink", "cn/Matrix_2_2_Choice_One",
                    "cn/Matrix_2_2_Cake_Answer_HalfOne", "cn/Matrix_2_2_Cake_Answer_PinkOne"));
    EXPECT_THAT(getPictures(drawBoard({2, 1, 0, ""}, {"Counting3", true, true, true, {"3"}, {"1", "2"}}, "ko")),
                ElementsAre("Matrix_3_3_PlusSymbol", "Matrix_2_2_Counting3_Choice_3", "Matrix_2_2_Counting3_Choice_1",
                            "Matrix_2_1_Counting3_Answer_4", "Matrix_2_2_Counting3_Choice_2",
                            "Matrix_2_1_Counting3_Answer_5"));
}

class MatrixSheetTest : public PlayedGame
{
protected:
    MatrixSheetTest()
    {
        start("Matrix", 1, 0);
        lists.load("games/matrix/");
    }

    // Whatever its rows can give
    static std::vector<Problem> getAllProblems()
    {
        std::vector<Problem> problems;
        for (int level = 1; level <= 10; ++level)
            for (const auto& row : HalvoGameCommon::readLevelRows(level))
                for (const std::string& group : SimpleUtil::splitWithTrim(row[4], ','))
                    problems.push_back({row[2][0] - '0', row[2][2] - '0', std::stoi(row[3]), group});
        return problems;
    }

    MatrixLists lists;
};

TEST_F(MatrixSheetTest, EveryBoardHasItsPictures)
{
    std::set<std::string> pictures;
    for (const Problem& problem : getAllProblems()) {
        const Matrix_group& group = lists.getGroup(problem.group);
        ASSERT_EQ(group.name, problem.group);
        for (int run = 0; run < 100; ++run) {
            auto board = drawBoard(problem, group, "zh-Hans");
            ASSERT_EQ(std::ranges::count(board, MatrixPieceKind::Blank, &Matrix_boardobj::kind), problem.countBlanks());
            for (const std::string& picture : getPictures(board)) pictures.insert(picture);
        }
    }
    pictures.erase("");
    for (const std::string& picture : pictures)
        EXPECT_TRUE(Files::getInstance()->exists("games/matrix/" + picture + ".png")) << picture;
}

TEST_F(MatrixSheetTest, TheLoosePiecesLieBesideTheBoardAndApart)
{
    for (const Problem& problem : getAllProblems())
        for (bool leftHanded : {false, true}) {
            SCOPED_TRACE(problem.getBoardName() + ", given " + std::to_string(problem.given));
            const Matrix_board& sizes = lists.getBoard(problem.getBoardName());
            auto* picture = Sprite::create("games/matrix/Matrix_" + std::to_string(problem.rows) + "_" +
                                           std::to_string(problem.columns) + "_Gameboard.png");
            Layout layout = layOut(problem, sizes, picture->getContentSize(), leftHanded);
            std::vector<Rect> taken{layout.board};
            for (Vec2 middle : layout.options) {
                Rect box{middle - Vec2(sizes.piece) / 2, sizes.piece};
                EXPECT_EQ(middle.x < layout.board.minX(), leftHanded);
                EXPECT_TRUE(box.minX() >= 0 && box.maxX() <= 2048 && box.minY() >= 0 && box.maxY() <= 1440);
                for (const Rect& other : taken) EXPECT_FALSE(box.intersects(other));
                taken.push_back(box);
            }
        }
}

TEST_F(MatrixSheetTest, NoGroupComesTwiceAndNoBoardThatCannotBePlayed)
{
    replace("games/matrix/levels.tsv",
            "1\t\t2x2\t1\tToys, hats\n1\t\t2x2\t4\tShapes\n1\t\t3x3\t1\tSizes\n1\t\tx\n1\t\t2x2\t1\tToys\n");
    for (int run = 0; run < 5; ++run) {
        auto problems = drawProblems(1, lists);
        ASSERT_EQ(problems.size(), 2u);
        EXPECT_EQ(lists.getGroup(problems[0].group).name, "Hats");
    }
    replace("games/matrix/matrix_grouplist.json", "[1]");
    lists.load("games/matrix/");
    EXPECT_TRUE(drawProblems(1, lists).empty());
}
