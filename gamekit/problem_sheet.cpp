#include "gamekit/problem_sheet.h"

#include <algorithm>

#include "gamekit/param_manager.h"
#include "gamekit/simple_util.h"

namespace HalvoGameCommon
{

std::vector<SheetProblem> readProblems(int level, size_t numberColumn, EmptyNumber empty)
{
    constexpr size_t kCells = 32;
    auto* params = ParamManager::getInstance();
    std::map<int, SheetProblem> problems;
    int number = 0;
    for (SheetRow row : SimpleUtil::readTSV(Files::getInstance()->getString(params->sheetPath))) {
        if (SimpleUtil::stoi(row[0]) != level) continue;
        row.resize(std::max(row.size(), kCells));
        if (const std::string& cell = row[numberColumn]; !cell.empty())
            number = SimpleUtil::stoi(cell);
        else if (empty == EmptyNumber::next)
            ++number;
        problems[number].number = number;
        problems[number].rows.push_back(std::move(row));
    }

    std::vector<SheetProblem> list;
    for (auto& [n, problem] : problems) {
        if (!params->isTestingWorksheets())
            list.push_back(std::move(problem));
        else
            for (SheetRow& row : problem.rows) list.push_back({n, {std::move(row)}});
    }
    return list;
}

} // namespace HalvoGameCommon
