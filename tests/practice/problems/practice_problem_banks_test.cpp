#include "practice/problems/practice_problem_banks.h"

#include "practice/problems/practice_files.h"
#include "practice/problems/practice_problem_unit.h"
#include "practice/problems/quick_fact.h"
#include "tests/foundation/device.h"

using testing::ElementsAre;
using testing::FieldsAre;
using PracticeBanksTest = Device;

TEST_F(PracticeBanksTest, ARegularFileIsReadAsFarAsItMakesSense)
{
    pack(PracticeFiles::kFolder + "unit.json", R"({"Problems": [
        {"Problem_Format": "Keypad Problem: Text", "Correct_Answer": 7, "ChoiceLists": [{"Text": "8"}], "Question_Body": []},
        "no problem",
        {"Problem_Format": "Multiple Choice: Table", "Correct_Answer": "1", "Can_Reorder_Choice": 1, "Topics": "a,,b",
         "ImageLists": [{"Filename": "cat.png", "Repeat": "3"}],
         "ChoiceLists": [{"IsCorrect": true, "Image": 4, "GraphList": [{"name": "cat", "value": 3}]}]}]})");
    Json::Value level = PracticeProblemView_ProblemBank().generateParametersWithKey("unit");
    EXPECT_EQ(level["topics"][1].size(), 3u);
    auto problems = PracticeProblemUnit::readAll(level);
    ASSERT_EQ(problems.size(), 2u);
    EXPECT_EQ(problems[0].correctAnswer, "7");
    EXPECT_TRUE(problems[0].choices.empty() && problems[0].images.empty() && problems[0].isVertical());
    EXPECT_EQ(problems[1].correctAnswer, "");
    EXPECT_TRUE(problems[1].canReorderChoice && problems[1].choices.at(0).isCorrect);
    EXPECT_EQ(problems[1].images.at(0).repeat, 3);
    EXPECT_THAT(problems[1].choices[0].graph, ElementsAre(FieldsAre("cat", 3)));
}

TEST_F(PracticeBanksTest, AGameTakesFifteenOrWhatThereIs)
{
    auto count = [](const std::string& key) {
        return TimedPractice_ProblemBank().generateParametersWithKey(key)["problems"].size();
    };
    std::string facts;
    for (int i = 0; i < 20; ++i) facts += std::to_string(i) + " + 1 = ?\n";
    pack(PracticeFiles::kFolder + "long.tsv", facts);
    pack(PracticeFiles::kFolder + "short.tsv", "  # sums\r\n1 + 1 = ?\r\n\r\n2 + ? = 3\r\n");
    EXPECT_EQ(count("long"), 15u);
    EXPECT_EQ(count("short"), 2u);
    EXPECT_EQ(count("missing"), 0u);
    EXPECT_EQ(TrueFalsePractice_ProblemBank().generateParametersWithKey("missing")["problems"].size(), 0u);
    PracticeFiles::setPlaysAll(true);
    EXPECT_EQ(count("long"), 20u);
}

TEST(QuickFactTest, TheUnknownMayStandAnywhere)
{
    for (auto [text, answer] : {std::pair{"3+4=?", 7},
                                {"12 + ? = 20", 8},
                                {"7-?=4", 3},
                                {"?-3=4", 7},
                                {"7=?+3", 4},
                                {"4=9-?", 5},
                                {"10-3-2=?", 5},
                                {"9-3 2=?", 4},
                                {"", 0}})
        EXPECT_EQ(QuickFact(text).answer, answer) << text;
}
