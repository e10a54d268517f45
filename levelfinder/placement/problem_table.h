#pragma once

#include <string>
#include <vector>

namespace LevelFinder
{

struct ProblemStruct {
    int level = 0, number = 0; // both from 1
    bool multipleChoice = false;
    std::string kind, questionKey;
    std::string data, choices; // what they mean depends on the kind
    std::string answer;
    bool notScored = false;
};

// The problems of the placement test. Who asks counts levels and problems from 0.
class ProblemTable
{
public:
    void loadProblems();

    const std::vector<ProblemStruct>& getProblems() const { return problems_; }
    const ProblemStruct* findProblem(int level, int progress) const;
    int getProblemCount(int level) const;
    int getMaxLevel() const; // -1 without problems

private:
    std::vector<ProblemStruct> problems_;
};

// "12+5=?" is 12, +, 5, = and ?.
std::vector<std::string> parseFormula(const std::string& formula);

} // namespace LevelFinder
