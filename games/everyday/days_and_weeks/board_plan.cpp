#include "games/everyday/days_and_weeks/board_plan.h"

#include <numeric>

#include "foundation/format_text.h"
#include "foundation/vesk_util.h"
#include "gamekit/problems/bounded_draw.h"

namespace DaysAndWeeks
{

static constexpr Size kDay{268, 560}, kMonth{960, 94}, kDate{160, 160};
static constexpr Vec2 kFirstDay{220, 930}, kFirstMonth{705, 1194}, kFirstDate{170, 1032}, kFirstScattered{1420, 218};
static constexpr int kCells = 42;

static float getWait(int turn)
{
    return 0.5f + 0.1f * float(turn);
}

// The later a card flies out, the shorter it lands of its anchor. It doesn't move along the line of anchors, where it
// would hide a neighbour.
static Vec2 getLanding(Vec2 slot, Vec2 anchor, int turn, bool isInARow)
{
    constexpr float kShortATurn = 15;
    Vec2 back = (slot - anchor).normalized() * (kShortATurn * float(turn));
    return anchor + (isInARow ? Vec2(0, back.y) : Vec2(back.x, 0));
}

static std::vector<CardPlan> planLine(Vec2 first, Vec2 step, Size size, std::vector<Vec2> anchors)
{
    shuffle(anchors);
    std::vector<CardPlan> cards;
    for (int i = int(anchors.size()) - 1; i >= 0; --i) {
        Vec2 along = step * float(i);
        int turn = int(cards.size());
        Vec2 start = getLanding(first + along, anchors[size_t(i)], turn, step.y == 0);
        cards.push_back({i, i, first + along, start, {{along.x, -along.y}, size}, getWait(turn)});
    }
    return cards;
}

static std::vector<CardPlan> planWeek(int firstWeekday)
{
    std::vector<CardPlan> cards =
        planLine(kFirstDay, {kDay.width, 0}, kDay,
                 {{132, -32}, {474, 68}, {734, 58}, {1024, -32}, {1324, 48}, {1592, -22}, {1924, 18}});
    for (CardPlan& card : cards) card.index = card.column = (card.index + firstWeekday) % 7;
    return cards;
}

static std::vector<CardPlan> planCalendar(int year, int month, int firstWeekday)
{
    const int first = (getWeekDay(year, month, 1) - firstWeekday + 7) % 7, days = getDayCount(year, month);
    auto getDate = [&](int cell) { return cell >= first && cell < first + days ? cell - first + 1 : 0; };
    std::vector<int> others(kCells);
    std::iota(others.begin(), others.end(), 0);
    shuffle(others);

    std::vector<CardPlan> cards;
    int flying = 0;
    for (int cell = 0; cell < kCells; ++cell) {
        Vec2 corner = Vec2(float(cell % 7), float(cell / 7)) * kDate.width,
             slot = kFirstDate + Vec2(corner.x, -corner.y);
        CardPlan card{getDate(cell), (cell + firstWeekday) % 7, slot, slot, {corner, kDate}};
        int place = getDate(others[size_t(cell)]) - 1;
        if (card.index > 0 && place >= 0 && randomInt(0, 1) == 1) {
            Vec2 untidy{float(randomInt(0, 19)), float(randomInt(0, 19))};
            card.start = kFirstScattered + Vec2(float(place / 8), float(place % 8)) * kDate.width + untidy;
            card.wait = getWait(flying++);
        }
        cards.push_back(card);
    }
    return cards;
}

BoardPlan planBoard(int level, int thisYear, int thisMonth, int firstWeekday)
{
    if (level == 1)
        return {Kind::week,      0,           kFolder + "Days/days_image_week_" + getSeason(thisMonth) + ".png",
                "DaysOfTheWeek", {1024, 930}, planWeek(firstWeekday)};
    if (level == 2)
        return {Kind::months,
                0,
                kFolder + "Months/days_image_months.png",
                "MonthsOfTheYear",
                {705, 677},
                planLine(kFirstMonth, {0, -kMonth.height}, kMonth,
                         {{1934, 180},
                          {1924, 278},
                          {1954, 376},
                          {1934, 472},
                          {1924, 568},
                          {1934, 664},
                          {1944, 778},
                          {1938, 878},
                          {1944, 978},
                          {1954, 1088},
                          {1914, 1188},
                          {1934, 1284}})};
    const int month = level - 2;
    if (month < 1 || month > 12) return {};
    std::string name = VeskUtil::convertFirstLetterToUppercase(VeskUtil::stringToLower(kMonthNames[month - 1]));
    return {Kind::calendar,
            month,
            kFolder + formatText("Calendar/days_image_calendar_%d.png", month),
            name + "_song",
            {650, 632},
            HalvoGameCommon::drawBounded(
                "DaysAndWeeks", [&] { return planCalendar(thisYear, month, firstWeekday); },
                [](const auto& cards) { return std::ranges::all_of(cards, &CardPlan::startsInPlace); })};
}

} // namespace DaysAndWeeks
