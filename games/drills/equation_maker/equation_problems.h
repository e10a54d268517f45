#pragma once

#include <string>
#include <vector>

namespace HalvoGameCommon::EquationMaker
{

// An item's value is a number below 100, or one of these.
constexpr int kPlus = 100, kMinus = 101, kEquals = 102, kTimes = 106, kDivide = 107;
std::string getText(int value);

enum class Face { number, pictures, both };
enum class Layout {
    twoRows,       // in numbers and in pictures, the lower row with gaps
    pictureGroups, // above five gaps
    repeated,      // 3 × 4 as _ + _ + _ + _ = 12, and 12 ÷ 4 as 12 − _ − _ − _ = 0
};

struct Item {
    enum class Kind { fixed, shown, missing }; // fixed: on no block

    int value = 0;
    Face face = Face::number;
    Kind kind = Kind::fixed;

    bool isNumber() const { return value < kPlus; }
};

struct Problem {
    int first = 0, sign = kPlus, second = 0, answer = 0;
    Layout layout = Layout::twoRows;
    std::vector<std::vector<Item>> rows = {}; // from the top; the gaps are in the last
    std::vector<int> extraValues = {};        // of cards that fit nowhere
    std::string firstPicture = {}, secondPicture = {};

    std::vector<int> getSentence() const { return {first, sign, second, kEquals, answer}; }
};

// None comes twice, nor turned round.
std::vector<Problem> loadProblems(int level);

} // namespace HalvoGameCommon::EquationMaker
