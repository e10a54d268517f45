#pragma once

#include "games/stage/block_division/flavor.h"
#include "games/stage/common/stage_effects.h"
#include "games/stage/common/stage_spine.h"

namespace HalvoGameCommon::BlockDivision
{

using namespace StageKit;

// From the left and from the top.
struct Cell {
    int col = 0, row = 0;
    bool operator==(const Cell&) const = default;
};

class BlockDivision_bear : public Node
{
public:
    static constexpr float kSide = 112;
    enum class State { wait, dragging, selected, complete };

    bool init(Cell cell, const Flavor& flavor);

    Cell getCell() const { return cell_; }
    State getState() const { return state_; }
    bool isInGroup() const { return state_ == State::dragging || state_ == State::selected; }

    void changeState(State state);
    void changeIsCurrentBear(bool current); // under the finger
    void showWrong();                       // and waits again

private:
    void fidget();

    Cell cell_;
    State state_ = State::wait;
    bool isCurrent_ = false;
    Sprite* fadeoutSprite_ = nullptr;
    StageSpine* jelly_ = nullptr;
};

} // namespace HalvoGameCommon::BlockDivision
