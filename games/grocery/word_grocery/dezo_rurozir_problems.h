#pragma once

#include "games/grocery/word_grocery/stock.h"

namespace DezoRurozir2
{

struct DezoRurozirProblemStruct {
    std::string goodsSpec, sentence;
    Stock stock;
};

// The level's rows in the stage file of that language, but for those that no shelves can be filled for.
std::vector<DezoRurozirProblemStruct> readProblems(int level, const std::string& language);
// Five of them; all under automated testing.
std::vector<DezoRurozirProblemStruct> generateProblem(int level, const std::string& language);

} // namespace DezoRurozir2
