#include "games/data/data_mark/data_mark_problems.h"

#include "engine/base/log.h"
#include "gamekit/param_manager.h"
#include "gamekit/simple_util.h"

namespace HalvoGameCommon::DataMark
{

enum Column : size_t { kHowMany = 2, kTitle, kItems, kLines = 16, kLineColumns, kQuestions };

static ChartProblem read(const SheetRow& row)
{
    ChartProblem problem;
    problem.title = row[kTitle];
    for (size_t i = kItems; i < kLines; i += 3)
        if (!row[i].empty() && !row[i + 1].empty() && !row[i + 2].empty())
            problem.graphItems.push_back({row[i], row[i + 1], "", SimpleUtil::stoi(row[i + 2])});
    problem.questionText = row[kLines];
    problem.lineColumns = row[kLineColumns];
    problem.readQuestions(row, kQuestions);
    return problem;
}

std::vector<ChartProblem> drawProblems(int level)
{
    std::vector<ChartProblem> problems;
    for (const SheetProblem& alternatives : readProblems(level))
        if (ChartProblem problem = read(trimCells(pick(alternatives.rows))); problem.isPlayable())
            problems.push_back(problem);
        else
            reportMissing("problem", "DataMark: " + problem.title);
    shuffle(problems);
    if (ParamManager::getInstance()->isTestingWorksheets()) return problems;

    size_t wanted = 0;
    for (const SheetRow& row : readLevelRows(level))
        if (!row[kHowMany].empty()) wanted = size_t(std::max(0, SimpleUtil::stoi(row[kHowMany])));
    problems.resize(std::min(wanted, problems.size()));
    return problems;
}

} // namespace HalvoGameCommon::DataMark
