#include "games/data/common/chart_problem.h"

#include <algorithm>

#include "gamekit/simple_util.h"

namespace HalvoGameCommon
{

void ChartProblem::readQuestions(const SheetRow& row, size_t firstCell)
{
    const std::string* cells = &row[firstCell];
    for (int i : {0, 2})
        if (int answer = SimpleUtil::stoi(cells[i + 1]); !cells[i].empty() && answer >= 0)
            keypadQuestions.push_back({cells[i], answer});
    shuffle(keypadQuestions);
    multipleQuestion = {cells[4], SimpleUtil::split(cells[5], '/'), SimpleUtil::split(cells[6], '/')};
}

bool ChartProblem::isPlayable() const
{
    const auto& [question, choices, answers] = multipleQuestion;
    auto fits = [this](const GraphItem& item) { return item.count >= 0 && item.count <= rowCount; };
    return std::ranges::all_of(graphItems, fits) && std::ranges::any_of(graphItems, &GraphItem::count) &&
           keypadQuestions.size() == 2 && !question.empty() &&
           std::ranges::find_first_of(choices, answers) != choices.end();
}

SheetRow trimCells(SheetRow row)
{
    for (std::string& cell : row) cell = SimpleUtil::trim(cell);
    return row;
}

} // namespace HalvoGameCommon
