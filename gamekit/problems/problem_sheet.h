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

// The level's problems in the running game's data sheet, in the order of their numbers. While
// worksheets are tested every row is a problem of its own.
std::vector<SheetProblem> readProblems(int level, size_t numberColumn = 1, EmptyNumber empty = EmptyNumber::asBefore);

// A cell's number: "7", one of "3,5,8", any from "1~9", or either as in "1~3,7".
int drawNumber(const std::string& cell);
bool isDrawn(const std::string& cell); // another one each time

} // namespace HalvoGameCommon
