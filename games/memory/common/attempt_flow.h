#pragma once

#include <cstddef>
#include <vector>

namespace Memory
{

struct AttemptRules {
    int block = 0; // a block in which nothing was solved ends the level; 0 never does
    int attempts = 1;
};

// Which problem of a readiness level comes next.
class AttemptFlow
{
public:
    AttemptFlow() = default;
    explicit AttemptFlow(std::vector<AttemptRules> problems);

    void solve();
    bool miss(); // true: that was the problem's last attempt

    size_t getIndex() const { return index_; }
    bool isFinished() const { return index_ >= problems_.size(); }

private:
    void nextProblem();

    std::vector<AttemptRules> problems_;
    size_t index_ = 0;
    int misses_ = 0;
    bool solvedInBlock_ = false;
};

} // namespace Memory
