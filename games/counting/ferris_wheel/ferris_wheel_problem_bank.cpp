#include "games/counting/ferris_wheel/ferris_wheel_problem_bank.h"

#include <numeric>

#include "engine/services/random.h"

namespace HalvoGameCommon::FerrisWheel
{

bool emptiesTheWheel(int level)
{
    return level == 2 || level == 4;
}

std::vector<Problem> drawProblems(int level)
{
    if (level < 1 || level > kLevels) return {};
    int minutesPast = level == 5 ? engine::randomInt(1, 4) : 0;
    Problem full;
    for (int k = 0; k < kPlaces; ++k) full[k].number = level < 3 ? k + 1 : ((k + 1) * 5 + minutesPast) % 60;

    std::vector<Problem> problems;
    std::vector<int> order(kPlaces);
    std::iota(order.begin(), order.end(), 0);
    for (int missing : emptiesTheWheel(level) ? std::vector{kPlaces} : std::vector{1, 2, 3, 4}) {
        engine::shuffle(order);
        problems.push_back(full);
        for (int i = 0; i < missing; ++i) problems.back()[order[i]].isProblem = true;
    }
    return problems;
}

} // namespace HalvoGameCommon::FerrisWheel
