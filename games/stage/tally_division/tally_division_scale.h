#pragma once

#include "games/stage/tally_division/tally.h"
#include "games/stage/tally_division/tally_division_problems.h"

namespace HalvoGameCommon::TallyDivision
{

// A plate on its stand, which counts its tallies and sinks under them. They remain its siblings.
class TallyDivision_scale : public Node
{
public:
    bool init(const Problem& problem);

    bool isComplete() const { return int(placed.size()) == quotient_; }
    bool isOver() const { return over_; }
    bool takes(size_t count) const;
    void showTallyMove(); // after `placed` has changed

    std::vector<Tally*> placed;

private:
    void layOutTallies();

    int quotient_ = 0;
    bool over_ = false; // until its tallies are home again
    Sprite *body_ = nullptr, *plate_ = nullptr, *ring_ = nullptr;
    Label* countLabel_ = nullptr;
};

} // namespace HalvoGameCommon::TallyDivision
