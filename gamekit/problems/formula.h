#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

// The sheets' small language. A problem is drawn like this, within drawBounded():
//
//     Formula formula = parseFormula("1~9 + 2,5 = ?", getOptionMap("left_no=5"));
//     auto answer = executeFormula(formula);
//     bool good = answer && validateAnswer(*answer, "3~10") && !regroups(formula, kOnes);
namespace HalvoGameCommon
{

// Terms and signs in turn; the last is a term. The signs are + - x / =, also where a cell has * × ÷.
struct Formula {
    std::vector<std::string> tokens;

    int left() const;
    char sign() const; // the first; 0 when there is none
    int right() const;
    std::string text() const; // "3+4"
};

using SheetOptions = std::map<std::string, std::string>;
// "left_no=5/right_no=0", or with other marks "min_1,max_20". A key alone has the value "".
SheetOptions getOptionMap(const std::string& cell, char between = '/', char assign = '=');

// Two drawn terms and the sign between them; "=?" and whatever else follows is dropped. The
// options "left_no" and "right_no" name numbers that a term must not be.
Formula parseFormula(const std::string& cell, const SheetOptions& options = {});
// With all of its terms, as in "1~4+?=5". "right_no" is for the last one.
Formula parseWholeFormula(const std::string& cell, const SheetOptions& options = {});
Formula splitFormula(const std::string& text); // nothing is drawn

enum class Division { exact, exactAndNotZero, truncated };
// The value, from left to right. Every "?" is one number drawn from the cell `unknown`, or 0; an
// equation that holds with it gives that number. Nothing for one that doesn't, for a division that
// can't be done, a missing term or a value too large.
std::optional<int> executeFormula(const Formula& formula, const std::string& unknown = "",
                                  Division division = Division::exact);

// Whether a value is among "0~9,20". An empty condition takes all, an empty exclusion leaves out none.
bool validateAnswer(int value, const std::string& condition);
bool isExcluded(int value, const std::string& exclusion);

// Whether a sum carries out of a column, or a difference borrows for it. Other signs never do.
constexpr int kOnes = 0, kTens = 1, kHundreds = 2;
bool regroups(const Formula& formula, int column);
int countRegroupings(const Formula& formula);

} // namespace HalvoGameCommon
