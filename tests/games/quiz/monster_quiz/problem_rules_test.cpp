#include "games/quiz/monster_quiz/problem_rules.h"

#include <gmock/gmock.h>
#include <set>

#include "games/quiz/monster_quiz/cells.h"
#include "games/quiz/monster_quiz/figure_search.h"

using namespace MonsterQuiz;

static std::vector<Problem> drawOften(const Problem& row, bool metricOnly = true)
{
    std::vector<Problem> sound;
    for (int i = 0; i < 500; ++i)
        if (Problem problem = row; applyRules(problem, metricOnly)) sound.push_back(problem);
    EXPECT_FALSE(sound.empty());
    return sound;
}

TEST(QuizRulesTest, DifferencesAreTrueNeverNegativeAndBorrowAsAsked)
{
    for (bool borrows : {false, true})
        for (const auto& p : drawOften({"double_digit", 1, "", "10~99-10~99", "", "",
                                        borrows ? "regrouping_true" : "regrouping_false", "", ""})) {
            int a = toNumber(getItem(p.question, 0)), b = toNumber(getItem(p.question, 2));
            EXPECT_GE(a, b);
            EXPECT_EQ(toNumber(p.answer), a - b);
            EXPECT_EQ(a % 10 < b % 10, borrows) << p.question;
        }
}

TEST(QuizRulesTest, TheMissingNumberIsOfferedOnceAmongThree)
{
    for (const auto& p :
         drawOften({"multiple_choice", 1, "make10", "1~9+?=10", "", "1~9", "interval_2,min_1,max_9", "", ""})) {
        EXPECT_EQ(toNumber(getItem(p.question, 0)) + toNumber(p.answer), 10);
        Words options = getItems(p.optionProperty);
        EXPECT_EQ(std::set(options.begin(), options.end()).size(), 3u);
        EXPECT_TRUE(has(options, p.answer));
        EXPECT_FALSE(has(options, "0") || has(options, "10"));
    }
}

TEST(QuizRulesTest, OrderIsByValueAndAscendsUnlessToldOtherwise)
{
    EXPECT_EQ(drawOften({"drag", 1, "order", "", "8~11", "", "", "", ""}).at(0).answer, "8,9,10,11");
    EXPECT_EQ(drawOften({"drag", 1, "order", "descending", "3~22", "", "multiple_5", "", ""}).at(0).answer,
              "20,15,10,5");
}

TEST(QuizRulesTest, InchesOnlyForThoseWhoUseThem)
{
    for (bool metricOnly : {false, true}) {
        std::set<std::string> lengths;
        for (const auto& p : drawOften({"multiple_choice", 1, "ruler", "", "", "7", "interval_3", "", ""}, metricOnly))
            lengths.insert(p.answer + p.extra);
        EXPECT_EQ(lengths, (metricOnly ? std::set<std::string>{"7"} : std::set<std::string>{"3in", "7"}));
    }
}

TEST(QuizRulesTest, AShapeCutInPartsIsOfferedInBothWays)
{
    for (const auto& p :
         drawOften({"click", 1, "division", "circle_1_2,circle_1_4,square_1_2,square_1_4", "", "", "", "", ""})) {
        Words choices = getItems(p.optionProperty);
        EXPECT_EQ(choices.size(), 3u);
        EXPECT_TRUE(has(choices, p.answer));
        EXPECT_EQ(std::ranges::count(choices, p.answer[0], [](const auto& choice) { return choice[0]; }), 2);
    }
}

TEST(QuizFiguresTest, NoWrongFigureCouldBeCalledRight)
{
    for (const auto& [asked, alike] : std::map<std::string, std::string>{
             {"rectangle", "square"}, {"rhombus", "square"}, {"triangle", "right_triangle"}})
        for (const Figure& figure :
             drawFigures({"click", 1, "figure", "plain", "", asked, "find_2,optioncount_20", "", ""})) {
            EXPECT_EQ(figure.isRight, figure.name == asked);
            EXPECT_NE(figure.name, alike);
        }
}

TEST(QuizFiguresTest, TheAskedColourOutlastsRandomOnes)
{
    for (int i = 0; i < 20; ++i)
        for (const Figure& figure :
             drawFigures({"click", 1, "figure", "red", "", "right_triangle", "color_3", "circle", ""}))
            EXPECT_EQ(figure.isRight, figure.color == "red" && figure.name == "right_triangle");
}
