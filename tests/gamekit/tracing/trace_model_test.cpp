#include <gmock/gmock.h>
#include <json/json.h>

#include "gamekit/earlier/tracefield_third.h"

using namespace veskschool::tracefield_third;
using veskschool::DarkMagicMath;
using KnotType = TraceKnotPoint::TraceKnotPointType;

namespace
{

TraceStroke line(Vec2 from, Vec2 step, int points)
{
    TraceStroke stroke;
    for (int i = 0; i < points; ++i) stroke.appendPoint({from + step * float(i), step.normalized()});
    return stroke;
}

// Each in a frame of 300 x 150
TraceString stringOf(const std::vector<std::vector<TraceStroke>>& glyphs)
{
    TraceString string;
    for (const auto& strokes : glyphs) {
        TraceGlyph glyph;
        for (const TraceStroke& stroke : strokes) glyph.appendStroke(stroke);
        glyph.refreshBoundingBox({0, 0, 300, 150});
        string.appendGlyph(glyph);
    }
    string.refreshBoundingBox();
    return string;
}

TraceGlyph sample(const std::vector<TraceKnotPoint>& knots)
{
    TraceKnotList list{knots};
    return TraceModelFactory::glyphWithKnotList(list, list.getTightBB());
}

MATCHER_P2(IsAt, x, y, "")
{
    return arg.distance(Vec2(float(x), float(y))) < 0.01f;
}

const TraceStroke kThree = line({}, {1, 0}, 3);

TEST(AARectTest, ANegativeSizeReachesBack)
{
    AARect back(10, 10, -4, 6);
    EXPECT_TRUE(back.contains({6, 16}));
    EXPECT_FALSE(back.contains({11, 12}));
    EXPECT_EQ(back.area(), 24);
    EXPECT_EQ(back.union_({}), AARect(0, 0, 10, 16));
    EXPECT_EQ(back.intersection({0, 0, 8, 12}), AARect(6, 10, 2, 2));
    EXPECT_EQ(back.intersection({10, 10, 5, 5}), AARect()) << "they only touch";
}

TEST(TraceCurveTest, ItJoinsTheMiddleKnotsAndItsTangentIsItsDirection)
{
    const Vec2 cases[][4] = {{{0, 0}, {10, 5}, {14, 30}, {60, 32}}, {{10, 5}, {10, 5}, {14, 30}, {14, 30}}};
    for (auto& [a, b, c, d] : cases) {
        EXPECT_THAT(DarkMagicMath::CatmullRom(a, b, c, d, 0), IsAt(10, 5));
        EXPECT_THAT(DarkMagicMath::CatmullRom(a, b, c, d, 1), IsAt(14, 30));
    }
    auto& [a, b, c, d] = cases[0];
    for (float u : {0.1f, 0.5f, 0.9f}) {
        Vec2 way = DarkMagicMath::CatmullRom(a, b, c, d, u + 0.01f) - DarkMagicMath::CatmullRom(a, b, c, d, u - 0.01f);
        EXPECT_THAT(DarkMagicMath::CatmullRomTangential(a, b, c, d, u), IsAt(way.normalized().x, way.normalized().y));
    }
}

TEST(TraceStripTest, ItHasCapsAndStaysNearItsLineAtACusp)
{
    auto boxOf = [](const std::vector<Vec2>& points) {
        AARect box;
        for (auto& corner : VeskSchoolDrawNode::buildStrip(points, 4)) box = box.union_({corner.position, {}});
        return box;
    };
    EXPECT_EQ(boxOf({{0, 0}, {0, 0}, {10, 0}}), AARect(-2, -2, 14, 4));
    EXPECT_EQ(boxOf({{0, 0}, {10, 0}, {0, 0}}), AARect(-2, -2, 14, 4));
    EXPECT_LT(boxOf({{0, 0}, {10, 0}, {0, 0.1f}}).maxX(), 13);
    EXPECT_EQ(boxOf({}), AARect());
}

TEST(TraceIndexTest, ItWalksOverStrokesAndGlyphsAndSkipsEmptyOnes)
{
    TraceString string = stringOf({{kThree, {}, kThree}, {}, {kThree}});
    const std::tuple<TraceIndex, size_t, TraceIndex> cases[] = {
        {{0, 0, 1}, 1, {0, 0, 2}}, {{0, 0, 1}, 2, {0, 2, 0}},         {{0, 2, 2}, 1, {2, 0, 0}},
        {{0, 5, 0}, 0, {2, 0, 0}}, {{0, 0, 0}, 9, TraceIndex::end()}, {TraceIndex::end(), 1, TraceIndex::end()}};
    for (auto [from, steps, to] : cases) EXPECT_EQ(repr(from.increment(string, steps)), repr(to));
    EXPECT_EQ(TraceIndex(0, 2, 1).indexForStrokeEnd(string), TraceIndex(2, 0, 0));
    EXPECT_EQ(TraceIndex(2, 0, 1).indexForGlyphEnd(string), TraceIndex::end());
    EXPECT_THROW(TraceIndex(0, 0, 3).pointFor(string), std::out_of_range);
    EXPECT_THROW(TraceIndex::end().pointFor(string), std::out_of_range);
}

TEST(TraceIndexTest, AGlyphIsAllToComeBeforeTheTraceAndAllFinishedAfterIt)
{
    using enum TraceLineStyle::Type;
    TraceString string = stringOf({{kThree}, {kThree, kThree}, {kThree}});
    auto part = [&](TraceIndex traced, auto type) {
        return TraceGlyphDrawInfo(string, {1, 0, 0}, traced).rangeWithLineStyle(type);
    };
    std::pair<TraceIndex, TraceIndex> whole{{1, 0, 0}, {2, 0, 0}};
    EXPECT_EQ(part({0, 0, 1}, UpcomingStrokes), whole);
    EXPECT_EQ(part(TraceIndex::end(), FinishedStrokes), whole);
    EXPECT_EQ(part({1, 1, 1}, CurrentTraced), std::pair(TraceIndex(1, 1, 0), TraceIndex(1, 1, 1)));
    EXPECT_EQ(part({1, 0, 2}, CurrentAhead), std::pair(TraceIndex(1, 0, 2), TraceIndex(1, 1, 0)));
    EXPECT_THAT(string.offsetForGlyphAt(2), IsAt(400, 0));
}

TEST(TraceModelFactoryTest, SamplesAreEvenAcrossSegmentsInTheMiddleOfTheFrame)
{
    TraceGlyph glyph = sample({{{-10, 0}}, {{0, 0}}, {{10, 0}}, {{20, 0}}, {{30, 0}}});
    const auto& points = glyph.strokes().at(0).samplePoints();
    ASSERT_EQ(points.size(), 14u);
    for (size_t i = 0; i < points.size(); ++i) EXPECT_THAT(points[i].position, IsAt(30 + 1.5 * double(i), 0));
}

TEST(TraceModelFactoryTest, KnotTypes)
{
    EXPECT_TRUE(sample({{{-10, 0}}, {{0, 0}}, {{}, KnotType::Separator}, {{10, 0}}, {{20, 0}}}).strokes().empty());
    TraceGlyph sharp = sample({{{-50, 0}}, {{0, 0}}, {{0, 10}, KnotType::SharpPoint}, {{50, 10}}});
    for (const TracePoint& point : sharp.strokes().at(0).samplePoints()) EXPECT_THAT(point.tangent, IsAt(0, 1));
    Json::Value unknown;
    unknown[0]["type"] = "point";
    EXPECT_THROW(TraceKnotList::fromJson(unknown), std::domain_error);
}

TEST(TraceModelFactoryTest, Fitting)
{
    TraceString string = stringOf({{line({100, 20}, {0, 50}, 3)}});
    AARect target(50, 50, 600, 600);
    EXPECT_EQ(TraceModelFactory::resizeString(string, target, false).roughBoundingBox(), AARect(50, 50, 600, 300));
    EXPECT_EQ(TraceModelFactory::resizeStringVertically(string, target, false).roughBoundingBox(),
              AARect(50, 50, 1200, 600));
    EXPECT_EQ(TraceModelFactory::resizeString(string, target, true).tightBoundingBox(), AARect(50, 50, 0, 600));
    EXPECT_EQ(TraceModelFactory::resizeString(stringOf({{line({}, {}, 1)}}), target, true).tightBoundingBox(),
              AARect(50, 50, 0, 0));
}

TEST(TraceLocatorTest, ItLooksALittleAheadOnItsOwnStroke)
{
    TraceString string = stringOf({{line({}, {0, 3}, 40), line({400, 0}, {3, 0}, 100)}});
    auto best = [&](TraceIndex from, Vec2 finger) { return TraceLocator::bestIndexByFinger(from, string, finger); };
    EXPECT_EQ(best({}, {0, 100}), TraceIndex(0, 0, 11));
    EXPECT_EQ(best({0, 1, 0}, {700, 0}), TraceIndex(0, 1, 62)) << "farther along the x axis";
    EXPECT_EQ(best({0, 0, 20}, {0, 0}), TraceIndex(0, 0, 20)) << "never back";
    EXPECT_EQ(best({}, {249, 0}), TraceIndex());
    EXPECT_EQ(best({0, 0, 38}, {400, 0}), TraceIndex::end());
    EXPECT_FALSE(TraceLocator::isBadFinger({}, string, {250.9f, 0}));
    EXPECT_TRUE(TraceLocator::isBadFinger({}, string, {251, 0}));
    EXPECT_FALSE(TraceLocator::isItGoodDayToAdvanceStroke({0, 0, 38}, string));
    EXPECT_TRUE(TraceLocator::isItGoodDayToAdvanceStroke({0, 0, 39}, string));
}

} // namespace
