#pragma once

#include "aipractice/ai_practice_manager.h"
#include "aipractice/ai_problem_info.h"

namespace AIPracticeQuiz
{

// What the server says to an answer in basic practice. What is missing, or of the wrong kind, is empty.
struct BasicReply {
    explicit BasicReply(const Json::Value& data);
    std::string describe(AIOperationType operation) const; // for developers; a line break before each line

    int calculatedLevel = 0;              // the child's
    std::optional<AIProblemInfo> problem; // the next
    bool placement = false;               // it serves to find the level
    int stairCase = 0;                    // where it comes from, in `dump`
    std::vector<std::string> dump;        // "label-level-history"
};

} // namespace AIPracticeQuiz
