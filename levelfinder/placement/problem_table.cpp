#include "levelfinder/placement/problem_table.h"

#include "foundation/vesk_util.h"

namespace LevelFinder
{

void ProblemTable::loadProblems()
{
    enum Column { level, memo, number, answerMode, kind, questionKey, data, choices, answer, notScored, columns };
    problems_.clear();
    bool multipleChoice = false; // a row without a mode has that of the row before
    std::string text = Files::getInstance()->getString("LevelFinder/Problems/placement_test.tsv");
    for (const auto& row : VeskUtil::readTSV(text)) {
        if (row.size() < columns) continue;
        auto cell = [&](Column column) { return VeskUtil::trim(row[column]); };
        if (!VeskUtil::isNumber(cell(level)) || !VeskUtil::isNumber(cell(number))) continue;
        if (cell(answerMode) == "keypad") multipleChoice = false;
        if (cell(answerMode) == "multiple_choice") multipleChoice = true;
        problems_.push_back({VeskUtil::stoi(cell(level)), VeskUtil::stoi(cell(number)), multipleChoice, cell(kind),
                             cell(questionKey), cell(data), cell(choices), cell(answer),
                             VeskUtil::stringToLower(row[notScored]) == "true"});
    }
}

const ProblemStruct* ProblemTable::findProblem(int level, int progress) const
{
    for (const ProblemStruct& problem : problems_)
        if (problem.level == level + 1 && problem.number == progress + 1) return &problem;
    return nullptr;
}

int ProblemTable::getProblemCount(int level) const
{
    return int(std::ranges::count(problems_, level + 1, &ProblemStruct::level));
}

int ProblemTable::getMaxLevel() const
{
    return problems_.empty() ? -1 : std::ranges::max(problems_, {}, &ProblemStruct::level).level - 1;
}

std::vector<std::string> parseFormula(const std::string& formula)
{
    std::vector<std::string> tokens(1);
    for (char character : formula) {
        if (std::string_view("+-*/=").find(character) == std::string_view::npos) {
            tokens.back() += character;
            continue;
        }
        tokens.push_back({character});
        tokens.emplace_back();
    }
    return tokens;
}

} // namespace LevelFinder
