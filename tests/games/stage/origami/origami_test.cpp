#include <set>

#include "gamekit/param_manager.h"
#include "games/stage/common/segment_drag.h"
#include "games/stage/origami/origami_scene.h"
#include "tests/gamekit/count_sounds.h"
#include "tests/gamekit/played_game.h"
#include "tests/games/stage/common/copy_the_hand.h"

namespace HalvoGameCommon::Origami
{

static void forPaperPoints(const std::function<void(Vec2)>& look)
{
    constexpr float kStep = 9.7f;
    for (float x = -381.3f; x < 384; x += kStep)
        for (float y = -380.1f; y < 384; y += kStep) look({x, y});
}

static int countAround(const std::vector<Polygon>& polygons, Vec2 point)
{
    return int(std::ranges::count_if(polygons, [point](const Polygon& polygon) { return contains(polygon, point); }));
}

static std::vector<Polygon> unfold(const Folding& folding, const Polygon& polygon)
{
    std::vector<Polygon> images;
    for (size_t layer = 0; layer < folding.countLayers(); ++layer)
        images.push_back(transform(polygon, folding.getLayer(layer, 0)));
    return images;
}

TEST(OrigamiFolding, TheLayersOpenIntoTheWholeSheetAsMirrorImages)
{
    const struct {
        const char* type;
        Vec2 onThePiece, opposite; // in the last layer
    } cases[] = {{"half_square_vertical", {200, 50}, {-200, 50}},
                 {"half_square_horizontal", {200, -50}, {200, 50}},
                 {"half_triangle", {200, 50}, {50, 200}},
                 {"quarter_square", {200, 50}, {-200, -50}},
                 {"quarter_triangle", {200, 50}, {-200, -50}}};
    for (auto [type, point, opposite] : cases) {
        SCOPED_TRACE(type);
        Folding folding = findFolding(type).value();
        EXPECT_TRUE(contains(folding.getPiece(), point));
        EXPECT_LT((folding.getLayer(folding.countLayers() - 1, 0) * point).distance(opposite), 0.01f);
        auto layers = unfold(folding, folding.getPiece());
        int faults = 0;
        forPaperPoints([&](Vec2 spot) { faults += countAround(layers, spot) != 1; });
        EXPECT_EQ(faults, 0);
    }
}

TEST(OrigamiProblems, EntriesThatCouldNotEndAreLeftOut)
{
    auto draw = [](SheetRow entry) {
        entry.insert(entry.begin(), "it");
        entry.resize(17);
        return ProblemBook({entry}, {},
                           {{"m", "", "heart", "heart", "200", "0"}, {"m", "", "star", "star", "200", "0"}})
            .drawProblem("it");
    };
    EXPECT_EQ(draw({"half_triangle", "4", "m", "pos_5", "heart", "", "", "pos_4", "any"})->tray.size(), 4u);
    EXPECT_EQ(draw({"half_triangle", "4", "m", "pos_5", "heart"})->tray.size(), 1u);
    EXPECT_FALSE(draw({"thrice", "4", "m", "pos_5", "heart"}));
    EXPECT_FALSE(draw({"half_triangle", "4", "m", "pos_5", "moon", "pos_4", "any"}));
    EXPECT_FALSE(draw({"half_triangle", "1", "m", "pos_5", "any", "pos_4", "any"}));
}

struct OrigamiGame : PlayedGame {
    static Origami_stage* stage() { return all<Origami_stage>()[0]; }
    void reachTheTray()
    {
        driver->getSolver().step(); // the one fold, or the one cut
        for (int moments = 0; moments < 50 && !stage()->isPlacing(); ++moments) driver->wait(0.1f);
        driver->wait(0.4f);
    }
    void lay(Origami_item* item, Origami_slot* slot, Vec2 aside = {})
    {
        Vec2 from = at(item->hitArea);
        driver->drag(from,
                     from + stage()->convertToWorldSpace(slot->getTarget() + aside) - item->convertToWorldSpace({}));
        driver->wait(0.3f);
    }
};

TEST_F(OrigamiGame, CutsLieOnTheFoldedPaperAndGuessesAreTheirMirrorImages)
{
    start("Origami", 1, 0);
    ProblemBook book = ProblemBook::load();
    for (int level = 1; level <= 12; ++level)
        for (const SheetRow& row : readLevelRows(level)) {
            SCOPED_TRACE(row[2]);
            Problem problem = book.drawProblem(row[2]).value();
            Polygon paper = problem.folding.getPiece();
            std::vector<Polygon> cuts, opened, offered;
            for (const Piece& piece : problem.tray) offered.push_back(piece.getHole());
            for (const Piece& piece : problem.isGuess ? problem.cuts : problem.tray) cuts.push_back(piece.getHole());
            for (const Polygon& cut : cuts) std::ranges::copy(unfold(problem.folding, cut), std::back_inserter(opened));

            int beside = 0, differing = 0;
            forPaperPoints([&](Vec2 spot) {
                beside += countAround(cuts, spot) > 0 && !contains(paper, spot);
                differing += problem.isGuess && (countAround(opened, spot) != countAround(offered, spot) ||
                                                 countAround(offered, spot) > 1);
            });
            EXPECT_EQ(beside, 0);
            EXPECT_EQ(differing, 0);
            std::set<std::string> shapes;
            for (const Place& place : problem.places) shapes.insert(place.shape);
            EXPECT_TRUE(!problem.isGuess || shapes.size() > 1) << "nothing to guess";
        }
}

TEST_F(OrigamiGame, DevelopersCanPreviewEachEntry)
{
    start("Origami", 1, 0);
    ProblemBook book = ProblemBook::load();
    EXPECT_TRUE(book.drawProblems(101).empty());
    ParamManager::getInstance()->debugEnabled = true;
    EXPECT_FALSE(book.drawProblems(101).at(0).isGuess);
    EXPECT_TRUE(book.drawProblems(201).at(0).isGuess);
    for (int level : {50, 199, 299}) EXPECT_TRUE(book.drawProblems(level).empty()) << level;
}

TEST_F(OrigamiGame, ThePaperFoldsOnlyAtTheEndOfTheLine)
{
    start("Origami", 1, 5);
    EXPECT_TRUE(named("guideHand"));
    SegmentDrag* fold = all<SegmentDrag>()[0];
    driver->drag(at(fold), at(fold) - Vec2(0, 600));
    driver->drag(at(fold) + Vec2(150, 0), at(fold) - Vec2(0, 900));
    EXPECT_TRUE(fold->isAwaiting());
    driver->drag(at(fold), at(fold) - Vec2(300, 700));
    EXPECT_FALSE(fold->isAwaiting());
}

TEST_F(OrigamiGame, ShapesSnapWhenNearAndCanBeTakenBackUntilTheFirstCut)
{
    start("Origami", 1, 0);
    reachTheTray();
    driver->see("#guideHand", 6);
    Origami_item* item = stage()->getItems()[0];
    Origami_slot* slot = stage()->getSlots()[0];
    lay(item, slot, {154, 0});
    EXPECT_FALSE(slot->placedItem);
    lay(item, slot, {146, 0});
    EXPECT_TRUE(item->waitsForCut());
    driver->tap("#undoButton");
    driver->wait(0.3f);
    EXPECT_FALSE(item->waitsForCut());
    lay(item, slot);
    driver->tap(at(item->getScissors()));
    driver->tap(at(named("undoButton")));
    EXPECT_EQ(slot->placedItem, item);
}

TEST_F(OrigamiGame, TheHandOnlyTakesShapesThatAFreePlaceAccepts)
{
    launch();
    replace("games/origami/levels.tsv", "1\t1\tcorner-and-whole\n");
    driver->startGame("Origami", 1);
    reachTheTray();
    reachTheTray();
    const auto& items = stage()->getItems();
    auto isCorner = [](Origami_item* item) { return item->piece.place.shape != "any"; };
    lay(*std::ranges::find_if_not(items, isCorner), stage()->getSlots()[1]);
    for (int hints = 0; hints < 4; ++hints) {
        driver->see("#guideHand", 6);
        Node* hand = named("guideHand");
        EXPECT_LT(hand->getParent()
                      ->convertToWorldSpace(hand->getPosition())
                      .distance(at((*std::ranges::find_if(items, isCorner))->hitArea)),
                  1);
        driver->wait(2);
    }
    StageKit::copyTheHand(*driver, root());
    driver->wait(0.3f);
    EXPECT_TRUE(stage()->getSlots()[0]->placedItem);
}

TEST_F(OrigamiGame, SwappedHolesGoBackToTheTrayWithoutAMiss)
{
    start("Origami", 7, 0);
    reachTheTray();
    for (Origami_slot* slot : stage()->getSlots())
        for (Origami_item* item : stage()->getItems())
            if (item->piece.place.shape != slot->place.shape) lay(item, slot);
    ASSERT_TRUE(stage()->getSlots()[1]->placedItem);
    driver->tap("#checkButton");
    driver->wait(4);
    for (Origami_item* item : stage()->getItems()) EXPECT_LT(item->getPosition().distance(item->homePosition), 1);
    EXPECT_EQ(state().getCurrentProblem(), 0);
    EXPECT_EQ(misses(), 0);
}

TEST_F(OrigamiGame, IsSolvedWithItsLastCut)
{
    start("Origami", 6, 0);
    auto isCutting = [] { return std::ranges::any_of(all<Origami_item>(), &Origami_item::cutStarted); };
    while (!isCutting()) driver->getSolver().step();
    EXPECT_FALSE(state().currentProblemState->solved);
    driver->getSolver().step();
    EXPECT_TRUE(state().currentProblemState->solved);
}

TEST_F(OrigamiGame, TwoScissorsAtOnceLeaveNoSoundBehind)
{
    start("Origami", 12, 2);
    int before = countSounds() - 1; // without the waiting scissors
    for (Origami_item* item : all<Origami_item>())
        if (item->waitsForCut()) driver->tap(at(item->getScissors()));
    driver->wait(0.8f);
    EXPECT_GT(countSounds(), before);
    driver->wait(7);
    ASSERT_TRUE(stage()->isPlacing());
    EXPECT_EQ(countSounds(), before);
}

} // namespace HalvoGameCommon::Origami
