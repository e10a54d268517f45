#pragma once

#include <functional>

#include "games/memory/common/game_files.h"
#include "games/memory/ice_cream/cone_puzzle.h"

namespace HalvoGameCommon::IceCream
{

// The small picture of what is to be built. It is as large as its three cones; the scoops rise above it.
class TargetBoard : public Node
{
public:
    bool init(const Memory::GameFiles& files);

    void show(const ConePuzzle& puzzle);
    void pointAt(const Stacks& target, std::function<void()> done); // arrows blink below the cones that aren't empty

private:
    float getConeX(size_t cone) const;

    Memory::GameFiles files_;
    Size cone_;
    Node* scoops_ = nullptr;
};

} // namespace HalvoGameCommon::IceCream
