#pragma once

#include "games/stage/block_division/flavor.h"

namespace HalvoGameCommon::BlockDivision
{

// Unseen until its group of bears is gathered.
class BlockDivision_jellybag : public Node
{
public:
    bool init(Size size, const Flavor& flavor, int count);
    void showComplete();

private:
    void twinkle();

    Sprite* bagSprite_ = nullptr;
};

} // namespace HalvoGameCommon::BlockDivision
