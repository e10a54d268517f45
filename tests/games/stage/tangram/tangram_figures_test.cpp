#include <bitset>

#include "games/stage/tangram/tangram_problems.h"
#include "tests/gamekit/played_game.h"

namespace HalvoGameCommon::Tangram
{

using Corners = std::vector<Vec2>; // counter-clockwise

static Corners getCorners(int type, int degree, Vec2 middle)
{
    const Corners large{{-330, 110}, {0, -220}, {330, 110}}, small{{-165, -55}, {165, -55}, {0, 110}};
    const Corners shapes[] = {large,
                              large,
                              small,
                              small,
                              {{165, 0}, {0, 165}, {-165, 0}, {0, -165}},
                              {{-247.5f, -82.5f}, {82.5f, -82.5f}, {247.5f, 82.5f}, {-82.5f, 82.5f}},
                              {{110, 110}, {-220, 110}, {110, -220}}};
    Corners corners = shapes[type - 1];
    Vec2 x(std::cos(radians(float(degree))), -std::sin(radians(float(degree)))), y(-x.y, x.x);
    for (Vec2& corner : corners) corner = middle + x * corner.x + y * corner.y;
    return corners;
}

// Points of a grid over the board.
static constexpr int kSamplesEachWay = 96;
using Samples = std::bitset<kSamplesEachWay * kSamplesEachWay>;

static Samples sample(const Corners& corners, float inset)
{
    constexpr float kStep = 16;
    Samples inside;
    inside.set();
    for (size_t i = 0; i < corners.size(); ++i) {
        Vec2 from = corners[i], along = (corners[(i + 1) % corners.size()] - from).normalized();
        for (int n = 0; n < int(inside.size()); ++n) {
            float x = 200 + kStep * float(n % kSamplesEachWay), y = kStep * float(n / kSamplesEachWay);
            if (along.x * (y - from.y) - along.y * (x - from.x) < inset) inside[n] = false;
        }
    }
    return inside;
}

static bool isAccepted(const Figure& figure, int type, int degree, Vec2 middle)
{
    return std::ranges::any_of(std::array{type, getPieceType(type).twin}, [&](int slot) {
        const Target& target = figure.targets[size_t(slot - 1)];
        return checkCanPlace(slot, target.degree, type, degree) && getTargetPoint(slot, target).distance(middle) <= 100;
    });
}

// Ways to fill the silhouette in which the game would refuse a piece. Each is tried with a corner on each joint.
static int countOtherArrangements(const Figure& figure)
{
    constexpr float kPlay = 3;
    Samples silhouette;
    Corners joints;
    for (int type = 1; type <= kPieces; ++type) {
        const Target& target = figure.targets[size_t(type - 1)];
        Corners corners = getCorners(type, target.degree, getTargetPoint(type, target));
        silhouette |= sample(corners, -kPlay);
        for (Vec2 corner : corners)
            if (std::ranges::none_of(joints, [&](Vec2 joint) { return joint.distance(corner) < kPlay; }))
                joints.push_back(corner);
    }

    struct Place {
        Samples covered;
        bool isAccepted;
    };
    std::vector<Place> places[kPieces];
    for (int type = 1; type <= kPieces; ++type)
        for (int degree = 0; degree < getPieceType(type).symmetry; degree += 45) {
            Corners tried;
            for (Vec2 corner : getCorners(type, degree, {}))
                for (Vec2 joint : joints) {
                    Vec2 middle = joint - corner;
                    if (std::ranges::any_of(tried, [&](Vec2 other) { return other.distance(middle) < kPlay; }))
                        continue;
                    tried.push_back(middle);
                    Samples piece = sample(getCorners(type, degree, middle), kPlay);
                    if ((piece & ~silhouette).none())
                        places[type - 1].push_back({piece, isAccepted(figure, type, degree, middle)});
                }
        }

    std::function<int(int, const Samples&, bool)> count = [&](int laid, const Samples& taken, bool isRefused) {
        if (laid == kPieces) return int(isRefused);
        int ways = 0;
        for (const Place& place : places[laid])
            if ((place.covered & taken).none())
                ways += count(laid + 1, place.covered | taken, isRefused || !place.isAccepted);
        return ways;
    };
    return count(0, {}, false);
}

// On a tablet of 4:3, and on the narrowest screen with the buttons at the outer side.
TEST(TangramPieces, TheyAndTheirButtonsStayOnTheScreenWhileTheyTurn)
{
    constexpr float kMiddle = 1366, kButtonRadius = 68;
    for (bool isNarrow : {true, false})
        for (int type = 1; type <= kPieces; ++type) {
            const PieceType& kind = getPieceType(type);
            Corners points;
            for (int degree = 0; degree < 360; degree += 45)
                std::ranges::copy(getCorners(type, degree, kind.start), std::back_inserter(points));
            float angle = radians(isNarrow ? kind.narrowButtonAngle : kind.buttonAngle);
            Vec2 button = kind.start + Vec2(std::sin(angle), std::cos(angle)) * float(200 + 50 * kind.buttonStyle);
            for (float side : {-kButtonRadius, kButtonRadius}) points.push_back(button + Vec2(side, side));
            for (Vec2 point : points) {
                EXPECT_LE(std::abs(point.x - kMiddle), (isNarrow ? 2048 : 2450) / 2) << type;
                EXPECT_GE(point.y, 0) << type;
            }
        }
}

using TangramFigures = PlayedGame;

TEST_F(TangramFigures, ThoseWithoutLinesCanBeLaidInOneWayOnly)
{
    start("Tangram", 1, 0);
    auto figures = readFigures("games/tangram/figures.tsv");
    EXPECT_GT(countOtherArrangements(*std::ranges::find(figures, "square", &Figure::name)), 0);
    for (int level = 1; level <= 12; ++level)
        for (const Problem& problem : readTangrams(level, figures)) {
            if (problem.showGuide) continue;
            EXPECT_EQ(countOtherArrangements(problem.figure), 0) << problem.figure.name;
        }
}

} // namespace HalvoGameCommon::Tangram
