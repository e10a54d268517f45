#include "practice/generator/problem_data.h"

using testing::AllOf;
using testing::AnyOf;
using testing::Contains;
using testing::ElementsAre;
using testing::FieldsAre;
using testing::Ge;
using testing::IsEmpty;
using testing::Le;
using testing::Message;
using Problem = ProblemData::Problem;

namespace
{

class ProblemDataTest : public testing::Test
{
protected:
    std::vector<Problem> generate(const std::string& code, int count)
    {
        ProblemData data(random);
        EXPECT_TRUE(data.generateData({.levelCode = code, .problemCount = count})) << code;
        return data.problemList;
    }
    std::mt19937 random{7};
};

// Carries of a sum, borrows of a difference
int countRegroupings(const Problem& problem)
{
    int count = 0;
    for (int unit = 10; unit <= 1000; unit *= 10) {
        int a = problem.lhs % unit, b = problem.rhs % unit;
        count += problem.op == '+' ? a + b >= unit : a < b;
    }
    return count;
}

} // namespace

TEST_F(ProblemDataTest, EveryCodeKeepsToItsNumbersEvenWhenItRunsDry)
{
    constexpr int kAny = -1;
    struct Code {
        std::string code, signs;
        int least, most, regroupings;
    };
    const Code codes[] = {
        {"QA.6", "+", 2, 8, 0},       {"QA.8", "+", 4, 10, kAny},   {"QA.10", "+", 6, 12, kAny},
        {"QA.12", "+", 8, 18, kAny},  {"QA.14", "+", 6, 15, kAny},  {"QA.16", "+", 9, 18, kAny},
        {"QA.18", "+", 11, 20, kAny}, {"QA.20", "+", 10, 20, kAny}, {"QS.10", "-", 0, 4, kAny},
        {"QS.11", "-", 9, 19, kAny},  {"QS.14", "-", 2, 10, kAny},  {"QS.16", "-", 1, 19, kAny},
        {"QS.17", "-", 19, 29, kAny}, {"QS.18", "-", 1, 10, kAny},  {"QS.19", "-", 18, 50, kAny},
        {"QS.20", "-", 0, 15, kAny},  {"QF.10", "+-", 2, 20, kAny}, {"MQBA.1", "+", 5, 10, kAny},
        {"MQBA.2", "-", 2, 9, kAny},  {"MQBA.3", "-", 1, 10, 0},    {"MQBA.4", "+", 2, 10, kAny},
        {"MQBA.5", "-", 2, 9, kAny},  {"MQBA.9", "x", 4, 16, kAny}, {"MQBA.11", "x", 1, 81, kAny},
        {"DD.1", "+", 11, 20, kAny},  {"DD.2", "-", 2, 19, 1},      {"DD.3", "+-", 10, 90, 0},
        {"DD.4", "+", 12, 99, 0},     {"DD.5", "+", 20, 28, 1},     {"DD.6", "+", 20, 99, 0},
        {"DD.7", "+", 30, 98, 1},     {"DD.8", "+", 30, 99, 1},     {"DD.9", "-", 10, 99, 0},
        {"DD.10", "-", 10, 88, 0},    {"DD.11", "-", 11, 89, 1},    {"DD.12", "-", 10, 79, 1},
        {"DD.13", "+", 200, 900, 0},  {"DD.14", "+", 110, 999, 0},  {"DD.15", "-", 100, 800, 0},
        {"DD.16", "-", 100, 989, 0},  {"DD.17", "+", 202, 999, 0},  {"DD.18", "-", 100, 798, 0},
        {"DD.19", "+", 210, 999, 1},  {"DD.20", "-", 100, 899, 1},  {"MQDD.1", "+-", 100, 1000, kAny}};
    for (const Code& code : codes)
        for (int count : {5, 5, 5, 10, 10, 100}) {
            auto problems = generate(code.code, count);
            ASSERT_EQ(int(problems.size()), count) << code.code;
            for (const Problem& problem : problems) {
                SCOPED_TRACE(Message() << code.code << ": " << problem.lhs << problem.op << problem.rhs);
                ASSERT_THAT(code.signs, Contains(problem.op));
                ASSERT_THAT(problem.answerValue, AllOf(Ge(code.least), Le(code.most)));
                ASSERT_THAT(code.regroupings, AnyOf(kAny, countRegroupings(problem)));
            }
        }
}

