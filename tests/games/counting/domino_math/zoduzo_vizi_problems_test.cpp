#include "games/counting/domino_math/zoduzo_vizi_problems.h"

#include <gmock/gmock.h>

#include "tests/gamekit/game_files.h"

namespace HalvoGameCommon::ZoduzoVizi
{

struct ZoduzoViziProblems : GameFiles {
    // Cells: mode, marks, layout, deck, shape, problem, number, part that is there, range
    std::vector<int> drawDeck(const std::string& row)
    {
        packSheet("1\t" + row + "\n");
        std::vector<int> values;
        for (const Problem& problem : drawLevel(1).problems)
            for (Domino domino : problem.deck) values.push_back(domino.getValue());
        std::ranges::sort(values);
        return values;
    }
};

TEST_F(ZoduzoViziProblems, TheDeckHoldsWhatMakesTheNumber)
{
    const std::pair<std::string, std::vector<int>> cases[] = {
        {"find\tdomino\twhole\t3\twhole\t1\t14\t\t10~20", {10, 11, 12}},
        {"find\ttally\tsingle\t9\tsingle\t1\t6\t\t3~9", {3, 4, 5}},
        {"make\tdomino\twholeX2_guide\t2\twhole\t1\t9\t4\t8~8", {5, 8}},
        {"make\tdomino\twhole_guide\t2\thalf\t1\t8\t3\t1~1", {1, 5}},
        {"make\tdomino\twhole\t3\thalf\t1\t2\t\t1~3", {1, 1, 3}},
        {"make\tdomino\twhole_guide\t2\thalf\t1\t10\t2", {}}, // no half has 8 pips
        {"find\tdomino\twhole\t3\twhole\t1\t5\t\t7", {}}};
    for (const auto& [row, deck] : cases) EXPECT_EQ(drawDeck(row), deck) << row;
}

TEST_F(ZoduzoViziProblems, AFixedNumberComesWithAnotherDominoEachTime)
{
    packSheet("1\tmake\tdomino\twhole\t4\thalf\t\t10\n1\t\t\t\t\t\t\t10\n1\t\t\t\t\t\t\t10\n");
    std::vector<int> upper;
    for (const Problem& problem : drawLevel(1).problems) upper.push_back(problem.parts[0].up);
    EXPECT_THAT(upper, testing::UnorderedElementsAre(4, 5, 6));
}

TEST(ZoduzoViziLevels, NeverAskForTheSameTwiceRunning)
{
    ParamManager::getInstance()->sheetPath = "games/zoduzovizi/levels.tsv";
    auto getTask = [](const Problem& problem) { return std::pair(problem.question, problem.guide.getValue()); };
    for (int draw = 0; draw < 400; ++draw) {
        Level level = drawLevel(1 + draw % 8);
        EXPECT_EQ(level.problems.size(), 5u);
        EXPECT_EQ(std::ranges::adjacent_find(level.problems, {}, getTask), level.problems.end())
            << "level " << 1 + draw % 8;
    }
}

} // namespace HalvoGameCommon::ZoduzoVizi
