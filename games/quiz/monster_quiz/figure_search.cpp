/*
 * Chooses the shapes shown for a "find the ..." question and marks which of them are right.
 * drawFigures reads the settings, has drawByQuality or drawByShape make the list, then recolours
 * it if asked and shuffles it. The isRight flag travels inside each figure, so the shuffling can't
 * separate a shape from its verdict. Shapes of another name are filtered by passesFor or by their
 * side count, so that none of the wrong ones is also a fair answer.
 */
#include "games/quiz/monster_quiz/figure_search.h"

#include "engine/services/random.h"
#include "games/quiz/monster_quiz/cells.h"

namespace MonsterQuiz
{

using engine::pick;
using Figures = std::vector<Figure>;

static const Words kColors = {"yellow", "blue", "red"};

bool isSizeWord(const std::string& word)
{
    return has({"biggest", "largest", "smallest"}, word);
}

bool isQuality(const std::string& word)
{
    return isSizeWord(word) || has(kColors, word) || word == "half" || word == "whole";
}

// The relation runs one way: a right_triangle passes for a triangle, but a triangle doesn't pass
// for a right_triangle.
bool passesFor(const std::string& figure, const std::string& asked)
{
    return figure == asked || (asked == "triangle" && figure == "right_triangle") ||
           (asked == "rectangle" && figure == "rhombus") ||
           (figure == "square" && (asked == "rectangle" || asked == "rhombus"));
}

// Drops every name that would also be right, not just the asked one. Colours go through here too;
// for them passesFor comes down to plain equality.
static Words getOthers(Words names, const std::string& asked)
{
    std::erase_if(names, [&](const std::string& name) { return passesFor(name, asked); });
    return shuffled(names);
}

// "4", "3|4", ">4" or "<4"
static bool hasSides(const std::string& figure, const std::string& wanted)
{
    int sides = figureSideM.at(figure);
    if (wanted.starts_with('>')) return sides > toNumber(wanted.substr(1));
    if (wanted.starts_with('<')) return sides < toNumber(wanted.substr(1));
    return has(getItems(wanted, '|'), std::to_string(sides));
}

static Figures drawByQuality(const Problem& p, bool onlyTwo)
{
    const std::string& name = p.answer;
    if (isSizeWord(p.question)) {
        bool wantsSmall = p.question == "smallest";
        Figures figures = {{.name = name, .scale = 0.7f, .isRight = wantsSmall},
                           {.name = name, .scale = 1.3f, .isRight = !wantsSmall}};
        // At scale 1 it stands between 0.7 and 1.3, so it is neither the smallest nor the largest.
        if (!onlyTwo) figures.push_back({name});
        return figures;
    }
    Words others = getOthers(getItems(p.options), name);
    if (has(kColors, p.question)) {
        // Each wrong figure misses one thing: the first has the shape in another colour, the
        // second the colour on another shape. Neither word of the question is enough alone.
        Figures figures = {{.name = name, .color = p.question, .isRight = true},
                           {name, getOthers(kColors, p.question)[0]}};
        if (!others.empty()) figures.push_back({others[0], p.question});
        return figures;
    }
    bool wantsHalf = p.question == "half";
    Figures figures = {{.name = name, .isHalf = wantsHalf, .isRight = true}, {.name = name, .isHalf = !wantsHalf}};
    // Two others a and b give a half, a whole and b half; a single one gives a half and a whole;
    // none adds nothing.
    for (size_t i = 0; i < std::min<size_t>(3, 2 * others.size()); ++i)
        figures.push_back({.name = others[i / 2], .isHalf = i % 2 == 0});
    return figures;
}

static Figures drawByShape(const Problem& p, size_t find, size_t count)
{
    Words right, wrong;
    if (p.question == "side" || p.question == "angle") {
        for (const auto& [name, sides] : figureSideM)
            if (hasSides(name, p.answer)) right.push_back(name);
        Words rest = figureV;
        std::erase_if(rest, [&](const std::string& name) { return has(right, name); });
        while (!rest.empty() && wrong.size() < count) wrong.push_back(pick(rest));
    } else {
        right = {p.answer};
        wrong = getOthers(getItems(p.extra).size() >= 2 ? getItems(p.extra) : figureV, p.answer);
    }
    // At most "find" right ones go in first, then wrong ones until there are "count" in all or
    // none is left: 3 and 10 give 3 right and 7 wrong.
    Figures figures;
    while (!right.empty() && figures.size() < find) figures.push_back({.name = pick(right), .isRight = true});
    for (const auto& name : wrong)
        if (figures.size() < count) figures.push_back({name});
    return figures;
}

Figures drawFigures(const Problem& p)
{
    Counts settings = getOptionProperty(p.optionProperty);
    int find = std::max(1, settings["find"]), count = settings["optioncount"] > 0 ? settings["optioncount"]
                                                      : find > 1                  ? 10
                                                                                  : 5;
    Figures figures =
        isQuality(p.question) ? drawByQuality(p, settings["option"] == 2) : drawByShape(p, size_t(find), size_t(count));
    // A colour question keeps its colours, since repainting would make isRight untrue.
    if (settings["color"] > 1 && !has(kColors, p.question)) {
        Words colors = shuffled(kColors);
        colors.resize(std::min(colors.size(), size_t(settings["color"])));
        // The first figures get one different colour each, the rest a random one. Until now the
        // right ones may stand in front, and without this shuffle they would be the ones with
        // differing colours.
        engine::shuffle(figures);
        for (size_t i = 0; i < figures.size(); ++i) figures[i].color = i < colors.size() ? colors[i] : pick(colors);
    }
    engine::shuffle(figures);
    return figures;
}

} // namespace MonsterQuiz
