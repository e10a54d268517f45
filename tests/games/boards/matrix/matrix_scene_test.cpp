#include "games/boards/matrix/matrix_scene.h"

#include "games/boards/matrix/matrix_object.h"
#include "tests/gamekit/played_game.h"

using namespace HalvoGameCommon::Matrix;

// Two by two, with two cells to fill
class MatrixTest : public PlayedGame
{
protected:
    MatrixTest()
    {
        start("Matrix", 3, 2);
        scene = all<MatrixScene>().at(0);
        for (MatrixObject* cell : scene->getBoardPieces())
            if (cell->isEmpty()) blanks.push_back(cell);
        option = scene->getOptions()[scene->getOptions()[0]->fits(blanks[0]) ? 0 : 1];
    }
    static bool isRevealed(MatrixObject* cell) { return Finger::findNamed(cell, "face"); }

    MatrixScene* scene;
    std::vector<MatrixObject*> blanks;
    MatrixObject* option; // for the first of them
};

TEST_F(MatrixTest, APieceSnapsInWhileHeldAndStays)
{
    driver->press(at(option));
    driver->moveTo(at(blanks[0]) + Vec2(150, -150));
    driver->moveTo({1900, 100});
    driver->release();
    driver->wait(0.5f);
    driver->drag(at(option), {1900, 100});
    EXPECT_EQ(at(option), at(blanks[0]));
    EXPECT_EQ(misses(), 0);
}

TEST_F(MatrixTest, AWrongCellIsAMissButACancelledTouchIsNot)
{
    Vec2 home = at(option);
    interruptDrag(home, at(blanks[1]));
    EXPECT_EQ(at(option), home);
    EXPECT_EQ(misses(), 0);

    driver->press(home);
    driver->moveTo(at(blanks[1]));
    driver->release();
    driver->wait(0.5f);
    EXPECT_EQ(at(option), home);
    EXPECT_EQ(misses(), 1);
}

TEST_F(MatrixTest, AHintRevealsTheFirstEmptyCell)
{
    scene->showHint();
    EXPECT_TRUE(isRevealed(blanks[0]));
    EXPECT_FALSE(isRevealed(blanks[1]));
    scene->hideHint();
    EXPECT_FALSE(isRevealed(blanks[0]));
    driver->drag(at(option), at(blanks[0]));
    scene->showHint();
    EXPECT_TRUE(isRevealed(blanks[1]));
}
