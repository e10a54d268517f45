#pragma once

#include <vector>

namespace HalvoGameCommon::StackedOperation
{

// Two numbers of up to three digits, and their sum or difference.
struct ColumnProblem {
    int first = 0, second = 0, result = 0;

    int countColumns() const;
};

// In both, a problem that has come already is left out.
std::vector<ColumnProblem> loadAdditions(int level);
// Each borrows for the ones, and nowhere else.
std::vector<ColumnProblem> loadSubtractions(int level, int mostColumns);

// From the ones on, as all columns are counted.
std::vector<int> getDigits(int number);
enum class Carries { leftOut, added };
std::vector<int> getColumnSums(const ColumnProblem& problem, Carries carries);

} // namespace HalvoGameCommon::StackedOperation
