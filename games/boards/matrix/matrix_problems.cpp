#include "games/boards/matrix/matrix_problems.h"

#include <algorithm>
#include <cstdio>
#include <set>

#include "gamekit/problems/bounded_draw.h"
#include "gamekit/problems/problem_sheet.h"
#include "gamekit/simple_util.h"

namespace HalvoGameCommon::Matrix
{

using std::to_string;

// --- A level

static Problem drawProblem(const SheetRow& row)
{
    enum Column { kSize = 2, kGiven, kGroup };
    Problem problem;
    std::sscanf(row[kSize].c_str(), "%2d x %2d", &problem.rows, &problem.columns);
    problem.given = std::max(0, SimpleUtil::stoi(row[kGiven]));
    problem.group = drawWord(SimpleUtil::removeSpaces(row[kGroup]));
    return problem;
}

static bool canBePlayed(const Problem& problem, const Matrix_group& group)
{
    return problem.rows > 0 && problem.columns > 0 && problem.countBlanks() > 0 &&
           problem.rows <= std::ssize(group.rowWords) && problem.columns <= std::ssize(group.columnWords);
}

std::vector<Problem> drawProblems(int level, const MatrixLists& lists)
{
    if (lists.isEmpty()) return {};
    auto sheet = readProblems(level, 1, EmptyNumber::next);
    auto draw = [&] {
        std::vector<Problem> problems;
        for (const SheetProblem& candidates : sheet)
            if (Problem problem = drawProblem(pick(candidates.rows));
                canBePlayed(problem, lists.getGroup(problem.group)))
                problems.push_back(problem);
        return problems;
    };
    auto countFaults = [&](const std::vector<Problem>& problems) {
        std::set<std::string> groups;
        for (const Problem& problem : problems) groups.insert(problem.group);
        return int(2 * sheet.size() - problems.size() - groups.size());
    };
    return drawBounded("Matrix, level " + to_string(level), draw, countFaults);
}

// --- A board

int workOut(const std::string& rowWord, const std::string& columnWord)
{
    int number = std::atoi(rowWord.c_str());
    auto has = [&](const char* word) { return SimpleUtil::contains(columnWord, word); };
    auto after = [&](char letter) { return std::atoi(columnWord.c_str() + columnWord.find(letter) + 1); };
    if (has("Plus")) return number + after('s');
    if (has("Minus")) return number - after('s');
    if (has("Multiply")) return number * after('y');
    return number + std::atoi(columnWord.c_str());
}

static std::vector<std::string> drawWords(std::vector<std::string> words, int count, bool ordered)
{
    if (!ordered) shuffle(words);
    auto first = words.begin() + randomInt(0, int(words.size()) - count);
    return {first, first + count};
}

namespace
{

// What the pictures of one board are called.
struct PictureNames {
    const Problem& problem;
    const Matrix_group& group;
    std::string languageFolder;

    static std::string sized(int a, int b) { return "Matrix_" + to_string(a) + "_" + to_string(b) + "_"; }
    bool isCounting() const { return group.name == "Counting3" || group.name == "Counting4"; }

    // Boards with pieces of one size share their pictures.
    std::string shared() const
    {
        std::string board = problem.getBoardName();
        if (board == "1x2") return sized(2, 2);
        return board == "4x2" ? sized(4, 2) : sized(problem.rows, problem.rows);
    }

    std::string corner() const { return isCounting() ? "Matrix_3_3_PlusSymbol" : ""; }

    std::string header(const std::string& word) const
    {
        return (group.needGroupName ? sized(problem.rows, problem.rows) + group.name + "_" : shared()) + "Choice_" +
               word;
    }

    std::string columnHeader(const std::string& word) const
    {
        bool isWritten = word == "Big" || word == "Half" || word == "Empty" || word == "Whole" || word == "Small";
        return (isWritten ? languageFolder : "") + header(word);
    }

    std::string rowFolder(const std::string& word) const { return word == "One" ? languageFolder : ""; }

    std::string cell(const std::string& row, const std::string& column) const
    {
        if (!group.isNumberMatrix) return rowFolder(row) + shared() + group.name + "_Answer_" + column + row;
        return sized(problem.rows, problem.columns) + (isCounting() ? group.name + "_" : "") + "Answer_" +
               to_string(workOut(row, column));
    }
};

} // namespace

std::vector<Matrix_boardobj> drawBoard(const Problem& problem, const Matrix_group& group, const std::string& language)
{
    using enum MatrixPieceKind;
    std::string folder = language == "zh-Hans" ? "cn/" : language == "ko" || language == "ja" ? language + "/" : "";
    PictureNames names{problem, group, folder};
    auto rows = drawWords(group.rowWords, problem.rows, group.isOrdered);
    auto columns = drawWords(group.columnWords, problem.columns, group.isOrdered);
    std::vector<MatrixPieceKind> kinds(rows.size() * columns.size(), Blank);
    std::fill_n(kinds.begin(), problem.given, PreAnswered);
    shuffle(kinds);

    std::vector<Matrix_boardobj> board{{names.corner(), Corner}};
    for (const std::string& column : columns) board.push_back({names.columnHeader(column), Header});
    auto kind = kinds.begin();
    for (const std::string& row : rows) {
        board.push_back({names.rowFolder(row) + names.header(row), Header});
        for (const std::string& column : columns) board.push_back({names.cell(row, column), *kind++});
    }
    return board;
}

} // namespace HalvoGameCommon::Matrix
