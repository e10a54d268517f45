#pragma once

#include "engine/engine.h"

// A medal on a mission's banner: one that is won, or one that fills clockwise on the way to it.
class MissionMedalView : public Node
{
public:
    static constexpr float kSide = 174;

    static MissionMedalView* create(bool full, int slot) { return make<MissionMedalView>(full, slot); } // 0 to 4
    using Node::init;
    bool init(bool full, int slot);

    void setProgress(float share); // of one that isn't full
    float getProgress() const { return progress_; }

private:
    DrawNode* hiddenSector_ = nullptr;
    float progress_ = 1;
};
