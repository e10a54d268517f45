#pragma once

#include <string>
#include <vector>

namespace HalvoGameCommon
{

using SheetRow = std::vector<std::string>; // cells that the sheet leaves out are empty

// A problem of the data sheet. One of its rows is played.
struct SheetProblem {
    int number = 0;
    std::vector<SheetRow> rows;
};

// What an empty cell in the problem column stands for.
enum class EmptyNumber { asBefore, next };

// The level's problems in the running game's data sheet, in the order of their numbers. Every row names its level.
// While worksheets are tested each is a problem of its own.
std::vector<SheetProblem> readProblems(int level, size_t numberColumn = 1, EmptyNumber empty = EmptyNumber::asBefore);
// Its rows as they stand there.
std::vector<SheetRow> readLevelRows(int level);

// The same for the app's own games, which name their sheet.
std::vector<SheetProblem> readProblems(const std::string& sheet, int level, size_t numberColumn = 1,
                                       EmptyNumber empty = EmptyNumber::asBefore);
std::vector<SheetRow> readLevelRows(const std::string& sheet, int level, size_t levelColumn = 0);

// A cell's number: "7", one of "3,5,8", any from "1~9", or either as in "1~3,7". "1~5*2" is 2, 4, 6, 8 or 10.
// An empty cell is the smallest int.
int drawNumber(const std::string& cell);
// The same as text, without spaces. What is no range stays as it is written: "?", "07", "duck".
std::string generateNumber(const std::string& cell);
std::string drawWord(const std::string& cell); // one of "circle, half moon"
bool isDrawn(const std::string& cell);         // another one each time

} // namespace HalvoGameCommon
