#pragma once

#include <string>

#include "foundation/vesk_util.h"

namespace Memory
{

// An empty cell leaves the value as the problem before had it.
inline void readCell(const std::string& cell, int& value)
{
    if (!cell.empty()) value = VeskUtil::stoi(cell);
}

} // namespace Memory
