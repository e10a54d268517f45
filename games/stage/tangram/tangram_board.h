#pragma once

#include "games/stage/common/stage_effects.h"
#include "games/stage/tangram/tangram_problems.h"

namespace HalvoGameCommon::Tangram
{

using namespace StageKit;

// The place of one piece. It stands where that piece's middle belongs.
class Tangram_slot : public Node
{
public:
    bool init(int type, const Target& target, bool showsOutline);
    void setTarget(const Target& target);
    const Target& getTarget() const { return target_; }
    int getType() const { return type_; }

    bool filled = false;

private:
    int type_ = 0;
    Target target_;
};

// The silhouette and its seven slots.
class Tangram_board : public Node
{
public:
    bool init(const Problem& problem, Size size);
    Tangram_slot* getSlot(int type) const { return slots_[size_t(type - 1)]; }
    void showHint(); // the lines blink twice, and stay

private:
    std::vector<Tangram_slot*> slots_;
    Sprite* guide_ = nullptr;
};

} // namespace HalvoGameCommon::Tangram
