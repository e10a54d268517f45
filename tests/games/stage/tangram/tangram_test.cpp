#include "games/stage/tangram/tangram_scene.h"
#include "tests/gamekit/played_game.h"
#include "tests/games/stage/common/copy_the_hand.h"

namespace HalvoGameCommon::Tangram
{

struct TangramGame : PlayedGame {
    static Tangram_stage* stage() { return all<Tangram_stage>()[0]; }
};

TEST(TangramRules, TargetsAndFits)
{
    EXPECT_LT(getTargetPoint(1, {{100, 200}, 0}).distance({429, 1226}), 0.1f);
    EXPECT_LT(getTargetPoint(1, {{100, 200}, 90}).distance({320, 1007}), 0.1f);
    const struct {
        int slot, slotDegree, piece, pieceDegree;
        bool fits;
    } cases[] = {{2, 45, 1, 45, true},  {4, 270, 3, 90, false}, {5, 270, 5, 0, true}, {5, 45, 5, 0, false},
                 {6, 225, 6, 45, true}, {6, 135, 6, 45, false}, {1, 0, 7, 0, false}};
    for (auto& c : cases)
        EXPECT_EQ(checkCanPlace(c.slot, c.slotDegree, c.piece, c.pieceDegree), c.fits)
            << c.slot << " at " << c.slotDegree;
}

TEST_F(TangramGame, ThePiecesCoverEachSilhouetteOnceAndLieClearOfThoseThatWait)
{
    start("Tangram", 1, 0);
    auto figures = readFigures("games/tangram/figures.tsv");
    ASSERT_FALSE(figures.empty());
    for (const Figure& figure : figures) {
        SCOPED_TRACE(figure.name);
        auto* board = make<Tangram_board>(Problem{figure}, Size(2732, 1536));
        std::vector<Tangram_piece*> pieces;
        for (int type = 1; type <= kPieces; ++type) {
            pieces.push_back(place(board, make<Tangram_piece>(type, false), board->getSlot(type)->getPosition()));
            pieces.back()->changePieceDeg(board->getSlot(type)->getTarget().degree);
        }
        auto* shape = static_cast<Sprite*>(board->getChildByName("silhouette"));
        Image* pixels = shape ? Image::load(getImagePath_ui(figure.shapeImage)) : nullptr;
        int covered = 0, faults = 0;
        for (float x = 342; x < 1500; x += 13)
            for (float y = 0; y < 1440; y += 11) {
                auto layers = std::ranges::count_if(pieces, [&](auto* piece) { return piece->isSolid({x, y}); });
                covered += layers > 0;
                faults += layers > 1 || (shape && layers == 1 && !isSolidAt(shape, pixels, {x, y}));
            }
        EXPECT_EQ(faults, 0);
        EXPECT_NEAR(covered * 13 * 11, 660 * 660, 24000); // less than the smallest piece: the joints
    }
}

TEST_F(TangramGame, TheThirdMissShowsTheLinesAndAWaitingChildGetsTheHand)
{
    start("Tangram", 9, 8);
    ASSERT_TRUE(stage()->isPlaying());
    Tangram_piece* piece = stage()->findFreePiece();
    Node* guide = all<Tangram_board>()[0]->getChildByName("guide");
    driver->drag(at(piece), at(piece) + Vec2(-60, 0), 0.2f);
    driver->wait(0.5f);
    for (int miss = 0; miss < 3; ++miss) {
        EXPECT_EQ(misses(), miss);
        EXPECT_EQ(guide->getOpacity(), 0);
        driver->drag(at(piece), at(all<Tangram_board>()[0]->getSlot(7)), 0.2f);
        driver->wait(2);
    }
    EXPECT_EQ(guide->getOpacity(), 255);
    EXPECT_FALSE(named("guideHand"));
    driver->wait(3.4f);
    EXPECT_TRUE(named("guideHand"));
}

TEST_F(TangramGame, WhoCopiesTheHandTurnsAndPlacesThePiece)
{
    start("Tangram", 1, 8);
    for (int hints = 0; hints < 9 && stage()->findFreePiece(); ++hints) {
        StageKit::copyTheHand(*driver, root());
        driver->wait(0.3f);
    }
    EXPECT_FALSE(stage()->findFreePiece());
}

TEST_F(TangramGame, OnAPhoneAPieceMayLieFourMillimetersBesideItsPlace)
{
    launch({.size = {1280, 720}, .dpi = 320});
    driver->startGame("Tangram", 1);
    driver->wait(8);
    Tangram_piece* piece = stage()->findFreePiece();
    Tangram_slot* slot = stage()->findFreeSlot(piece);
    for (int i = 0; i < 20 && !(piece->isSelected() && Tangram_stage::fits(slot, piece)); ++i)
        driver->getSolver().step();
    driver->drag(at(piece), at(slot) + Vec2(107, 0), 0.2f);
    driver->wait(0.5f);
    EXPECT_NE(stage()->findFreePiece(), piece);
    EXPECT_EQ(misses(), 0);
}

TEST_F(TangramGame, TheDevelopersPanelMovesAPieceWithItsTarget)
{
    launch({.debug = true});
    driver->startGame("Tangram", 12);
    driver->wait(6);
    driver->tap("Debug");
    EXPECT_FALSE(stage()->isPlaying());
    Tangram_slot* slot = all<Tangram_board>()[0]->getSlot(1);
    Target stored = slot->getTarget();
    Vec2 row = driver->getPointOf("1 : ");
    for (float more : {230.f, 750.f}) driver->tap(row + Vec2(more, 0));
    EXPECT_EQ(slot->getTarget().corner, stored.corner + Vec2(1, 0));
    EXPECT_EQ(stage()->findFreePiece()->getDegree(), (stored.degree + 45) % 360);
    EXPECT_EQ(stage()->findFreePiece()->getPosition(), slot->getPosition());
}

} // namespace HalvoGameCommon::Tangram
