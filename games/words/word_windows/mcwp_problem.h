#pragma once

#include <json/value.h>
#include <string>
#include <vector>

namespace MultipleChoiceWP
{

// What a window shows or an answer card says.
struct MQMC_objectInfo {
    int value = 0;
    std::string name, groupName; // word ids: "cat", "pet"
    bool isCorrect = false;
};

// The types that are played in a way of their own. 3 and 11 have two plain windows, 6 has three.
namespace ProblemType
{
enum { count = 1, compare = 2, takeAway = 4, plusAndMinus = 9, missingPart = 10, difference = 12 };
}

struct Problem {
    int type = 0, correctAnswer = 0;
    std::string question, equation;        // the question is a sentence id
    std::vector<std::string> descriptions; // a sentence id for each window
    std::vector<MQMC_objectInfo> windows;

    bool isAboutTreats() const { return windows[0].groupName == "treat"; }
    bool takesFromTwenty() const { return type == 5 || type == 7 || type == 8; }
    // The later windows show what is taken from the first, and open in their order.
    bool isLinked() const { return type == ProblemType::takeAway || takesFromTwenty(); }
    bool takesAway(size_t window) const; // what it shows has gone from the first

    std::vector<std::string> getHints() const;
    std::vector<MQMC_objectInfo> drawOptions(int level) const;
};

// Of the bank's parameters. Those that can't be shown are left out.
std::vector<Problem> readProblems(const Json::Value& parameters);
std::vector<Problem> chooseProblems(const Json::Value& parameters);

} // namespace MultipleChoiceWP
