#include "games/data/data_sort/data_sort_problems.h"

#include <algorithm>

#include "gamekit/param_manager.h"
#include "gamekit/simple_util.h"

namespace HalvoGameCommon::DataSort
{

enum Column : size_t { kTitle = 2, kRows, kItems, kQuestions = 16 };

static ChartProblem read(const SheetRow& row)
{
    ChartProblem problem;
    problem.title = row[kTitle];
    problem.rowCount = SimpleUtil::stoi(row[kRows]);
    for (size_t i = kItems; i < kQuestions; i += 4)
        if (std::none_of(&row[i], &row[i + 4], [](const std::string& cell) { return cell.empty(); }))
            problem.graphItems.push_back({row[i], row[i + 1], row[i + 2], SimpleUtil::stoi(row[i + 3])});
    problem.readQuestions(row, kQuestions);
    return problem;
}

std::vector<ChartProblem> drawProblems(int level)
{
    std::vector<ChartProblem> problems;
    auto isNew = [&](const ChartProblem& next) {
        return ParamManager::getInstance()->isTestingWorksheets() ||
               std::ranges::none_of(problems, [&](const ChartProblem& old) {
                   return std::ranges::equal(old.graphItems, next.graphItems, {}, &GraphItem::objectImage,
                                             &GraphItem::objectImage);
               });
    };
    for (const SheetProblem& alternatives : readProblems(level)) {
        std::vector<ChartProblem> candidates;
        for (const SheetRow& row : alternatives.rows)
            if (ChartProblem problem = read(trimCells(row)); !problem.isPlayable())
                reportMissing("problem", "DataSort: " + problem.title);
            else if (isNew(problem))
                candidates.push_back(problem);
        if (!candidates.empty()) problems.push_back(pick(candidates));
    }
    return problems;
}

} // namespace HalvoGameCommon::DataSort
