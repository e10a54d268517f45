#include <unistd.h>

#include "aipractice/ai_problem_info.h"
#include "tests/tools/localserver/served.h"

class PracticeRoutes : public Served
{
protected:
    std::string send(const std::string& problemId, const std::string& answer)
    {
        return ask("math/practiceAI/getV1", "'userId':'" + child + "','mode':'" + mode + "','problemId':'" + problemId +
                                                "','answer':'" + answer + "'");
    }
    // A letter an answer: quick, slow or wrong. Gives the level after each.
    std::vector<int> play(const std::string& answers)
    {
        std::vector<int> levels;
        EXPECT_EQ(send("", ""), "ok");
        for (char kind : answers) {
            AIProblemInfo problem = AIProblemInfo::parse(data["problemId"].asString()).value();
            send(problem.problemId, kind == 'w' ? problem.choices[1] : problem.answer + (kind == 's' ? ".TL" : ""));
            levels.push_back(data["calculatedLevel"].asInt());
        }
        return levels;
    }

    std::string child = "ada", mode = "V1";
};

TEST_F(PracticeRoutes, TheLevelFollowsTheAnswers)
{
    EXPECT_THAT(play("qqsqqqwqqwqwwww"), testing::ElementsAre(1, 1, 1, 1, 1, 2, 2, 2, 2, 2, 2, 1, 1, 1, 1));
    for (const char* each : {"V1", "V1-1", "V1-2"}) {
        mode = each;
        EXPECT_EQ(play(std::string(40, 'q')).back(), 10);
        EXPECT_EQ(play(std::string(30, 'w')).back(), 1);
    }
}

TEST_F(PracticeRoutes, AChildBeginsWhereItsCourseIs)
{
    signUpFamily("hal");
    ask("user/create",
        "'user':[{'userId':'Hal','name':'Hal','dailyInfo':{'dailyLevel':8,'lastTimestamp':'2026-01-01 00:00:00'}}]");
    child = "Hal";
    for (auto [each, level] : {std::pair{"V1", 8}, {"V1-1", 2}, {"V1-2", 2}}) {
        mode = each;
        send("", "");
        EXPECT_EQ(data["calculatedLevel"].asInt(), level) << each;
    }
}

TEST_F(PracticeRoutes, AGameAsksNothingTwice)
{
    for (const char* each : {"V1", "V1-1", "V1-2"})
        for (int game = 0; game < 20; ++game) {
            mode = each;
            send("", "");
            std::set<std::string> questions;
            for (int problem = 0; problem < 10; ++problem) {
                AIProblemInfo asked = AIProblemInfo::parse(data["problemId"].asString()).value();
                EXPECT_TRUE(questions.insert(asked.question).second) << asked.question;
                send(asked.problemId, problem % 3 ? asked.answer : asked.choices[1]);
            }
        }
}

TEST_F(PracticeRoutes, EachChildKeepsItsLevelInEachMode)
{
    auto file = std::filesystem::temp_directory_path() / ("practice" + std::to_string(getpid()) + ".db");
    api.emplace(file);
    play("qqqqqq");
    api.emplace(file);
    EXPECT_EQ(play("q").back(), 3);
    mode = "V1-1";
    EXPECT_EQ(play("q").back(), 1);
    mode = "V1", child = "ben";
    EXPECT_EQ(play("q").back(), 1);
    api.reset();
    std::filesystem::remove(file);
}

TEST_F(PracticeRoutes, ARepeatedRequestGetsTheSameReply)
{
    send("simple_operation^1+1=?|2|3", "2");
    Json::Value first = data;
    for (int i = 0; i < 3; ++i) send("simple_operation^1+1=?|2|3", "2");
    EXPECT_EQ(data, first);
    EXPECT_NE(send("nonsense", "2"), "ok");
    mode = "V9";
    EXPECT_NE(send("", ""), "ok");
}

static bool isTrue(const AIProblemInfo& problem, const std::string& choice)
{
    auto tokens = AIProblemInfo::parseQuestion(problem.question);
    std::ranges::replace(tokens, "?", choice);
    int a = std::stoi(tokens.at(0)), b = std::stoi(tokens.at(2)), c = std::stoi(tokens.at(4));
    char sign = tokens[1][0];
    return sign == '+' ? a + b == c : sign == '-' ? a - b == c : sign == 'x' ? a * b == c : b != 0 && a == b * c;
}

TEST_F(PracticeRoutes, EveryProblemHasJustOneTrueChoiceAndFitsItsLayout)
{
    using enum AIProblemTemplateType;
    std::set<AIProblemTemplateType> templates;
    for (std::string each : {"V1", "V1-1", "V1-2"})
        for (int level = 1; level <= 10; ++level) {
            ask("math/practiceAI/getTimeLimitV1",
                "'userId':'ada','mode':'" + each + "','level':" + std::to_string(level));
            ASSERT_EQ(data["problemV"].size(), 80u);
            std::string previous;
            for (const Json::Value& text : data["problemV"]) {
                SCOPED_TRACE(text.asString());
                AIProblemInfo problem = AIProblemInfo::parse(text.asString()).value();
                EXPECT_NE(std::exchange(previous, problem.question), problem.question);
                EXPECT_EQ(std::set(problem.choices.begin(), problem.choices.end()).size(), problem.choices.size());
                EXPECT_LE(problem.choices.size(), 6u);
                for (const std::string& choice : problem.choices) {
                    EXPECT_THAT(choice, testing::MatchesRegex("0|[1-9][0-9]{0,3}"));
                    EXPECT_EQ(isTrue(problem, choice), choice == problem.answer) << choice;
                }
                const char* form = problem.templateType == objects            ? "[12]?[0-9][-+]1?[0-9]=\\?"
                                   : problem.templateType == vertical         ? "[0-9]+[-+x][0-9]+=\\?"
                                   : problem.templateType == verticalDivision ? "[0-9]{1,3}/[1-9]=\\?"
                                                                              : ".{5,10}";
                EXPECT_THAT(problem.question, testing::MatchesRegex(form));
                templates.insert(problem.templateType);
            }
        }
    EXPECT_EQ(templates.size(), 8u);
}
