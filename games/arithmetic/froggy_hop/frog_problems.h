#pragma once

#include <string>
#include <vector>

namespace HalvoGameCommon::DizaviDez
{

struct ProblemStruct {
    int firstOperand = 0, secondOperand = 0, answer = 0;
    std::vector<int> wrongAnswers; // in any order

    std::string getQuestion() const;      // "3 × 4 ="
    std::vector<int> drawChoices() const; // the answer among up to four wrong ones
};

// What is no product of two numbers is left out.
std::vector<ProblemStruct> loadProblems(int level);

// The near misses of a x b: a factor or the product is off by one or two.
std::vector<int> getOption(int a, int b);

} // namespace HalvoGameCommon::DizaviDez
