#pragma once

#include <vector>

#include "games/memory/common/game_files.h"

namespace HalvoGameCommon::IceCream
{

// The moves that are left.
class HeartBar : public Node
{
public:
    void fill(const Memory::GameFiles& files, int count);
    void spend();
    int getLeft() const { return int(hearts_.size()); }

private:
    std::vector<Sprite*> hearts_;
};

} // namespace HalvoGameCommon::IceCream
