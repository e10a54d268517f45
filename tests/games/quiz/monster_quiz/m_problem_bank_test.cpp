#include "games/quiz/monster_quiz/m_problem_bank.h"

#include <gmock/gmock.h>
#include <set>

#include "foundation/vesk_util.h"
#include "games/quiz/monster_quiz/layouts/layouts.h"
#include "tests/gamekit/game_files.h"

using namespace MonsterQuiz;
using QuizBankTest = GameFiles;

static const std::string kSheet = problemsFolder + "problemSheet.csv";

static Words takeFallbacks()
{
    Words names;
    eachMissing([&](const std::string&, const std::string& name) { names.push_back(name); });
    forgetMissing();
    return names;
}

TEST_F(QuizBankTest, ARowThatCanOnlyRepeatIsKeptAndLogged)
{
    pack(kSheet, "form,1,block,,,7,10\nform,1,block,,,7,10\nform,2,block,,,7,10\n\nshort\n");
    forgetMissing();
    EXPECT_EQ(MProblemBank::loadData("form", 1, true).size(), 2u);
    EXPECT_EQ(takeFallbacks().size(), 1u);
}

TEST_F(QuizBankTest, EveryQuizDrawsWithoutFallbackAndEveryLayoutOccurs)
{
    Files::getInstance()->setBundlePath("games/quiz/monster_quiz/bundle");
    std::set<std::pair<std::string, int>> quizzes;
    for (const auto& row : VeskUtil::readCSV(Files::getInstance()->getString(kSheet)))
        if (row[0] != "type") quizzes.emplace(row[0], toNumber(row[1]));
    forgetMissing();

    std::set<const Layout*> reached;
    for (const auto& [type, level] : quizzes)
        for (int round = 0; round < 20; ++round)
            for (const Problem& p : MProblemBank::loadData(type, level, round % 2)) {
                ASSERT_TRUE(findLayout(p)) << level;
                reached.insert(findLayout(p));
                EXPECT_FALSE(p.question == "whole" && p.answer == "triangle") << "half of it is a triangle, too";
                bool offersAnswer = p.subType != "table_graph" &&
                                    (type == "multiple_choice" || (type == "click" && p.subType == "counting"));
                if (!offersAnswer) continue;
                Words options = getItems(p.optionProperty);
                EXPECT_EQ(std::ranges::count(options, p.answer), 1) << level;
                EXPECT_GE(options.size(), 3u) << level;
            }
    EXPECT_THAT(takeFallbacks(), testing::IsEmpty());
    for (const Layouts* layouts :
         {&getDragLayouts(), &getFormLayouts(), &getClickLayouts(), &getMultipleChoiceLayouts(), &getKeypadLayouts(),
          &getArithmeticLayouts(), &getColumnLayouts()})
        for (const auto& [name, layout] : *layouts) EXPECT_TRUE(reached.contains(&layout)) << name;
}
