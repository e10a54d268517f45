#pragma once

#include <string>
#include <vector>

#include "gamekit/problems/problem_sheet.h"

namespace HalvoGameCommon::StageKit
{

// All rows of a file whose first cell says something. Cells that it leaves out are empty.
std::vector<SheetRow> readNamedRows(const std::string& file);

// So many of the rows at random; all of them, shuffled, for a count below 0. A single row stays, and while worksheets
// are tested all do, in their order.
std::vector<SheetRow> drawRows(std::vector<SheetRow> rows, int count);

} // namespace HalvoGameCommon::StageKit
