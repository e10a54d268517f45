#pragma once

#include "engine/engine.h"
#include "games/drills/falling_blocks/falling_blocks_problems.h"

namespace HalvoGameCommon::FallingBlocks
{

// A problem as dots in one or two ten-frames, in the colours of its candy boxes. Those taken away bear a minus.
class FallingBlocksDotFrame : public Node
{
public:
    static FallingBlocksDotFrame* create() { return make<FallingBlocksDotFrame>(); }
    bool init() override;

    void reset(const FallingBlocksProblem& problem, int firstColor, int secondColor); // the dots drop in

private:
    void addCell(int column, int row, const std::string& dot, const std::string& sound);

    Node* cells_ = nullptr;
};

} // namespace HalvoGameCommon::FallingBlocks
