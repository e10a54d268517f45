#include "games/number/multiplication_table/multiplication_table_scene.h"
#include "tests/games/number/common/game_test.h"

using namespace MultiplicationTable;
using NumberGames::makeRectangle;

TEST(TimesTable, DealsEachCellOnceAtMost)
{
    const std::vector<std::vector<size_t>> quotas = {{3, 4, 4},
                                                     {3, 4, 4},
                                                     {6, 8, 8},
                                                     {6, 8, 8},
                                                     {11, 11, 11, 11, 11},
                                                     {11, 11, 11, 11, 11},
                                                     {11, 11, 11, 11, 11},
                                                     {11, 11, 11, 11, 11},
                                                     {11, 11, 11},
                                                     {10, 10, 10}};
    for (int level = 1; level <= 10; ++level) {
        SCOPED_TRACE(level);
        std::vector<size_t> sizes;
        std::set<Cell> cells;
        for (const Problem& problem : cutTable(level)) {
            sizes.push_back(problem.size());
            for (const Shape& piece : problem)
                for (Cell cell : piece) EXPECT_TRUE(cells.insert(cell).second);
        }
        EXPECT_EQ(sizes, quotas[size_t(level - 1)]);
        EXPECT_EQ(cells.size() == 121, level <= 4);
    }
}

TEST(TimesTable, AProductFitsEveryOpenCellThatHoldsIt)
{
    OpenCells open;
    open.open({{3, 4}, {6, 2}, {5, 2}});
    EXPECT_TRUE(open.take({{3, 4}}, {6, 2}));
    EXPECT_FALSE(open.take({{3, 4}}, {5, 2}));
    EXPECT_FALSE(open.take({{3, 4}}, {4, 3}));
}

TEST(TimesTable, TheHalvesOfTheZerosFitEitherEndButNotEachOther)
{
    Shape six = makeRectangle({0, 0}, 1, 6), five = makeRectangle({0, 6}, 1, 5);
    OpenCells open;
    open.open(makeRectangle({}, kSide, kSide));
    EXPECT_FALSE(open.take(six, {0, 7}));
    ASSERT_TRUE(open.take(five, {0, 4}));
    open.close(moveShape(five, {0, 4}));
    EXPECT_FALSE(open.take(six, {0, 5}));
    EXPECT_TRUE(open.take(six, {0, 10}));
}

using TimesTableGame = GameTest<MultiplicationTableScene>;

TEST_F(TimesTableGame, AWrongCellIsAMissAndTellsItsProduct)
{
    start("MultiplicationTable", 5);
    BoardPiece* piece = scene->getLoosePieces().back();
    Cell wrong{2, piece->getShape()[0].row == 7 ? 8 : 7};
    Vec2 overIt = piece->getParent()->convertToWorldSpace(scene->getCellCorner(wrong) + Vec2(69, 69));

    interruptDrag(piece, overIt);
    drag(piece, Vec2(1100, 700)); // a filled cell
    EXPECT_EQ(getMisses(), 0);

    drag(piece, overIt);
    EXPECT_EQ(getMisses(), 1);
    EXPECT_EQ(dynamic_cast<Label*>(driver->see("#product"))->getString(), std::to_string(2 * wrong.row));
    driver->gone("#product", 1);
    EXPECT_LT(piece->getPosition().distance(piece->getHome().origin), 1);
}

TEST_F(TimesTableGame, OnAPhoneACardMayLieBetweenItsCellAndTheNext)
{
    options.size = {1280, 720};
    options.dpi = 320;
    start("MultiplicationTable", 10);
    auto pieces = scene->getLoosePieces();
    auto isBelow = [](BoardPiece* piece, BoardPiece* next) {
        return next->getShape()[0] - piece->getShape()[0] == Cell{0, 1};
    };
    for (BoardPiece* piece : pieces) {
        auto next = std::ranges::find_if(pieces, [&](BoardPiece* other) { return isBelow(piece, other); });
        if (next == pieces.end()) continue;
        Vec2 own = scene->getCellCorner(piece->getShape()[0]), other = scene->getCellCorner((*next)->getShape()[0]);
        Vec2 middle(BoardPiece::kCell / 2, BoardPiece::kCell / 2);
        auto dropBetween = [&](float share) {
            drag(piece, piece->getParent()->convertToWorldSpace(middle + own + (other - own) * share));
            driver->wait(1);
        };
        dropBetween(0.65f);
        EXPECT_EQ(getMisses(), 1) << "nearly in the next one";
        dropBetween(0.55f);
        EXPECT_EQ(getMisses(), 1);
        EXPECT_EQ(scene->getLoosePieces().size(), pieces.size() - 1);
        return;
    }
    FAIL() << "no two cells side by side";
}

TEST_F(TimesTableGame, OnAPhoneTilesAreLargeUntilTheyAreOverTheBoard)
{
    options.size = {2400, 1080};
    options.dpi = 420;
    start("MultiplicationTable", 5);
    BoardPiece* piece = scene->getLoosePieces().back();
    float scale = piece->getScale();
    EXPECT_GT(scale, 1.5f);

    Vec2 grip(20, 110), filled = piece->getParent()->convertToWorldSpace(scene->getCellCorner({7, 3}) + grip);
    driver->press(piece->convertToWorldSpace(grip));
    driver->moveTo(filled);
    EXPECT_EQ(piece->getScale(), 1);
    EXPECT_LT(piece->convertToWorldSpace(grip).distance(filled), 1);
    driver->release();
    driver->wait(1);
    EXPECT_FLOAT_EQ(piece->getScale(), scale);
}

TEST_F(TimesTableGame, LooseRowsLieBesideTheBoardAndCanBeTakenByTheirEdge)
{
    for (bool leftHanded : {false, true}) {
        options.leftHanded = leftHanded;
        start("MultiplicationTable", 2);
        Vec2 corner = scene->getCellCorner({0, kSide - 1});
        Rect board(corner.x, corner.y, kSide * BoardPiece::kCell, kSide * BoardPiece::kCell);
        for (BoardPiece* piece : scene->getLoosePieces()) {
            EXPECT_FALSE(piece->getHome().intersects(board));
            driver->press(piece->convertToWorldSpace({700, -15}));
            EXPECT_TRUE(piece->isHeld());
            driver->release();
            driver->wait(0.5f);
        }
    }
}
