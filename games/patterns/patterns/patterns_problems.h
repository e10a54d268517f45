#pragma once

#include <set>
#include <string>
#include <vector>

namespace HalvoGameCommon::Patterns
{

struct Theme;

// A row with blanks: of the letters "A", "B" and "C", which stand for things, or of numbers.
struct Problem {
    const Theme* theme = nullptr;
    std::vector<std::string> elements;
    std::set<size_t> gaps;   // the elements that keep a distance from the one before
    std::set<size_t> blanks; // from 0
    std::vector<std::string> choices;
    bool isRising = false; // the numbers are
};

// Others every time. Rows that nobody could finish are left out.
std::vector<Problem> loadProblems(int level);

} // namespace HalvoGameCommon::Patterns
