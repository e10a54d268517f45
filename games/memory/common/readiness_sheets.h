#pragma once

#include <string>
#include <utility>
#include <vector>

namespace Memory
{

// The sheet's first two columns; the last row that fills one counts.
std::pair<float, float> getConfig(const std::string& sheet);

// Tells those who read the play logs which edition of the sheets was played.
std::string getSheetHash(const std::vector<std::string>& sheets);

} // namespace Memory
