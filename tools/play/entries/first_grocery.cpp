#include <numeric>

#include "app/direct_start.h"
#include "games/grocery/first_version/problem_bank.h"
#include "tools/play/entries.h"

static const MoreGames firstGrocery([] {
    std::vector<int> levels(DezoRurozir::DezoRurozir_ProblemBank().generateParameters(1)["answers"].size());
    std::iota(levels.begin(), levels.end(), 1);
    return std::vector<GameEntry>{
        {"FirstGrocery", levels, [](int level) { DirectStart::start("FirstGrocery", level); }}};
});
