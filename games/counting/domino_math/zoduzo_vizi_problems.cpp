#include "games/counting/domino_math/zoduzo_vizi_problems.h"

#include <optional>
#include <set>

#include "gamekit/problems/bounded_draw.h"
#include "gamekit/problems/problem_sheet.h"
#include "gamekit/simple_util.h"

namespace HalvoGameCommon::ZoduzoVizi
{

enum Cell {
    levelCell,
    modeCell,
    marksCell,
    layoutCell,
    deckCell,
    shapeCell,
    problemCell,
    questionCell,
    givenCell,
    rangeCell
};

namespace
{
struct Rules : Level {
    std::string marks = "domino";
    bool isSingleSlot = false;
    size_t deckSize = 3;
};

struct Draw {
    Problem problem;
    std::string key; // no two of a level share it
    bool isPlayable = true;
};
} // namespace

static void readRules(const SheetRow& row, Rules& rules)
{
    const std::string &mode = row[modeCell], &marks = row[marksCell], &layout = row[layoutCell],
                      &shape = row[shapeCell];
    if (mode == "find" || mode == "make") rules.isMake = mode == "make";
    if (marks == "domino" || marks == "tally" || marks == "random") rules.marks = marks;
    if (layout == "whole" || layout == "single" || layout == "whole_guide" || layout == "wholeX2_guide") {
        rules.isSingleSlot = layout == "single";
        rules.hasGuide = layout.ends_with("guide");
        rules.slots = layout == "wholeX2_guide" ? 2 : 1;
    }
    if (!row[deckCell].empty()) rules.deckSize = size_t(SimpleUtil::stoi(row[deckCell]));
    if (shape == "whole") rules.shape = Shape::whole;
    if (shape == "half") rules.shape = Shape::half;
    if (shape == "single") rules.shape = Shape::single;
}

static int getMostOnHalf(Marks marks)
{
    return marks == Marks::pips ? 6 : 5;
}

// The first of two parts, neither empty and neither above `most`
static int drawPart(int total, int most)
{
    return total > most ? randomInt(total - most, most) : randomInt(1, total - 1);
}

static Domino drawWhole(int value, int most)
{
    int highest = std::min(value, most), up = randomInt(std::max(1, value - highest), highest);
    return {up, value - up};
}

static void drawParts(const Rules& rules, std::optional<int> given, Problem& problem)
{
    int most = getMostOnHalf(problem.marks), &question = problem.question;
    if (rules.slots == 2) {
        int there = given ? *given : drawPart(question, 2 * most);
        problem.parts = {drawWhole(question - there, most), drawWhole(there, most)};
        problem.guide = problem.parts[1];
        return;
    }
    question = std::min(question, rules.isSingleSlot ? most : 2 * most);
    Domino domino{question, 0};
    if (rules.shape == Shape::whole) domino = drawWhole(question, most);
    if (rules.shape == Shape::half) {
        int up = rules.hasGuide && given ? *given : drawPart(question, most);
        domino = {up, question - up};
    }
    problem.parts = {domino};
    problem.guide = {domino.up, 0};
}

static void drawDeck(const Rules& rules, int low, int high, Problem& problem)
{
    std::vector<Domino>& deck = problem.deck;
    Domino right = problem.parts[0];
    bool isWhole = rules.shape == Shape::whole, isAlone = rules.slots == 1;
    deck = {right};
    if (isAlone && rules.shape != Shape::single && rules.hasGuide)
        deck = {{right.down, 0}};
    else if (isAlone && rules.shape == Shape::half)
        deck = {{right.up, 0}, {right.down, 0}};

    int most = getMostOnHalf(problem.marks);
    std::vector<int> values;
    for (int value = std::max(low, 1); value <= std::min(high, isWhole ? 2 * most : most); ++value)
        values.push_back(value);
    shuffle(values);
    for (int value : values) {
        if (isAlone && !rules.hasGuide && !isWhole && value == problem.question) continue;
        if (std::ranges::count(deck, value, &Domino::getValue) > 0) continue;
        deck.push_back(isWhole ? drawWhole(value, most) : Domino{value, 0});
        if (deck.size() == rules.deckSize) break;
    }
    shuffle(deck);
}

static Draw drawProblem(const Rules& rules, const SheetRow& row)
{
    Draw draw;
    Problem& problem = draw.problem;
    auto range = SimpleUtil::splitWithTrim(row[rangeCell].empty() ? "1~12" : row[rangeCell], '~');
    problem.question = drawNumber(row[questionCell]);
    std::optional<int> given;
    if (!row[givenCell].empty()) given = drawNumber(row[givenCell]);
    draw.isPlayable = range.size() >= 2 && problem.question > 0 && given.value_or(0) >= 0;
    if (!draw.isPlayable) return draw;

    bool isTally = rules.marks == "random" ? randomInt(0, 1) : rules.marks == "tally";
    problem.marks = isTally ? Marks::tallies : Marks::pips;
    drawParts(rules, given, problem);
    drawDeck(rules, SimpleUtil::stoi(range[0]), SimpleUtil::stoi(range[1]), problem);
    for (auto [up, down] : problem.parts) {
        draw.key += std::to_string(up) + std::to_string(down);
        if (std::max(up, down) > getMostOnHalf(problem.marks) || std::min(up, down) < 0) draw.isPlayable = false;
    }
    if (isDrawn(row[questionCell])) draw.key = std::to_string(problem.question);
    return draw;
}

Level drawLevel(int number)
{
    constexpr int kGrave = 10;
    Rules rules;
    for (const SheetRow& row : readLevelRows(number)) readRules(row, rules);
    Level level = rules;
    std::set<std::string> used;
    for (const SheetProblem& problem : readProblems(number, problemCell, EmptyNumber::next)) {
        Draw draw = drawBounded(
            "ZoduzoVizi, level " + std::to_string(number), [&] { return drawProblem(rules, pick(problem.rows)); },
            [&](const Draw& one) { return one.isPlayable ? int(used.contains(one.key)) : kGrave; });
        used.insert(draw.key);
        if (draw.isPlayable) level.problems.push_back(draw.problem);
    }
    return level;
}

} // namespace HalvoGameCommon::ZoduzoVizi
