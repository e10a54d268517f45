#pragma once

#include <string>
#include <vector>

namespace HalvoGameCommon::RulerCount
{

// Something to measure with.
struct Unit {
    std::string name;
    int count = 0;        // so many are as long as the target
    std::string sentence; // text key; its argument is the answer box
};

struct ProblemStruct {
    bool horizontal = false;
    std::string target, question;
    std::vector<Unit> units; // one or two; the first gives the target its length
    bool asksAfterMeasuring = false;
};

// Rows without anything to count or to answer are left out.
std::vector<ProblemStruct> drawProblems(int level);

} // namespace HalvoGameCommon::RulerCount
