/*
 * Fills problemList, either from a text of written problems in setData() or by a level's code in
 * generateData(), and then cuts or repeats the list to the length the level asks for. The
 * functions that draw pairs of numbers, which the generators of both number sizes use, go through
 * drawUntil(), which limits the tries. Shuffling and drawing share one random source, random_. A
 * problem works out its answer when it is constructed.
 */
#include "practice/generator/problem_data.h"

#include "foundation/vesk_util.h"

namespace
{

// The last draw stands in where none will do.
template <class Draw, class Accept>
ProblemData::Pair drawUntil(Draw draw, Accept accept)
{
    // Bounds the search where every pair has been used: the caller then gets a repeated or
    // unsuitable pair instead of waiting forever.
    constexpr int kMostDraws = 10000;
    ProblemData::Pair pair = draw();
    for (int draws = 1; draws < kMostDraws && !accept(pair.first, pair.second); ++draws) pair = draw();
    return pair;
}

// Takes long long so that the product of two ints cannot overflow before it is narrowed. Division
// drops the remainder, 7 / 2 giving 3, and division by zero or an unknown sign gives 0.
int calculate(long long lhs, char op, long long rhs)
{
    switch (op) {
    case '+':
        return int(lhs + rhs);
    case '-':
        return int(lhs - rhs);
    case '*':
    case 'x':
        return int(lhs * rhs);
    case '/':
        return rhs == 0 ? 0 : int(lhs / rhs);
    default:
        return 0;
    }
}

std::optional<ProblemData::Problem> parseProblem(const std::string& text)
{
    constexpr const char* kDigits = "0123456789";
    size_t sign = text.find_first_of("*+-/x");
    // The sign must be both the first and the last character that is no digit. "12+7" passes,
    // while "3-4+5" and anything with a space fail.
    if (sign == text.npos || text.find_first_not_of(kDigits) != sign || text.find_last_not_of(kDigits) != sign)
        return {};
    return ProblemData::Problem(VeskUtil::stoi(text.substr(0, sign)), text[sign],
                                VeskUtil::stoi(text.substr(sign + 1)));
}

} // namespace

ProblemData::Problem::Problem(int lhs, char op, int rhs)
    : lhs(lhs), op(op), rhs(rhs), answerValue(calculate(lhs, op, rhs))
{
}

// Three cells a line: the name, two lines that say 1, a number, "order" for no shuffling, "order" for
// repeating in order, and then the problems, as "12+7".
bool ProblemData::setData(const ProblemMetadata::LevelInfo& level, const std::string& text)
{
    constexpr size_t kHeadLines = 6;
    auto lines = VeskUtil::readCSV(text);
    // Checked for all lines first, so the cells below can be read by index.
    if (lines.size() < kHeadLines || !std::ranges::all_of(lines, [](auto& cells) { return cells.size() == 3; }))
        return false;

    problemSetName = lines[0][0];
    if ((headerA = VeskUtil::stoi(lines[1][1])) != 1 || (headerB = VeskUtil::stoi(lines[2][1])) != 1) return false;
    headerC = VeskUtil::stoi(lines[3][1]);
    shuffleFlag = lines[4][1] != "order";
    randomFill = lines[5][1] != "order";

    for (size_t line = kHeadLines; line < lines.size(); ++line) {
        if (VeskUtil::trim(lines[line][0]).empty()) continue;
        auto problem = parseProblem(lines[line][0]);
        // The problems read before the faulty one stay in the list.
        if (!problem) return false;
        problemList.push_back(*problem);
    }
    // Comes before fitTo(), so that a list that is too long loses random problems and not those at
    // its end.
    if (shuffleFlag) std::ranges::shuffle(problemList, random_);
    fitTo(level.problemCount, randomFill);
    return true;
}

bool ProblemData::generateData(const ProblemMetadata::LevelInfo& level)
{
    // The first generator adds nothing when it does not know the code, so the second can be tried
    // after it.
    if (!generateSmallNumbers(level.levelCode, level.problemCount) &&
        !generateLargeNumbers(level.levelCode, level.problemCount))
        return false;
    // A code may make a fixed number of problems. If it makes 12 and the level wants 20, the first
    // 8 come again in order.
    fitTo(level.problemCount, false);
    return true;
}

