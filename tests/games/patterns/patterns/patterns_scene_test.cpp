#include "games/patterns/patterns/patterns_scene.h"

#include "gamekit/dragging/vesk_slot.h"
#include "gamekit/param_manager.h"
#include "games/patterns/patterns/pattern_page.h"
#include "tests/gamekit/game_on_sheet.h"

using namespace HalvoGameCommon;
using namespace HalvoGameCommon::Patterns;
using testing::ElementsAre;
using testing::UnorderedElementsAre;

// Cells: level, problem, pattern, note, theme, options
class PatternsTest : public GameOnSheet<PatternsScene>
{
protected:
    VeskSlot* blank() { return game->getPage()->getLastFreeSlot(); }
    PatternObject* choice(const std::string& value)
    {
        return *std::ranges::find(game->getPage()->getChoices(), value, &PatternObject::getTitle);
    }
};

TEST_F(PatternsTest, AWrongThingGoesBackAndTheRightOneStays)
{
    start("Patterns", "1\t1\tAB_ABA\t\tlunch\tanswer_position=5\n1\t2\tABAB\t\ttrain\tanswer_position=4\n");
    Vec2 home = at(choice("B"));
    driver->drag(home, {100, 100});
    driver->wait(0.5);
    interruptDrag(home, at(blank()));
    EXPECT_EQ(misses(), 0);
    driver->drag(home, at(blank()));
    driver->wait(0.5);
    EXPECT_EQ(misses(), 1);
    EXPECT_LT(at(choice("B")).distance(home), 1);

    size_t shown = all<PatternObject>().size();
    EXPECT_TRUE(game->showHint());
    EXPECT_EQ(all<PatternObject>().size(), shown + 1);
    driver->press(at(choice("A")));
    driver->moveTo(at(blank()));
    EXPECT_EQ(blank(), nullptr) << "it drops without being let go";
    EXPECT_EQ(all<PatternObject>().size(), shown);
    EXPECT_FALSE(game->showHint()) << "which would cost the star";
    driver->release();
    driver->wait(2.2f);
    EXPECT_EQ(state().getCurrentProblem(), 0) << "five things cheer first";
    driver->wait(3);
    EXPECT_EQ(state().getCurrentProblem(), 1);
    EXPECT_EQ(all<PatternPage>().size(), 1u);
}

TEST_F(PatternsTest, TheTutorialLetsOnlyTheRightThingMove)
{
    driver->startGame("Patterns", 0);
    game = all<PatternsScene>().at(0);
    driver->drag(at(choice("A")), at(blank()));
    EXPECT_EQ(misses(), 0);
    driver->drag(at(choice("B")), at(blank()));
    EXPECT_EQ(blank(), nullptr);
}

TEST_F(PatternsTest, ProblemsAreMadeAsTheSheetSays)
{
    start("Patterns", "1\t5\tAAB_AAB\t\tduck\tanswer_position=3,6/answer_count=2\n"
                      "1\t\t2\t\tflag\tincrement=3/count=4/answer_position=3/wrong_answer_count=99\n"
                      "1\t\tABAB\t\tgarden\tanswer_position=4\n"
                      "1\t\tABAB\t\ttrain\tanswer_position=9\n"
                      "1\t\tABXB\t\ttrain\tanswer_position=4\n"
                      "1\t2\tABAB\t\twash\tanswer_position=4/answer_count=3\n"
                      "1\t10\tABCABC\t\ttrain\tanswer_position=4\n"
                      "1\t11\t2\t\tflag\tincrement=3/count=99999999999/answer_position=3\n"
                      "8\t1\tABAB\t\twash\tanswer_position=4\n");
    auto problems = loadProblems(1);
    ASSERT_EQ(problems.size(), 5u);
    EXPECT_THAT(problems[0].choices, UnorderedElementsAre("A", "B"));
    EXPECT_THAT(problems[1].blanks, ElementsAre(2, 5));
    EXPECT_THAT(problems[1].choices, UnorderedElementsAre("B", "B", "A"));
    EXPECT_THAT(problems[2].elements, ElementsAre("2", "5", "8", "11"));
    EXPECT_THAT(problems[2].choices, UnorderedElementsAre("8", "2", "5", "11", "6", "7", "9", "10"));
    EXPECT_THAT(problems[3].choices, UnorderedElementsAre("A", "B"));
    EXPECT_EQ(problems[4].elements.size(), 20u);
    EXPECT_THAT(loadProblems(8).at(0).choices, UnorderedElementsAre("A", "B", "C"));
}

// The row itself tells what belongs into a blank: in the shortest period that fits what is shown, the same place
// of another period is shown and holds the answer.
static bool showsItsAnswers(const Problem& problem)
{
    const auto& row = problem.elements;
    for (size_t period = 1; period < row.size(); ++period) {
        std::map<size_t, std::string> shown;
        bool fits = true;
        for (size_t i = 0; i < row.size(); ++i)
            if (!problem.blanks.contains(i)) fits &= shown.try_emplace(i % period, row[i]).first->second == row[i];
        if (fits) return std::ranges::all_of(problem.blanks, [&](size_t i) { return shown[i % period] == row[i]; });
    }
    return false;
}

TEST(PatternsLevelsTest, EachBlankHasOneAnswer)
{
    ParamManager::getInstance()->sheetPath = "games/patterns/levels.tsv";
    for (int round = 0; round < 11 * 40; ++round) {
        int level = round % 11;
        auto problems = loadProblems(level);
        EXPECT_EQ(problems.size(), level == 0 ? 2u : 5u);
        for (const Problem& problem : problems) {
            SCOPED_TRACE(testing::PrintToString(problem.elements) + testing::PrintToString(problem.blanks));
            EXPECT_NE(std::ranges::count(problem.choices, problem.choices[0]), std::ssize(problem.choices));
            if (problem.theme->showsNumbers())
                EXPECT_GT(std::stoi(problem.elements.back()), 0);
            else
                EXPECT_TRUE(showsItsAnswers(problem));
        }
    }
}
