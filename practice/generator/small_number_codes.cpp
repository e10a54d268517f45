/*
 * Makes problems with small numbers for a level's code. generateSmallNumbers() looks for the code
 * in three tables, one for each way of drawing, and then among the codes written out in it. It
 * appends to problemList one problem at a time, because the pair generators look there for
 * repeats.
 */
#include "practice/generator/problem_data.h"

namespace
{

// Stands in a table for the count the caller passes.
constexpr int kAsAsked = -1;

// Both numbers from `low` up.
struct Sums {
    // firstHigh bounds the first number; the second goes up to what sumMax leaves.
    int count, low, firstHigh, sumMax;
};
const std::map<std::string, Sums> kSums = {{"QA.6", {kAsAsked, 1, 7, 8}},    {"QA.8", {kAsAsked, 2, 8, 10}},
                                           {"QA.10", {6, 3, 9, 12}},         {"QA.12", {kAsAsked, 4, 9, 18}},
                                           {"QA.14", {kAsAsked, 3, 12, 15}}, {"QA.20", {21, 5, 15, 20}}};

struct Ranges {
    // This count holds whatever the caller asks for; generateData() then fits the list to the
    // level.
    int count, firstLow, firstHigh;
    char op;
    int secondLow, secondHigh;
};
const std::map<std::string, Ranges> kRanges = {{"QA.16", {9, 9, 9, '+', 0, 9}},    {"QA.18", {16, 10, 15, '+', 1, 5}},
                                               {"QS.10", {12, 6, 10, '-', 6, 10}}, {"QS.11", {10, 10, 20, '-', 1, 1}},
                                               {"QS.14", {12, 11, 12, '-', 2, 9}}, {"QS.16", {12, 10, 20, '-', 1, 9}},
                                               {"QS.17", {11, 20, 30, '-', 1, 1}}, {"QS.18", {12, 10, 15, '-', 5, 9}},
                                               {"QS.19", {12, 20, 50, '-', 0, 2}}, {"QS.20", {12, 10, 20, '-', 5, 15}}};

// Five problems with different answers in a range, or with different pairs of factors.
struct Five {
    enum { sums, differences, lessTen, products } kind;
    int low, high;
};
const std::map<std::string, Five> kFives = {
    {"MQBA.1", {Five::sums, 5, 10}},       {"MQBA.4", {Five::sums, 2, 10}},    {"MQBA.2", {Five::differences, 2, 9}},
    {"MQBA.5", {Five::differences, 2, 9}}, {"MQBA.3", {Five::lessTen, 1, 10}}, {"MQBA.9", {Five::products, 2, 4}},
    {"MQBA.11", {Five::products, 1, 9}}};

void addFive(ProblemData& data, const Five& five)
{
    auto draw = [&](int low, int high) { return data.getRandomIntInclusive(low, high); };
    auto add = [&](int lhs, char op, int rhs) { data.problemList.emplace_back(lhs, op, rhs); };
    // Counts only different keys, so a range must offer at least five of them or the loop never
    // ends: 5 to 10 has six.
    for (std::set<ProblemData::Pair> chosen; chosen.size() < 5;) {
        // Outside products the factor stays 0, so the value alone decides whether a problem is
        // new.
        int value = draw(five.low, five.high), factor = five.kind == Five::products ? draw(five.low, five.high) : 0;
        if (!chosen.emplace(value, factor).second) continue;
        if (five.kind == Five::sums) {
            // Both parts are at least 1: 7 splits into 1 + 6 up to 6 + 1.
            int first = draw(1, value - 1);
            add(first, '+', value - first);
        } else if (five.kind == Five::differences) {
            // The first number is greater than the answer, so at least 1 is taken away: an answer
            // of 9 leaves only 10 - 1, and one of 2 draws from 5 to 10.
            int first = draw(std::max(5, value + 1), 10);
            add(first, '-', first - value);
        } else if (five.kind == Five::lessTen) {
            // The answer is the value itself: 7 becomes 17 - 10.
            add(value + 10, '-', 10);
        } else {
            add(value, 'x', factor);
        }
    }
}

} // namespace

// An unknown code returns false and adds nothing, which lets the caller try another generator.
bool ProblemData::generateSmallNumbers(const std::string& code, int count)
{
    auto add = [this](Pair pair, char op) { problemList.emplace_back(pair.first, op, pair.second); };
    auto draw = [this](int low, int high) { return getRandomIntInclusive(low, high); };

    if (kSums.contains(code)) {
        const Sums& sums = kSums.at(code);
        for (int made = 0; made < (sums.count == kAsAsked ? count : sums.count); ++made)
            add(generateNumbers(sums.sumMax, sums.low, sums.firstHigh), '+');
    } else if (kRanges.contains(code)) {
        auto [own, firstLow, firstHigh, op, secondLow, secondHigh] = kRanges.at(code);
        for (int made = 0; made < own; ++made)
            add(generateNumbersAdditional(firstLow, firstHigh, secondLow, secondHigh, op), op);
        // 9 + 0 to 9 + 9 are only ten pairs. Nine are drawn without repeats, and any more that are
        // asked for may repeat.
        if (code == "QA.16")
            for (int made = own; made < count; ++made) add({9, draw(0, 9)}, '+');
    } else if (kFives.contains(code)) {
        addFive(*this, kFives.at(code));
    } else if (code == "QF.10") {
        // Twelve problems, differences and sums in turn, with no check for repeats. The
        // differences run from 11 - 9 = 2 to 19 - 2 = 17, the sums from 6 + 5 = 11 to 12 + 8 = 20.
        for (int round = 0; round < 6; ++round) {
            add({draw(11, 19), draw(2, 9)}, '-');
            add({draw(6, 12), draw(5, 8)}, '+');
        }
    } else {
        return false;
    }
    return true;
}
