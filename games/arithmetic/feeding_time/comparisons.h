#pragma once

#include <string>
#include <vector>

#include "gamekit/problems/formula.h"

namespace HalvoGameCommon::DizedaVezod
{

// What lies on one leaf.
struct ObjectData {
    enum class Kind { object, number, operation };
    Kind kind = Kind::number;
    int amount = 0;
    Formula formula; // of an operation

    std::string getText() const; // "7" or "3+4"
};

// In the order of the bubbles and of their pictures.
enum class Sign { greater, equal, less };

struct ProblemStruct {
    ObjectData left, right;

    Sign getAnswer() const;
};

// No two of them look alike.
std::vector<ProblemStruct> loadProblems(int level);

} // namespace HalvoGameCommon::DizedaVezod
