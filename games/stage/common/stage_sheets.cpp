#include "games/stage/common/stage_sheets.h"

#include "gamekit/param_manager.h"
#include "gamekit/simple_util.h"

namespace HalvoGameCommon::StageKit
{

std::vector<SheetRow> readNamedRows(const std::string& file)
{
    constexpr size_t kCells = 32;
    std::vector<SheetRow> rows;
    for (SheetRow& row : SimpleUtil::readTSV(Files::getInstance()->getString(file))) {
        row.resize(std::max(row.size(), kCells));
        if (!SimpleUtil::trim(row[0]).empty()) rows.push_back(std::move(row));
    }
    return rows;
}

std::vector<SheetRow> drawRows(std::vector<SheetRow> rows, int count)
{
    if (rows.size() < 2 || ParamManager::getInstance()->isTestingWorksheets()) return rows;
    shuffle(rows);
    if (count >= 0 && size_t(count) < rows.size()) rows.resize(size_t(count));
    return rows;
}

} // namespace HalvoGameCommon::StageKit
