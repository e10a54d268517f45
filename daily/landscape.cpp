/*
 * Lays out and draws the scenery around a unit's path: sky, ground, landmarks and decorations. The
 * constructor picks a layout by the unit's status and index, cuts its stops to the number asked
 * for and finds how far right they reach. That reach, pathEndX_, then sets the width of the land,
 * the stretch of the ground and how many decorations fit. The unit's level chooses the letter that
 * selects the pictures and the kind of sky, while a captured unit has a look of its own.
 */
#include "daily/landscape.h"

#include "ui/place.h"

namespace Daily
{
namespace
{
using Points = std::vector<Vec2>;

struct Layout {
    Points stops;
    // Within each kind the points run from left to right; drawLandmarks relies on this when it
    // stops at the first that does not fit.
    std::array<Points, 4> landmarks; // of the kinds a to d
};

// Added to each stop of the tables, but not to the landmarks.
constexpr Vec2 kStopOffset{145, 101};
constexpr float kLeftGroundX = 84, kMiddleGroundX = 1184, kRightGroundOverlap = 50, kTop = 1536;
// The number of stops in each of the four long layouts; fewer means that the path was cut.
constexpr size_t kFullPath = 16;

Layout getLayout(const Unit& unit)
{
    // clang-format off
    if (unit.status == UnitStatus::Captured)
        return {{{966, 378}, {1565, 378}, {2164, 378}, {1849, 627}, {1250, 627}, {1565, 882}}, {}};
    if (unit.status == UnitStatus::Missed)
        return {{{823, 720}, {1112, 933}, {1384, 720}, {1384, 398}, {1940, 398}, {2130, 720}},
                {Points{},
                 Points{{1587, 934}},
                 Points{{343, 582}, {1020, 278}, {2582, 728}},
                 Points{{577, 920}, {1822, 705}, {2563, 464}}}};
    // Units that are neither captured nor missed take turns through these four by index, so unit 5
    // gets the second one.
    const Layout layouts[] = {
        {{{437, 661}, {796, 392}, {1277, 392}, {1573, 720}, {2059, 720}, {2545, 720}, {2972, 392}, {3396, 392},
          {3819, 392}, {4109, 720}, {4585, 720}, {4873, 933}, {5144, 720}, {5144, 392}, {5702, 392}, {5991, 720}},
         {Points{{3054, 766}},
          Points{{1528, 978}, {1950, 264}, {2196, 978}, {4170, 972}, {4452, 264}},
          Points{{1098, 821}, {5635, 784}, {6233, 378}, {6490, 542}},
          Points{{1708, 410}, {4210, 410}, {6340, 855}}}},
        {{{437, 661}, {777, 928}, {1173, 928}, {1524, 664}, {1874, 399}, {2587, 398}, {2588, 720}, {3084, 720},
          {3513, 398}, {4059, 399}, {4677, 398}, {4677, 719}, {4968, 949}, {5336, 674}, {5703, 398}, {5991, 719}},
         {Points{{664, 253}, {3734, 748}},
          Points{{1886, 895}},
          Points{{3033, 289}, {5618, 868}, {6280, 390}, {6314, 850}},
          Points{{2196, 665}, {3467, 904}, {5102, 329}, {6543, 601}}}},
        {{{437, 662}, {878, 662}, {1237, 392}, {1620, 392}, {2003, 392}, {2546, 720}, {2982, 392}, {3390, 392},
          {3685, 720}, {4105, 720}, {4645, 933}, {5136, 933}, {5418, 720}, {5418, 392}, {5846, 392}, {5991, 720}},
         {Points{{1233, 705}, {4445, 253}},
          Points{{2931, 875}},
          Points{{2095, 898}, {4195, 252}, {6289, 876}, {6524, 596}},
          Points{{773, 305}, {2101, 666}, {2560, 270}, {5686, 930}, {6320, 370}}}},
        {{{437, 662}, {677, 928}, {1203, 928}, {1561, 658}, {1920, 390}, {2548, 390}, {2846, 720}, {3222, 720},
          {3598, 720}, {3974, 720}, {4627, 398}, {4627, 720}, {4848, 949}, {5152, 720}, {5572, 720}, {5991, 390}},
         {Points{{1903, 768}},
          Points{{1186, 276}, {3520, 276}, {5013, 276}, {5873, 919}},
          Points{{885, 441}, {3025, 274}, {4324, 937}, {6555, 599}},
          Points{{3276, 276}, {3367, 997}, {5657, 276}, {6317, 513}}}},
    };
    // clang-format on
    return layouts[size_t(unit.index) % std::size(layouts)];
}

Sprite* addToSky(Node* land, const std::string& picture, Vec2 position, Vec2 point)
{
    return place(land, createPicture(picture), position, point, Landscape::kSkyDecoZ);
}

// `side`: 1 on the left end of the ground, -1 on the right one.
void addColumns(Node* ground, float side)
{
    // Positions are given for the left end and mirrored for the right: x 145 becomes 955. The
    // element at 1372 lies beyond the piece's own width, so on the right it comes to -272, again
    // towards the middle of the land.
    constexpr float kGroundWidth = 1100;
    auto mirrored = [side](float x, float y) { return Vec2(side > 0 ? x : kGroundWidth - x, y); };
    for (Vec2 position : {mirrored(145, 515), mirrored(606, 892)}) {
        Sprite* column = createPicture("image-daily-bg-white-for-retry-doric-left");
        column->setFlippedX(side < 0);
        place(ground, column, position, side > 0 ? anchor::bottomLeft : anchor::bottomRight);
    }
    place(ground, createPicture("image-unit-retry-map-element"), mirrored(1372, 1092));
}
} // namespace

// The level's colour number must be from 1 to 5 to pick a letter; 3 gives "o".
Landscape::Landscape(const Unit& shown, size_t stops)
    : unit_(shown), letter_(1, "bgord"[getColorNumber(shown.level) - 1]), stops_(getLayout(shown).stops)
{
    // Only ever shortens: asking for more stops than the layout has leaves them as they are.
    stops_.resize(std::min(stops, stops_.size()));
    for (Vec2& stop : stops_) {
        stop = stop + kStopOffset;
        // The furthest stop need not be the last, as a captured unit's path turns back. Its six
        // stops reach 2164 + 145 = 2309, though the last is at 1565 + 145 = 1710.
        pathEndX_ = std::max(pathEndX_, stop.x);
    }
}

float Landscape::getWidth() const
{
    // The right piece starts 50 before the path's end and is 1100 wide, so this leaves 84 beyond
    // it, as much as kLeftGroundX leaves on the left. A full path ends at 6136 and gives 7270.
    return pathEndX_ + kMiddleGroundX - kRightGroundOverlap;
}

int Landscape::getZIndex(float y)
{
    return int(Director::getInstance()->getWinSize().height - y);
}

void Landscape::drawSky(Node* screen) const
{
    // Strips are set side by side until they pass the right edge of the window, so their number
    // follows from their width.
    for (float x = 0; x <= Director::getInstance()->getWinSize().width;) {
        Sprite* strip = createPicture("sky-" + (isCaptured() ? "b" : letter_));
        x += place(screen, strip, {x, 0}, anchor::bottomLeft)->getContentSize().width;
    }
}

void Landscape::drawGround(Node* land) const
{
    auto add = [&](const std::string& piece, float x) {
        Sprite* ground = createPicture("ground-" + piece + (isCaptured() ? "" : "-" + letter_));
        return place(land, ground, {x, 0}, anchor::bottomLeft, kGroundZ);
    };
    Sprite* middle = add("center", kMiddleGroundX);
    // Stretched to reach from the left piece to the path's end, 4952 wide for a full path. A path
    // that ends before 1184 gives zero; a negative scale would mirror the piece.
    middle->setScaleX(std::max(0.f, pathEndX_ - kMiddleGroundX) / middle->getContentSize().width);
    Sprite *left = add("left", kLeftGroundX), *right = add("right", pathEndX_ - kRightGroundOverlap);
    if (!isCaptured()) return;
    addColumns(left, 1);
    addColumns(right, -1);
}

void Landscape::drawDecos(Node* land) const
{
    if (isCaptured()) {
        // One cloud layer lies behind the ground and the path, the other in front of both.
        for (auto [layer, z] : {std::pair{"b", kSkyDecoZ}, {"f", kFrontCloudZ}}) {
            Skeleton* clouds =
                createSkeleton(std::string("unitmap_bg/unitmap_bg_cloud_") + layer, "unitmap_bg/unitmap_bg");
            place(land, clouds, {getWidth() / 2, kTop / 2}, anchor::middle, z)->setAnimation(0, "idle", true);
        }
        return;
    }

    // The letters "b" and "r" have no sky of their own here and fall through to the drifting
    // clouds.
    drawLandmarks(land);
    if (letter_ == "o") {
        drawHaze(land);
        drawStars(land);
    } else if (letter_ == "g") {
        drawWoods(land);
        drawStars(land);
    } else if (letter_ == "d") {
        float x = 0;
        for (const char* number : {"1", "2", "3", "4"})
            x += addToSky(land, std::string("sky-d-deco-0") + number, {x, kTop}, anchor::topLeft)
                     ->getContentSize()
                     .width;
    } else {
        drawClouds(land);
    }
}

void Landscape::drawLandmarks(Node* land) const
{
    constexpr float kGroundBeyondPath = 550;
    bool isShortened = unit_.status != UnitStatus::Missed && stops_.size() != kFullPath;
    char kind = 'a';
    for (const Points& points : getLayout(unit_).landmarks) {
        std::string picture = "map-landmark-" + letter_ + "-" + kind++;
        for (Vec2 point : points) {
            Sprite* landmark = createPicture(picture);
            // Leaves out landmarks that would stand past the ground of a shortened path. Cut to
            // ten stops, the first layout ends at 4109 + 145 = 4254, so nothing may reach beyond
            // 4804.
            if (isShortened && point.x + landmark->getContentSize().width > pathEndX_ + kGroundBeyondPath) break;
            place(land, landmark, point, anchor::bottomLeft, getZIndex(point.y));
        }
    }
}

void Landscape::drawClouds(Node* land) const
{
    // The gap is added before the test, so the first cloud is never nearer than 500 to the left
    // edge. Each then drifts right by 10 a second for a minute and stops.
    for (float x = 0; (x += float(randomInt(500, 1500))) <= pathEndX_ + 700;) {
        Vec2 position(x, float(randomInt(1100, 1300)));
        addToSky(land, "image-unit-map-element-cloud-0" + std::to_string(randomInt(1, 2)), position, anchor::bottomLeft)
            ->runAction(act::moveBy(60, {600, 0}));
    }
}

void Landscape::drawHaze(Node* land) const
{
    float x = 0;
    // Ends after four pieces or once they cover the land, whichever comes first.
    for (int number = 1; number <= 4 && x <= getWidth(); ++number) {
        Sprite* piece = addToSky(land, "sky-o-add" + std::to_string(number), {x, kTop}, anchor::topLeft);
        piece->runAction(act::moveBy(30, {0, 100}));
        x += piece->getContentSize().width;
    }
}

void Landscape::drawWoods(Node* land) const
{
    constexpr Vec2 kPlaces[] = {{485, 1069}, {1602, 1160}, {2660, 1132}, {4532, 1182}, {5131, 1307}};
    auto getPicture = [](int number) { return "sky-g-deco-0" + std::to_string(number); };
    // The first picture is always there, the others only where the path goes beyond their right
    // edge. A missed unit with all six stops ends at 2275 and gets the first two.
    for (int i = 0; i < int(std::size(kPlaces)); ++i)
        if (i == 0 || pathEndX_ > kPlaces[i].x) addToSky(land, getPicture(i + 1), kPlaces[i], anchor::bottomRight);
    addToSky(land, getPicture(6), {getWidth() - 361, kTop}, anchor::topRight);

    for (float x = 1000; x < pathEndX_; x += float(randomInt(600, 1200))) {
        float y = randomInt(0, 1) == 0 ? 1121 : 309;
        place(land, createPicture(getPicture(randomInt(7, 8))), {x, y}, anchor::middle, kGroundZ);
    }
}

void Landscape::drawStars(Node* land) const
{
    for (float x = 0; x < getWidth(); x += float(randomInt(50, 700))) {
        Sprite* star = addToSky(land, "sky-" + letter_ + "-star", {x, float(randomInt(1250, 1500))}, anchor::middle);
        star->setScale(float(randomInt(2, 7)) / 10);
        // From 1 to 5 seconds, drawn for each star, so that they do not all fade together.
        float pause = float(randomInt(100, 500)) / 100;
        star->runAction(act::repeatForever(act::sequence({act::delay(pause), act::fadeOut(1.5f), act::fadeIn(3)})));
    }
}

} // namespace Daily