TEST_F(ProblemDataTest, ProblemsDifferUntilACodeHasNoMore)
{
    auto countDifferent = [&](const std::string& code, int count, auto key) {
        std::set<int> seen;
        for (const Problem& problem : generate(code, count)) seen.insert(std::invoke(key, problem));
        return seen.size();
    };
    auto pair = [](const Problem& problem) { return 1000 * problem.lhs + problem.rhs; };
    EXPECT_EQ(countDifferent("QA.6", 28, pair), 28u);
    EXPECT_EQ(countDifferent("DD.5", 30, pair), 30u);
    EXPECT_EQ(countDifferent("QA.18", 20, pair), 16u);
    EXPECT_EQ(countDifferent("QA.20", -1, pair), 21u);
    EXPECT_EQ(countDifferent("MQBA.1", 8, &Problem::answerValue), 5u);
    EXPECT_EQ(countDifferent("DD.10", 40, &Problem::lhs), 40u);
    EXPECT_EQ(countDifferent("DD.13", 8, &Problem::lhs), 8u);
    EXPECT_THAT(generate("QA.20", 0), IsEmpty());
    EXPECT_FALSE(ProblemData(random).generateData({.levelCode = "QA.7", .problemCount = 3}));
}

TEST_F(ProblemDataTest, DrawsFromItsOwnSourceAlone)
{
    std::mt19937 shared = randomEngine(), own = random;
    auto problems = generate("DD.19", 5);
    random = own;
    EXPECT_EQ(generate("DD.19", 5), problems);
    EXPECT_EQ(randomEngine(), shared);
}

TEST_F(ProblemDataTest, AFileIsReadAndRepeated)
{
    const std::string head = "set,,\na,1,\nb,1,\nc,0,\nd,order,\ne,order,\n";
    ProblemData data(random);
    ASSERT_TRUE(data.setData({.problemCount = 5}, head + "7x8,,\n  ,,\n8/2,,\n9-5,,\n"));
    std::vector<int> answers;
    for (const Problem& problem : data.problemList) answers.push_back(problem.answerValue);
    EXPECT_THAT(answers, ElementsAre(56, 4, 4, 56, 4));

    for (std::string line : {"3+4+5,,", " 3+4,,", "34,,", "3+4,"})
        EXPECT_FALSE(ProblemData(random).setData({.problemCount = 1}, head + line)) << line;
    EXPECT_TRUE(ProblemData(random).setData({.problemCount = 3}, head));
    EXPECT_TRUE(ProblemData(random).setData({.problemCount = 3}, head + "8/0,,"));
}

TEST(ProblemMetadataTest, LevelsAreCountedAndNumbered)
{
    const std::string head = "sums,,,,,\na,1,,,,\nb,1,,,,\nlevels,2,,,,\n,,,,,\n1,QA.6,0,auto,5,\n";
    ProblemMetadata levels;
    ASSERT_TRUE(levels.setData(head + "2,own,3,file,8,own.csv\n"));
    EXPECT_THAT(levels.levelList,
                ElementsAre(FieldsAre(1, "QA.6", 0, true, 5, ""), FieldsAre(2, "own", 3, false, 8, "own.csv")));
    for (std::string rest : {"", "3,QA.8,0,auto,5,", "\n2,QA.8,0,auto,5,"})
        EXPECT_FALSE(ProblemMetadata().setData(head + rest)) << rest;
}
