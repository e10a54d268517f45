#pragma once

#include <map>
#include <string>
#include <vector>

namespace HalvoGameCommon::ZoduzUdodu
{

// A ruler, and where on it the tally hides.
struct ProblemStruct {
    enum class Question { find, more, less };

    bool isNumberVisible = false; // the inner ticks have numbers
    int rulerMin = 0, rulerMax = 0, rulerInterval = 0;
    std::string answer; // "15", or "3/4" on a ruler that ends at 1
    Question question = Question::find;
    int offsetNumber = 0, baseNumber = 0; // so many more or less than that

    bool isFraction() const { return rulerMax == 1; }
    int getTickCount() const;
    std::string getTickText(int tick) const;
    bool isBaseTick(int tick) const;
    float getTarget() const; // from 0 at the left end to 1 at the right one
};

// No two have the same answer.
std::vector<ProblemStruct> loadProblems(int level);

// How a problem is put to the child.
struct Wording {
    std::string setting; // names the sentence's key
    std::vector<std::string> numbers;
    std::string clip; // none for a fraction
    std::map<std::string, float> clipNumbers;
};
Wording getWording(const ProblemStruct& problem, const std::string& language);

} // namespace HalvoGameCommon::ZoduzUdodu
