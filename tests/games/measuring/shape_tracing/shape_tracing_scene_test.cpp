#include "games/measuring/shape_tracing/shape_tracing_scene.h"

#include "gamekit/simple_util.h"
#include "games/measuring/shape_tracing/tracing_field.h"
#include "tests/gamekit/count_sounds.h"
#include "tests/gamekit/played_game.h"
#include "tests/gamekit/tracing/finger_way.h"

using namespace HalvoGameCommon;
using namespace HalvoGameCommon::Tracing;

class ShapeTracingTest : public PlayedGame
{
protected:
    static std::vector<Vec2> way() { return all<TracingField>().at(0)->getWayAhead(); }
    void lead(const std::vector<Vec2>& points)
    {
        for (Vec2 point : inFingerSteps(points)) driver->moveTo(point);
    }
    static TracingGuideline load(const std::string& shape)
    {
        TracingGuideline line;
        line.setPoints(SimpleUtil::readJson("games/shapetracing/data/stroke.shapetracing." + shape + ".json"), {2, 2},
                       {});
        return line;
    }
};

TEST_F(ShapeTracingTest, ShapesAreClosedAndHaveTheSidesOfTheirName)
{
    start("ShapeTracing", 1, 0);
    const std::tuple<const char*, size_t, bool> shapes[] = {
        {"circle", 1, true},   {"oval", 1, true},    {"heart", 2, true},      {"triangle", 3, true},
        {"square", 4, true},   {"rhombus", 4, true}, {"rectangle", 4, false}, {"trapezoid", 4, false},
        {"pentagon", 5, true}, {"hexagon", 6, true}, {"star", 10, true}};
    for (auto [name, sides, areEqual] : shapes) {
        SCOPED_TRACE(name);
        TracingGuideline line = load(name);
        ASSERT_EQ(line.countGroups(), sides);
        std::vector<float> lengths;
        for (size_t side = 0; side < sides; ++side)
            lengths.push_back(line.measure(line.getGroupStart(side), line.getGroupEnd(side) - 1));
        EXPECT_EQ(std::ranges::max(lengths) - std::ranges::min(lengths) < 4, areEqual);
        const auto& points = line.getPoints();
        Vec2 joint = sides == 2 ? points[line.getGroupEnd(0) - 1] : points[0]; // a heart's halves meet at its tip
        EXPECT_LT(points.back().distance(joint), 4);
        EXPECT_TRUE(Files::getInstance()->exists(getVoicePath(std::string("ja/") + name + ".mp3")));
    }
}

TEST_F(ShapeTracingTest, TheArrowSlipsFromAFingerThatLeavesThePathAndNothingIsLost)
{
    start("ShapeTracing", 2, 0.5f);
    auto side = way();
    driver->press(side[0]);
    lead({side.begin(), side.begin() + 200});
    Vec2 reached = way()[0], astray = reached + Vec2(-500, 0);
    driver->moveTo(astray);
    EXPECT_LT(at(named("cursor")).distance(astray), 60);
    driver->moveTo(side[500]);
    driver->wait(1);
    EXPECT_LT(at(named("cursor")).distance(reached), 1);
    EXPECT_EQ(way()[0], reached);
    EXPECT_EQ(misses(), 0);
}

TEST_F(ShapeTracingTest, AFingerThatIsPutDownTakesOverAndOneThatRestsDoesnt)
{
    start("ShapeTracing", 2, 0.5f);
    auto side = way();
    for (int from : {0, 200}) { // a finger rests near the arrow before, and then another while the first one traces
        Vec2 resting = way()[0] + Vec2(0, 60);
        driver->press(resting);
        if (from == 0) driver->press(way()[0], 1);
        for (Vec2 point : inFingerSteps({side.begin() + from, side.begin() + from + 200})) {
            driver->moveTo(point, 1);
            driver->moveTo(resting = resting + Vec2(1, 0));
        }
        driver->release();
        EXPECT_LT(way()[0].distance(side[size_t(from) + 199]), 10);
    }
}

TEST_F(ShapeTracingTest, LettingGoNearTheEndFinishesTheSide)
{
    start("ShapeTracing", 2, 0.5f);
    auto side = way();
    for (auto [pointsLeft, finishes] : {std::pair(80, false), {60, true}}) { // 1.5 apart
        driver->press(way()[0]);
        lead({side.end() - ptrdiff_t(way().size()), side.end() - pointsLeft});
        driver->release();
        driver->wait(0.1f);
        EXPECT_EQ(way().back() != side.back(), finishes);
    }
}

TEST_F(ShapeTracingTest, OneTouchGoesRoundAllCorners)
{
    start("ShapeTracing", 2, 0.5f);
    driver->press(way()[0]);
    for (int side = 0; side < 3; ++side) lead(way());
    driver->wait(2);
    EXPECT_EQ(state().getCurrentProblem(), 1);
    driver->see("长方形");
}

TEST(TracingGuidelineTest, BadStrokesGiveNothingToTrace)
{
    for (const char* text : {"null", "[1, 2]", R"([{"x": 0, "y": 0}, {"x": 9, "y": 0}, {"x": 20, "y": 0}])",
                             R"([{"x": 1, "y": 1}, {"x": 1, "y": 1}, {"x": 1, "y": 1}, {"x": 1, "y": 1}])"}) {
        Json::Value strokes;
        std::istringstream(text) >> strokes;
        TracingGuideline line;
        line.setPoints(strokes, {1, 1}, {});
        EXPECT_EQ(line.countGroups(), 0u) << text;
    }
}

TEST(ShapeNameTest, AccentsBecomeCapitalsToo)
{
    EXPECT_EQ(toCapitals("círculo étoile trapèze coração triângulo cœur Fünfeck 圆形"),
              "CÍRCULO ÉTOILE TRAPÈZE CORAÇÃO TRIÂNGULO CŒUR FÜNFECK 圆形");
}

TEST_F(ShapeTracingTest, ThePencilScratchesOnlyWhileTheFingerGetsOn)
{
    start("ShapeTracing", 2, 3);
    int quiet = countSounds();
    auto side = way();
    driver->press(side[0]);
    lead({side.begin(), side.begin() + 200});
    EXPECT_EQ(countSounds(), quiet + 1);
    driver->wait(0.5f);
    EXPECT_EQ(countSounds(), quiet);
}

TEST_F(ShapeTracingTest, ASkipAfterTheLastStrokeSolvesNothingMore)
{
    launch({.debug = true});
    driver->startGame("ShapeTracing", 1);
    while (!way().empty()) {
        driver->press(way()[0]);
        lead(way());
        driver->release();
        driver->wait(0.1f);
    }
    driver->tap("#nSkipBtn");
    driver->wait(4);
    EXPECT_EQ(state().getCurrentProblem(), 1);
}
