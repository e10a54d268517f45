#pragma once

#include "games/stage/common/stage_effects.h"
#include "games/stage/common/stage_spine.h"
#include "games/stage/hungry_caterpillar/hungry_caterpillar_problems.h"

namespace HalvoGameCommon::HungryCaterpillar
{

using namespace StageKit;

// The whole caterpillar, or one part of it.
class LarvaSpine : public StageSpine
{
public:
    bool init(const std::string& skeleton, const Problem& problem);

    // On that place of the skeleton, counted from 1. Mirrored if the stage is, so that it reads as it should.
    void showNumber(int place, const std::string& text);
    Vec2 getPartPosition(int part) const; // 0 is the head

private:
    bool flipped_ = false;
};

} // namespace HalvoGameCommon::HungryCaterpillar
