#include "gamekit/problems/problem_sheet.h"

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

int drawNumber(const std::string& cell)
{
    auto choices = SimpleUtil::split(SimpleUtil::removeSpaces(cell), ',');
    std::string choice = choices.empty() ? "" : pick(choices);
    size_t range = choice.find('~');
    if (range == std::string::npos) return SimpleUtil::stoi(choice);
    return randomInt(SimpleUtil::stoi(choice.substr(0, range)), SimpleUtil::stoi(choice.substr(range + 1)));
}

bool isDrawn(const std::string& cell)
{
    return cell.find_first_of("~,") != std::string::npos;
}

} // namespace HalvoGameCommon
