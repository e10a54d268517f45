#include "games/counting/number_train/number_train_problems.h"

#include <map>
#include <set>

#include "gamekit/problems/bounded_draw.h"
#include "gamekit/problems/problem_sheet.h"
#include "gamekit/simple_util.h"

namespace HalvoGameCommon::NumberTrain
{

enum Cell { levelCell, kindCell, problemCell, referenceCell, orderCell, rangeCell, stepCell, multiplesCell };

// None where the range is too narrow
static std::vector<int> drawFiveNumbers(const SheetRow& row, bool onlyMultiples)
{
    constexpr int kCount = 5;
    auto ends = SimpleUtil::splitWithTrim(row[rangeCell], '~');
    if (ends.size() < 2) return {};
    int low = SimpleUtil::stoi(ends[0]), high = SimpleUtil::stoi(ends[1]);
    if (low < 0 || high >= kShape || high < low + kCount - 1) return {};

    std::set<int> numbers;
    if (std::string word = drawWord(row[stepCell]); word == "random") {
        while (numbers.size() < kCount) numbers.insert(randomInt(low, high));
    } else if (int step = SimpleUtil::stoi(word); step > 0 && step < kShape) {
        int unit = onlyMultiples ? step : 1;
        int first = (low + unit - 1) / unit, last = high / unit - (kCount - 1) * step / unit;
        if (last < first) return {};
        for (int number = unit * randomInt(first, last); numbers.size() < kCount; number += step)
            numbers.insert(number);
    }
    return {numbers.begin(), numbers.end()};
}

static std::vector<int> drawThreeShapes(const SheetRow& row)
{
    int shape = drawNumber(row[rangeCell]);
    if (shape < 1 || shape > 4) return {};
    return {shape * kShape + 40, shape * kShape + 70, shape * kShape + 100};
}

static std::vector<int> getAnswers(Order order, std::vector<int> values)
{
    std::ranges::sort(values);
    switch (order) {
    case Order::largest:
        return {values.back()};
    case Order::smallest:
        return {values.front()};
    case Order::smallestAndLargest:
        return {values.front(), values.back()};
    case Order::largestAndSmallest:
        return {values.back(), values.front()};
    case Order::descending:
        return {values.rbegin(), values.rend()};
    default:
        return values;
    }
}

std::vector<Problem> drawProblems(int level)
{
    static const std::map<std::string, std::vector<Order>> orders = {
        {"largest", {Order::largest}},
        {"smallest", {Order::smallest}},
        {"ascending", {Order::ascending}},
        {"descending", {Order::descending}},
        {"ascending|descending", {Order::ascending, Order::descending}},
        {"smallest&largest", {Order::smallestAndLargest}},
        {"largest&smallest", {Order::largestAndSmallest}}};
    bool hasShapes = false, onlyMultiples = false;
    for (const SheetRow& row : readLevelRows(level))
        if (!row[kindCell].empty()) hasShapes = row[kindCell] == "shape";

    std::vector<Problem> problems;
    auto draw = [&](const SheetRow& row) {
        Problem problem;
        if (int earlier = SimpleUtil::stoi(row[referenceCell]); earlier >= 1 && earlier <= int(problems.size())) {
            problem.numbers = problems[earlier - 1].numbers;
        } else {
            problem.numbers = hasShapes ? drawThreeShapes(row) : drawFiveNumbers(row, onlyMultiples);
            shuffle(problem.numbers);
        }
        if (problem.numbers.empty() || !orders.contains(row[orderCell])) return Problem();
        problem.order = pick(orders.at(row[orderCell]));
        problem.answers = getAnswers(problem.order, problem.numbers);
        return problem;
    };
    auto isAgain = [&](const Problem& drawn) {
        return int(!drawn.answers.empty() && !problems.empty() && drawn.answers == problems.back().answers);
    };
    const std::string name = "NumberTrain, level " + std::to_string(level);
    for (const SheetProblem& alternatives : readProblems(level, problemCell, EmptyNumber::next)) {
        const SheetRow& row = pick(alternatives.rows);
        if (row[referenceCell].empty() && !row[multiplesCell].empty())
            onlyMultiples = SimpleUtil::iCompare(row[multiplesCell], "TRUE");
        Problem problem = drawBounded(
            name, [&] { return draw(row); }, isAgain);
        if (problem.answers.empty())
            reportMissing("problem", name + ": a row can't be played");
        else
            problems.push_back(problem);
    }
    return problems;
}

} // namespace HalvoGameCommon::NumberTrain
