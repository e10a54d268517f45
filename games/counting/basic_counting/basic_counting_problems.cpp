/*
 * Turns the rows of a level into counts and settings, and works out card numbers and treat places
 * from them. drawLevel comes first, since its counts, card number and layout are what the other
 * functions are given.
 */
#include "games/counting/basic_counting/basic_counting_problems.h"

#include <numeric>
#include <set>

#include "gamekit/figures/places.h"
#include "gamekit/problems/bounded_draw.h"
#include "gamekit/problems/problem_sheet.h"
#include "gamekit/simple_util.h"

namespace HalvoGameCommon::BasicCounting
{

enum Cell { levelCell, dotsCell, layoutCell, cardsCell, problemCell, countCell };

Level drawLevel(int number)
{
    Level level;
    // Settings may be spread over several rows: an empty cell changes nothing, and a later filled
    // one replaces an earlier one.
    for (const SheetRow& row : readLevelRows(number)) {
        if (!row[dotsCell].empty()) level.showsDots = SimpleUtil::iCompare(row[dotsCell], "true");
        if (row[layoutCell] == "fixed") level.layout = Layout::fixed;
        if (row[layoutCell] == "random") level.layout = Layout::random;
        if (row[layoutCell] == "tenframe") level.layout = Layout::tenFrame;
        if (!row[cardsCell].empty()) level.cardCount = std::max(1, SimpleUtil::stoi(row[cardsCell]));
    }
    std::set<int> used;
    for (SheetProblem& problem : readProblems(number, problemCell, EmptyNumber::next)) {
        // Rows without a count may hold just settings. A problem left with no rows is skipped, so
        // pick has something to choose from.
        std::erase_if(problem.rows, [](const SheetRow& row) { return row[countCell].empty(); });
        if (problem.rows.empty()) continue;
        auto draw = [&] {
            const std::string& cell = pick(problem.rows)[countCell];
            return std::pair(drawNumber(cell), isDrawn(cell));
        };
        // Only a drawn number can be a repeat. A count written out in the sheet may come again.
        auto isAgain = [&](auto drawn) { return int(drawn.second && used.contains(drawn.first)); };
        int count = drawBounded("BasicCounting, level " + std::to_string(number), draw, isAgain).first;
        used.insert(count);
        // A count of zero or less makes no problem, which also keeps drawCards in its range.
        if (count > 0) level.counts.push_back(count);
    }
    return level;
}

std::vector<int> drawCards(int answer, int count)
{
    std::vector<int> cards(count);
    // The answer's place is drawn first and the row starts that far below it. Answer 5 with 3
    // cards starts at 3, 4 or 5; answer 2 with 4 cards starts at 1 or 2. Both arguments must be at
    // least 1.
    std::iota(cards.begin(), cards.end(), answer - randomInt(0, std::min(count, answer) - 1));
    return cards;
}

// --- Where the treats lie

constexpr Vec2 kTreat{180, 184}, kMiddle{1024, 1008};

static Vec2 placeInFrames(int index)
{
    // Each frame has rows of five. Index 12 is third in the second frame's upper row, at about x
    // 1569, y 1103; index 7 is third in the first frame's lower row, at about x 479, y 913.
    constexpr Vec2 kStep = kTreat * 1.03f;
    int inSecond = index - 10, i = inSecond < 0 ? index : inSecond;
    float left = 512 + (inSecond < 0 ? -2.18f : 3.7f) * kStep.x;
    return {left + kStep.x * float(i % 5), kMiddle.y + kStep.y * (0.5f - float(i / 5))};
}

// Four treats in turn go to the four quarters, each four to another part of them.
static Vec2 scatter(int index, int count)
{
    constexpr Vec2 kInset{40, 42};
    constexpr float kBelowTheRim = 1290;
    bool isFew = count < 5;
    int width = isFew ? 824 : 904, height = isFew ? 668 : 638;
    int left = 204 + index % 2 * width, right = left + width - 220;
    int low = 192 + index / 2 % 2 * height, high = low + height - 194;
    // Each quarter has six parts, three across and two high, and from index 20 on treats share the
    // last one. Index 6 of 20 goes to the left, upper quarter, part 1: x is drawn from 505 to 587
    // and y from 830 to 955, which becomes x 545 to 627 and y 1204 to 1266.5 on the board.
    int part = std::min(index / 4, 5), third = part % 3;
    int x = isFew ? randomInt(left + width / 3, right - width / 4)
                  : randomInt(left + third * width / 3, right - (2 - third) * width / 3);
    int y = isFew      ? randomInt(low, high - height / 4)
            : part < 3 ? randomInt(low, high - height / 2)
                       : randomInt(low + height / 2, high);
    return {float(x) + kInset.x, std::min(768 + (float(y) + kInset.y) / 2, kBelowTheRim)};
}

bool hasFrames(int count, Layout layout)
{
    return layout == Layout::tenFrame && count > 10;
}

std::vector<Vec2> layOutTreats(int count, Layout layout)
{
    // Used as they are for rows about the middle; the other layouts overwrite them. The clamp
    // keeps a row length of 1 even for no treats.
    std::vector<Vec2> places = placeInRows(count, {.step = kTreat * 1.2f, .length = std::clamp(count, 1, 5)});
    for (int i = 0; i < count; ++i) {
        if (layout == Layout::random)
            places[i] = scatter(i, count);
        else if (hasFrames(count, layout))
            places[i] = placeInFrames(i);
        else
            places[i] += kMiddle;
    }
    return places;
}

} // namespace HalvoGameCommon::BasicCounting
