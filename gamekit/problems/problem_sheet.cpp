#include "gamekit/problems/problem_sheet.h"

#include <algorithm>

#include "gamekit/param_manager.h"
#include "gamekit/simple_util.h"

namespace HalvoGameCommon
{

// --- Rows

std::vector<SheetRow> readLevelRows(const std::string& sheet, int level, size_t levelColumn)
{
    constexpr size_t kCells = 32;
    std::vector<SheetRow> rows;
    for (SheetRow& row : SimpleUtil::readTSV(Files::getInstance()->getString(sheet))) {
        row.resize(std::max(row.size(), kCells));
        if (SimpleUtil::stoi(row[levelColumn]) == level) rows.push_back(std::move(row));
    }
    return rows;
}

std::vector<SheetRow> readLevelRows(int level)
{
    return readLevelRows(ParamManager::getInstance()->sheetPath, level);
}

std::vector<SheetProblem> readProblems(const std::string& sheet, int level, size_t numberColumn, EmptyNumber empty)
{
    std::map<int, SheetProblem> problems;
    int number = 0;
    for (SheetRow& row : readLevelRows(sheet, level)) {
        if (const std::string& cell = row[numberColumn]; !cell.empty())
            number = SimpleUtil::stoi(cell);
        else if (empty == EmptyNumber::next)
            ++number;
        problems[number].number = number;
        problems[number].rows.push_back(std::move(row));
    }

    std::vector<SheetProblem> list;
    for (auto& [n, problem] : problems) list.push_back(std::move(problem));
    return list;
}

std::vector<SheetProblem> readProblems(int level, size_t numberColumn, EmptyNumber empty)
{
    auto* params = ParamManager::getInstance();
    auto problems = readProblems(params->sheetPath, level, numberColumn, empty);
    if (!params->isTestingWorksheets()) return problems;

    std::vector<SheetProblem> everyRow;
    for (SheetProblem& problem : problems)
        for (SheetRow& row : problem.rows) everyRow.push_back({problem.number, {std::move(row)}});
    return everyRow;
}

// --- Cells

std::string drawWord(const std::string& cell)
{
    auto choices = SimpleUtil::splitWithTrim(cell, ',');
    return choices.empty() ? "" : pick(choices);
}

std::string generateNumber(const std::string& cell)
{
    std::string text = SimpleUtil::removeSpaces(cell);
    int factor = 1;
    if (size_t star = text.find('*'); star != std::string::npos) {
        if (text.find(',') > star && star + 1 < text.size()) factor = SimpleUtil::stoi(text.substr(star + 1));
        text.resize(star);
    }
    std::string choice = drawWord(text);
    auto ends = SimpleUtil::splitWithTrim(choice, '~');
    if (ends.size() < 2 || ends[0].empty()) return choice;
    return SimpleUtil::itos(factor * randomInt(SimpleUtil::stoi(ends[0]), SimpleUtil::stoi(ends[1])));
}

int drawNumber(const std::string& cell)
{
    return SimpleUtil::stoi(generateNumber(cell));
}

bool isDrawn(const std::string& cell)
{
    return cell.find_first_of("~,") != std::string::npos;
}

} // namespace HalvoGameCommon
