#pragma once

#include <vector>

#include "engine/base/geometry.h"

namespace HalvoGameCommon::Flowers
{

enum class ObjectType { flower, jewel, bug };

struct ObjectInfo {
    ObjectType type = ObjectType::flower;
    engine::Vec2 position;
    int kind = 0; // from 0
    bool isMoving = false, isInSequence = false;
};

struct ProblemStruct {
    std::vector<ObjectInfo> objects; // those that light up come first, in their order
};

std::vector<ProblemStruct> generateProblems(int level);
float getAffordanceInterval();

} // namespace HalvoGameCommon::Flowers
