#pragma once

#include "games/memory/common/game_files.h"

namespace HalvoGameCommon::UnderWater
{

// Shows how many of the animals have passed.
class SeaGauge : public Node
{
public:
    bool init(const Memory::GameFiles& files);
    void reset();
    void advance(size_t passed, size_t total);

private:
    Sprite *progress_ = nullptr, *arrow_ = nullptr;
};

} // namespace HalvoGameCommon::UnderWater
