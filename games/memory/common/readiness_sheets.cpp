#include "games/memory/common/readiness_sheets.h"

#include "engine/services/digest.h"
#include "games/memory/common/cells.h"

namespace Memory
{

static auto readRows(const std::string& sheet)
{
    return VeskUtil::readTSV(Files::getInstance()->getString(sheet));
}

std::pair<float, float> getConfig(const std::string& sheet)
{
    int first = 0, second = 0;
    for (auto& row : readRows(sheet)) {
        row.resize(2);
        readCell(row[0], first);
        readCell(row[1], second);
    }
    return {float(first), float(second)};
}

std::string getSheetHash(const std::vector<std::string>& sheets)
{
    std::string cells;
    for (const std::string& sheet : sheets)
        for (const auto& row : readRows(sheet))
            for (const std::string& cell : row) cells += cell;
    return md5(cells);
}

} // namespace Memory
