#include "aipractice/ai_problem_info.h"

#include <gmock/gmock.h>

using testing::ElementsAre;

TEST(AIProblemInfo, ReadsWhatItNeedsOfAText)
{
    auto problem = AIProblemInfo::parse("operation_vertical^3x4-2=?^more|10|9,11|more");
    ASSERT_TRUE(problem);
    EXPECT_EQ(problem->templateType, AIProblemTemplateType::vertical);
    EXPECT_EQ(problem->question, "3x4-2=?");
    EXPECT_EQ(problem->operatorType, AIProblemOperatorType::minus) << "it comes before times";
    EXPECT_THAT(problem->choices, ElementsAre("10", "9", "11"));
}

TEST(AIProblemInfo, RefusesWhatCannotBeShown)
{
    for (const char* text : {"", "simple_operation^1+1=?|2|", "simple_operation^1+1=?||3", "simple_operation|2|3",
                             "simple_operation^|2|3", "^1+1=?|2|3", "fractions^1+1=?|2|3"})
        EXPECT_FALSE(AIProblemInfo::parse(text)) << text;
}

TEST(AIProblemInfo, SplitsAQuestionAtItsSigns)
{
    EXPECT_THAT(AIProblemInfo::parseQuestion("12/?=3"), ElementsAre("12", "/", "?", "=", "3"));
    EXPECT_THAT(AIProblemInfo::parseQuestion("-5x"), ElementsAre("", "-", "5", "x"));
}
