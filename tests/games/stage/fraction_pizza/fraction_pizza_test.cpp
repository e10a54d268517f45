#include "games/stage/fraction_pizza/fraction_pizza_scene.h"
#include "tests/gamekit/played_game.h"

namespace HalvoGameCommon::FractionPizza
{

using testing::ElementsAre;

struct FractionPizzaGame : PlayedGame {
    void play(const std::string& cells, const Driver::Options& options = {})
    {
        launch(options);
        replace("games/fractionpizza/levels.tsv", "1\t1\t" + cells + "\n");
        driver->startGame("FractionPizza", 1);
        driver->wait(2.5f);
    }
    void pullArrow(float share)
    {
        auto* handle = all<SegmentDrag>()[0];
        driver->drag(at(handle), at(handle).lerp(handle->getParent()->convertToWorldSpace(handle->getEnd()), share),
                     0.2f);
        driver->wait(1.2f);
    }
    void serve(Vec2 beside)
    {
        auto* server = all<PizzaServer>()[0];
        Vec2 from = server->getUnplaced()[0]->getGuidePoint();
        driver->drag(server->convertToWorldSpace(from),
                     server->convertToWorldSpace(from + server->getWayToThePlate()) + beside, 0.2f);
        driver->wait(0.4f);
    }
    void keys(std::initializer_list<std::string> names)
    {
        for (const std::string& name : names) {
            driver->tap("#" + name);
            driver->wait(0.8f);
        }
    }
};

TEST(PizzaCuts, DiametersRadiiAndStrips)
{
    PizzaCuts quarters(Shape::circle, 4), thirds(Shape::circle, 3), halves(Shape::rectangle, 2);
    quarters.cut(3);
    EXPECT_THAT(quarters.getPieces(), ElementsAre("3456", "7812"));
    EXPECT_THAT(quarters.getLines(), ElementsAre(1, 5));
    quarters.cut(5);
    EXPECT_THAT(quarters.getPieces(), ElementsAre("34", "56", "78", "12"));

    thirds.cut(1);
    EXPECT_THAT(thirds.getPieces(), ElementsAre(""));
    EXPECT_THAT(thirds.getLines(), ElementsAre(2, 3));
    thirds.cut(2);
    EXPECT_THAT(thirds.getPieces(), ElementsAre("1", "23"));

    EXPECT_THAT(halves.getLines(), ElementsAre(3));
}

TEST_F(FractionPizzaGame, EveryRowEndsInPiecesOfEqualAreaHoweverItIsCut)
{
    start("FractionPizza", 1, 0);
    for (int level = 1; level <= 6; ++level)
        for (const SheetRow& row : readLevelRows(level)) {
            SCOPED_TRACE(row[2] + " " + row[3]);
            Problem problem = readProblem(row).value();
            EXPECT_EQ(problem.isRemainder, level > 4);
            PizzaCuts cuts(problem.shape, problem.denominator);
            for (int turn = 0; turn < 9 && !cuts.isFinished(); ++turn) cuts.cut(pick(cuts.getLines()));
            std::vector<int> areas;
            for (PizzaPiece* piece : make<Pizza>(problem, cuts)->getPieces()) {
                int& area = areas.emplace_back();
                for (float x = 2.2f; x < piece->getContentSize().width; x += 6)
                    for (float y = 3.9f; y < piece->getContentSize().height; y += 6) area += piece->isSolid({x, y});
            }
            ASSERT_EQ(int(areas.size()), problem.denominator);
            EXPECT_LT(std::ranges::max(areas), std::ranges::min(areas) * 1.07);
        }
}

TEST_F(FractionPizzaGame, AnArrowThatIsLetGoCutsNothingAndRestartMakesThePizzaWhole)
{
    play("square\t3/4");
    auto* pizza = all<Pizza>()[0];
    pullArrow(0.8f);
    EXPECT_EQ(pizza->getPieces().size(), 1u);
    pullArrow(1.05f);
    EXPECT_EQ(pizza->getPieces().size(), 2u);
    keys({"restart"});
    EXPECT_EQ(pizza->getPieces().size(), 1u);
    EXPECT_EQ(all<CuttingArrow>().size(), 8u);
}

TEST_F(FractionPizzaGame, NoArrowCoversAnotherOneOrTheRestartButton)
{
    auto getArea = [](Node* node) {
        return Rect(at(node) - Vec2(node->getContentSize()) / 2 + Vec2(1, 1),
                    Size(Vec2(node->getContentSize()) - Vec2(2, 2)));
    };
    for (const char* cells : {"square\t1/8", "circle\t1/8", "rectangle\t1/6"}) {
        SCOPED_TRACE(cells);
        play(cells);
        std::vector<Rect> areas{getArea(named("restart"))};
        for (SegmentDrag* arrow : all<SegmentDrag>()) {
            for (const Rect& other : areas) EXPECT_FALSE(getArea(arrow).intersects(other));
            areas.push_back(getArea(arrow));
        }
        EXPECT_GT(areas.size(), 8u);
    }
}

TEST_F(FractionPizzaGame, OnlyAWrongDigitIsAMissAndARightOneOpensTheOtherBox)
{
    play("circle\t1/2\tTRUE\tboth");
    pullArrow(1.05f);
    driver->wait(4.2f);
    EXPECT_TRUE(named("guideHand"));
    serve({0, 260});
    EXPECT_TRUE(all<PizzaServer>()[0]->isServing());
    serve({});
    keys({"check"});
    EXPECT_EQ(all<PizzaPiece>().size(), 1u);

    auto* screen = all<RemainderScreen>()[0];
    driver->tap(at(screen->findOpenBox()));
    driver->wait(0.5f);
    keys({"key1", "key5", "confirm"});
    EXPECT_EQ(misses(), 1);
    driver->tap(at(all<SpeakerButton>()[0]));
    EXPECT_TRUE(screen->isAsking());
    driver->tap(Vec2(100, 100));
    driver->wait(0.5f);
    EXPECT_FALSE(screen->isAsking());
    EXPECT_EQ(misses(), 1) << "a digit is judged once";
    driver->tap(at(screen->findOpenBox()));
    driver->wait(0.5f);
    keys({"key1", "confirm"});
    ASSERT_TRUE(screen->isAsking());
    EXPECT_EQ(screen->getAskedNumber(), 2);
    driver->tap(Vec2(100, 100));
    driver->wait(0.5f);
    EXPECT_FALSE(screen->isAsking());
    EXPECT_EQ(misses(), 1);
}

TEST_F(FractionPizzaGame, APieceBelongsOntoItsOwnPlaceAndNoOther)
{
    play("circle\t1/4");
    for (int cuts = 0; cuts < 2; ++cuts) pullArrow(1.05f);
    driver->wait(1.2f);
    auto* server = all<PizzaServer>().at(0);
    auto pieces = server->getUnplaced();
    serve(pieces.back()->getGuidePoint() - pieces[0]->getGuidePoint());
    EXPECT_TRUE(server->isServing());
    serve({120, 120});
    EXPECT_FALSE(server->isServing());
}

TEST_F(FractionPizzaGame, APhonesPadLeavesWhatIsLeftInSight)
{
    play("circle\t1/2\tTRUE\tnumerator", {.size = {2400, 1080}, .dpi = 420});
    pullArrow(1.05f);
    driver->wait(1.2f);
    serve({});
    keys({"check"});
    driver->tap(at(all<RemainderScreen>()[0]->findOpenBox()));
    driver->wait(0.5f);
    EXPECT_GT(named("key1")->convertToWorldSpace({}).x, all<Pizza>()[0]->convertToWorldSpace({kPizzaRadius, 0}).x);
}

} // namespace HalvoGameCommon::FractionPizza
