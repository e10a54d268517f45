#include "games/number/hundred_puzzle/board_cutter.h"
#include "games/number/hundred_puzzle/zivevuz_avidir_scene.h"
#include "tests/games/number/common/game_test.h"

using namespace ZivevuzAvidir;

TEST(BoardCutter, CutsEachLevelIntoPiecesThatShareNoCell)
{
    struct Case {
        int level;
        size_t fewest, most, largest;
    };
    for (Case c : {Case{1, 8, 8, 6},
                   {2, 4, 8, 9},
                   {3, 10, 10, 10},
                   {4, 10, 10, 10},
                   {5, 17, 17, 5},
                   {6, 20, 20, 1},
                   {7, 5, 8, 5},
                   {8, 17, 17, 4},
                   {9, 8, 8, 6},
                   {10, 50, 50, 1},
                   {11, 50, 50, 1},
                   {12, 36, 45, 2},
                   {13, 100, 100, 1},
                   {14, 0, 0, 0}})
        for (unsigned seed = 0; seed < 20; ++seed) {
            SCOPED_TRACE(c.level);
            seedRandom(seed);
            auto pieces = cutBoard(c.level);
            EXPECT_GE(pieces.size(), c.fewest);
            EXPECT_LE(pieces.size(), c.most);
            std::set<int> numbers;
            for (const Shape& piece : pieces) {
                EXPECT_LE(piece.size(), c.largest);
                for (Cell cell : piece) {
                    EXPECT_TRUE(std::min(cell.column, cell.row) >= 0 && std::max(cell.column, cell.row) < kSide);
                    EXPECT_TRUE(numbers.insert(getNumber(cell)).second);
                }
            }
        }
    EXPECT_EQ(getNumber(cutBoard(6)[1][0]), 10);
    EXPECT_EQ(getNumber(cutBoard(10)[0][0]), 2);
    EXPECT_EQ(getNumber(cutBoard(11)[0][0]), 1);
}

class HundredPuzzle : public GameTest<ZivevuzAvidirScene>
{
protected:
    // Where its middle is when it lies that far to the right of its place.
    Vec2 getBesideTarget(const BoardPiece* piece, float distance)
    {
        Vec2 corner = scene->getCellCorner(getAnchorCell(piece->getShape()));
        return piece->getParent()->convertToWorldSpace(corner + Vec2(piece->getContentSize()) / 2 + Vec2(distance, 0));
    }
};

TEST_F(HundredPuzzle, APieceClicksInNearItsPlaceAndElsewhereStaysOrGoesHome)
{
    start("ZivevuzAvidir", 6);
    BoardPiece* piece = scene->getLoosePieces().back();
    drag(piece, Vec2(5, 700));
    EXPECT_LT(piece->getPosition().distance(piece->getHome().origin), 1);

    driver->press(Finger::getMiddle(piece));
    driver->moveTo(getBesideTarget(piece, 90));
    driver->release();
    driver->wait(1);
    EXPECT_FALSE(piece->isPlaced());
    EXPECT_LT(Finger::getMiddle(piece).distance(getBesideTarget(piece, 90)), 2);

    drag(piece, getBesideTarget(piece, 70));
    EXPECT_TRUE(piece->isPlaced());

    piece = scene->getLoosePieces().back();
    driver->press(Finger::getMiddle(piece));
    driver->moveTo(getBesideTarget(piece, 15));
    driver->wait(0.1f);
    EXPECT_TRUE(piece->isPlaced());
    EXPECT_EQ(getMisses(), 0);
}

TEST_F(HundredPuzzle, RowsBeginWholeOnTheScreenForBothHands)
{
    for (bool leftHanded : {false, true}) {
        options.leftHanded = leftHanded;
        start("ZivevuzAvidir", 3);
        Rect room({}, GameController::getInstance()->playAreaSize);
        for (BoardPiece* piece : scene->getLoosePieces())
            EXPECT_TRUE(room.contains(piece->convertToWorldSpace({})) &&
                        room.contains(piece->convertToWorldSpace(piece->getContentSize())));
        EXPECT_EQ(scene->getCellCorner({}).x > 1000, leftHanded);
    }
}

// On a tablet they are smaller where they wouldn't fit.
TEST_F(HundredPuzzle, AllPiecesLieBesideTheBoardAndNoneHidesAnother)
{
    for (bool isPhone : {true, false}) {
        options.size = isPhone ? Size(2400, 1080) : Size(2048, 1536);
        options.dpi = isPhone ? 420 : 264;
        for (int level : {3, 4, 5, 8, 12, 13}) {
            SCOPED_TRACE(level);
            options.leftHanded = level % 2;
            start("ZivevuzAvidir", level);
            Rect room({}, GameController::getInstance()->playAreaSize);
            Vec2 corner = scene->getCellCorner({});
            std::vector<Rect> boxes = {{corner.x, 0, 10 * BoardPiece::kCell, 1800}};
            for (BoardPiece* piece : scene->getLoosePieces()) {
                EXPECT_TRUE(room.contains(piece->convertToWorldSpace({})) &&
                            room.contains(piece->convertToWorldSpace(piece->getContentSize())));
                Rect box = piece->getHome();
                EXPECT_TRUE(std::ranges::none_of(boxes, [&](const Rect& other) { return other.intersects(box); }));
                boxes.push_back(box);
            }
            float scale = scene->getLoosePieces()[0]->getScale();
            EXPECT_GT(scale, isPhone ? 0.99f : 0.59f);
        }
    }
}

TEST_F(HundredPuzzle, OnAPhoneATileMayLieThreeMillimetersBesideItsCell)
{
    options.size = {1280, 720};
    options.dpi = 320;
    start("ZivevuzAvidir", 13);
    BoardPiece* piece = scene->getLoosePieces().back();
    size_t count = scene->getLoosePieces().size();
    Vec2 middle = scene->getCellCorner(piece->getShape()[0]) + Vec2(BoardPiece::kCell, BoardPiece::kCell) / 2;
    drag(piece, piece->getParent()->convertToWorldSpace(middle) + Vec2(78, 0));
    EXPECT_EQ(scene->getLoosePieces().size(), count - 1);
}

TEST_F(HundredPuzzle, ASmallPieceGrowsAroundTheFingerAndShrinksAtHome)
{
    start("ZivevuzAvidir", 4);
    BoardPiece* piece = scene->getLoosePieces().back();
    float scale = piece->getScale();
    ASSERT_LT(scale, 1);
    Vec2 grip(20, 100), finger = piece->convertToWorldSpace(grip);
    driver->press(finger);
    driver->wait(0.1f);
    EXPECT_EQ(piece->getScale(), 1);
    EXPECT_LT(piece->convertToWorldSpace(grip).distance(finger), 1);
    driver->moveTo({5, 700});
    driver->release();
    driver->wait(1);
    EXPECT_FLOAT_EQ(piece->getScale(), scale);
}