// Cuts the end off or appends copies. A negative count leaves the list alone, and so does an empty
// list, which has nothing to copy.
void ProblemData::fitTo(int count, bool randomly)
{
    // Taken before the list grows, so copies come from the original problems: 5 problems fitted to
    // 12 in order add numbers 0 to 4, then 0 and 1.
    int own = int(problemList.size());
    if (count < 0 || own == 0) return;
    if (own > count) problemList.erase(problemList.begin() + count, problemList.end());
    for (int copy = 0; copy < count - own; ++copy)
        problemList.push_back(problemList[size_t(randomly ? getRandomIntInclusive(0, own - 1) : copy % own)]);
}

// --- Draws

int ProblemData::getRandomIntInclusive(int a, int b)
{
    // The distribution needs its lower bound first. Sorting them here lets callers pass bounds
    // that cross, as some rules do for numbers they go on to reject.
    return std::uniform_int_distribution<int>(std::min(a, b), std::max(a, b))(random_);
}

// Ignores the sign but not the order: 9 - 2 counts as known after 9 + 2, and 2 + 9 does not.
bool ProblemData::checkDuplicated(int lhs, int rhs) const
{
    return std::ranges::any_of(problemList, [&](const Problem& known) { return known.lhs == lhs && known.rhs == rhs; });
}

// high bounds the first number only; the second may reach whatever is left to sumMax. With low 2
// and sumMax 10, a first 7 draws 2 or 3. low + high must not exceed sumMax, or the bounds cross
// and the sum can pass it.
ProblemData::Pair ProblemData::generateNumbers(int sumMax, int low, int high)
{
    auto draw = [&] {
        int first = getRandomIntInclusive(low, high);
        return Pair(first, getRandomIntInclusive(low, sumMax - first));
    };
    return drawUntil(draw, [this](int first, int second) { return !checkDuplicated(first, second); });
}

ProblemData::Pair ProblemData::generateNumbersAdditional(int firstLow, int firstHigh, int secondLow, int secondHigh,
                                                         char op)
{
    auto draw = [&] {
        int first = getRandomIntInclusive(firstLow, firstHigh);
        // In a subtraction the second number stops at the first, so the answer is not negative as
        // long as secondLow is no greater than the first: 7 with 6 to 10 draws 6 or 7.
        return Pair(first, getRandomIntInclusive(secondLow, op == '-' ? std::min(first, secondHigh) : secondHigh));
    };
    return drawUntil(draw, [this](int first, int second) { return !checkDuplicated(first, second); });
}

ProblemData::Pair ProblemData::genTwoNumbers(const std::vector<Pair>& chosen, const PairRules& rules)
{
    return drawPair(chosen, rules, '+');
}

ProblemData::Pair ProblemData::genTwoNumbers4Subtraction(const std::vector<Pair>& chosen, const PairRules& rules)
{
    return drawPair(chosen, rules, '-');
}

ProblemData::Pair ProblemData::drawPair(const std::vector<Pair>& chosen, const PairRules& rules, char op)
{
    auto draw = [&]() -> Pair {
        int drawn = getRandomIntInclusive(rules.operandLow, rules.operandHigh);
        // A fixed number in the rules goes before the mode and the result range, and the drawn one
        // takes the other place.
        if (rules.second) return {drawn, *rules.second};
        if (rules.first) return {*rules.first, drawn};
        if (generatorMode == 12) return {drawn, getRandomIntInclusive(0, 1) ? 100 : 10};
        // Works back from the wanted difference: 700 with results from 100 to 499 draws 201 to
        // 600.
        if (op == '-') return {drawn, getRandomIntInclusive(drawn - rules.resultHigh, drawn - rules.resultLow)};
        // Makes up what the sum still lacks: 300 needs at least 200 to reach 500.
        int least = drawn < rules.resultLow ? rules.resultLow - drawn : rules.operandLow;
        return {drawn, getRandomIntInclusive(least, rules.resultHigh - drawn)};
    };
    return drawUntil(draw, [&](int first, int second) {
        // Unless allowUnitsBelow is set, the first number's ones must cover the second's, so a
        // subtraction needs no borrowing there.
        return std::ranges::count(chosen, Pair(first, second)) == 0 &&
               (rules.allowUnitsBelow || first % 10 >= second % 10) && (rules.allowFirstUnitsZero || first % 10 != 0) &&
               (generatorMode != 10 || second % 5 == 0);
    });
}
