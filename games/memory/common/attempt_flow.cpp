#include "games/memory/common/attempt_flow.h"

#include <utility>

namespace Memory
{

AttemptFlow::AttemptFlow(std::vector<AttemptRules> problems) : problems_(std::move(problems)) {}

void AttemptFlow::solve()
{
    solvedInBlock_ = true;
    nextProblem();
}

bool AttemptFlow::miss()
{
    if (++misses_ < problems_[index_].attempts) return false;
    nextProblem();
    return true;
}

void AttemptFlow::nextProblem()
{
    misses_ = 0;
    int block = problems_[index_++].block;
    if (isFinished() || problems_[index_].block == block) return;
    if (!std::exchange(solvedInBlock_, false) && block != 0) index_ = problems_.size();
}

} // namespace Memory
