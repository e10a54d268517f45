/*
 * Makes additions and subtractions for a level's code. generateLargeNumbers() looks the code up in
 * a table of Items methods and calls the one it finds once for each problem wanted. An Items
 * object lives for one such call, and its list of made problems is both the result and the memory
 * against which later draws are checked. Most rules give find() a range for the first number and a
 * lambda that proposes a second one. first_ is the state they share: a lambda may replace it
 * before it answers.
 */
#include "practice/generator/problem_data.h"

namespace
{

using Problem = ProblemData::Problem;

int ones(int number)
{
    return number % 10;
}
int tens(int number)
{
    return number / 10 % 10;
}
// There is no % 10 here, so this is a single digit only for numbers below 1000.
int hundreds(int number)
{
    return number / 100;
}

// Makes the problems of one call, each by one of its rules.
class Items
{
public:
    explicit Items(ProblemData& data) : data_(data) {}
    std::vector<Problem> made;

    // Below 10 the second number carries the sum past 10: 7 draws from 3 to 9, and 3 is turned
    // down because it makes just 10. From 10 up it fills the sum to 20, as in 13 + 7.
    Problem crossTenUp()
    {
        return find('+', {2, 19}, [&] {
            freshen();
            int second = first_ < 10 ? draw(10 - first_, 9) : 20 - first_;
            return keep(second, first_ + second != 10);
        });
    }

    Problem crossTenDown()
    {
        return find('-', {11, 20}, [&] {
            freshen();
            // No single digit is greater than the 9 of 19, so 19 could never borrow.
            if (first_ == 19) first_ = draw(11, 18);
            // 13 draws from 3 to 9, and borrows() then turns down the 3. For 20 the draw starts at
            // 1.
            int second = draw(first_ == 20 ? 1 : ones(first_), 9);
            return keep(second, borrows(second));
        });
    }

    Problem wholeTens()
    {
        if (coin()) {
            int a = draw(1, 9), b = draw(1, 8);
            // Skips over a, so the two differ and the other eight values stay equally likely: with
            // a = 4, a drawn 4 becomes 5 and 8 becomes 9.
            if (b >= a) ++b;
            return {10 * std::max(a, b), '-', 10 * std::min(a, b)};
        }
        return find('+', {1, 8, 10}, [&] {
            freshen();
            int second = 10 * draw(1, 9);
            return keep(second, first_ + second < 100);
        });
    }

    Problem plusTensOrOnes()
    {
        bool addsTens = coin();
        // The tens stop at 89, because 10 more must stay below 100. For the ones 98 is the last
        // number that can still take 1 without a carry.
        Problem sum = find('+', {11, addsTens ? 89 : 98}, [&] {
            // A 9 in the ones leaves no digit to add without a carry. One redraw makes it rarer,
            // and carries() turns down what is left.
            if (!addsTens && ones(first_) == 9) redraw();
            int second = draw(1, 9) * (addsTens ? 10 : 1);
            return keep(second, first_ + second < 100 && !carries(second));
        });
        return coin() ? Problem(sum.rhs, '+', sum.lhs) : sum;
    }

    Problem teensWithCarry()
    {
        return find('+', {11, 19}, [&] {
            freshen();
            int second = draw(1, 9);
            return keep(second, carries(second));
        });
    }

    // Only where nothing else is found does the second number end in 0.
    Problem twoDigitsWithoutCarry()
    {
        // Has its own loop instead of find(), because after the last attempt it takes a pair that
        // would otherwise be refused.
        constexpr int kMostAttempts = 1000;
        range_ = {10, 89};
        redraw();
        for (int attempt = 1;; ++attempt) {
            ones(first_) == 0 ? redraw() : freshen();
            // Each digit gets at most what is missing to 9: for 43 the tens are 1 to 5 and the
            // ones 0 to 6, so the sum is at most 99.
            int second = 10 * draw(1, 9 - tens(first_));
            second += draw(0, 9 - ones(first_));
            if (attempt == kMostAttempts || (ones(second) != 0 && isNew(second))) return {first_, '+', second};
        }
    }

    Problem plusOnesWithCarry()
    {
        return find('+', {21, 89}, [&] {
            ones(first_) == 0 ? redraw() : freshen();
            // 46 draws from 4 to 9, which gives sums from 50 to 55. A first number that ends in 0
            // would need a 10 here, so it is turned down.
            return keep(draw(10 - ones(first_), 9), ones(first_) != 0);
        });
    }

    Problem twoDigitsWithCarry()
    {
        return find('+', {10, 79}, [&] {
            if (ones(first_) == 0) first_ = draw(10, 89);
            // For 46 the tens are 1 to 6 and the ones 4 to 9, so the ones do carry. The tens may
            // be too many, as in 46 + 54 = 100, and the test below refuses those.
            int second = compose({0, 0}, {1, 10 - tens(first_)}, {10 - ones(first_), 9});
            return keep(second, ones(first_) != 0 && first_ + second < 100);
        });
    }

    Problem minusTensOrOnes()
    {
        bool takesTens = coin();
        // Taking tens starts at 20, for one ten must remain: 57 can lose 10 to 40. Taking ones
        // stays within the first number's own ones, 1 to 7 for 57, so nothing is borrowed.
        return find('-', {takesTens ? 20 : 11, 99}, [&] {
            int second = 0;
            if (ones(first_) == 0)
                redraw();
            else
                second = takesTens ? 10 * draw(1, tens(first_) - 1) : draw(1, ones(first_));
            return keep(second, first_ - second >= 10);
        });
    }

    Problem twoDigitsWithoutBorrow()
    {
        // From 20 to 99 there are 80 numbers, of which 8 end in 0. Once 72 problems are made, each
        // of the others may be taken, and the loop below would not end if it still insisted on an
        // unused one.
        constexpr size_t kFirstNumbers = 72;
        return find('-', {20, 99}, [&] {
            while (ones(first_) == 0 || (isTaken() && made.size() < kFirstNumbers)) redraw();
            // The upper bound leaves a difference of at least 10: 57 draws from 10 to 47.
            int second = draw(10, first_ - 10);
            return keep(second, ones(second) != 0 && !borrows(second));
        });
    }

    Problem minusOnesWithBorrow()
    {
        bool begins = true;
        return find('-', {20, 99}, [&] {
            // Only the first attempt avoids these endings. A 9 that find() draws later cannot
            // borrow and gives way after its attempts, while a 0 can still be used, as in 60 - 7.
            if (std::exchange(begins, false) && endsInZeroOrNine()) redraw();
            int second = draw(ones(first_), 9);
            return keep(second, borrows(second));
        });
    }

    Problem twoDigitsWithBorrow()
    {
        return find('-', {31, 99}, [&] {
            // This draw starts at 20, below the range given to find(), so first numbers such as 24
            // can occur too.
            if (endsInZeroOrNine()) first_ = draw(20, 99);
            int second = draw(12, 89);
            return keep(second, first_ - second >= 10 && borrows(second));
        });
    }

    // No first number comes twice before all eight have come.
    Problem plusWholeHundreds()
    {
        // The ninth problem repeats the first, the tenth the second, and so on. It also keeps the
        // loop below from running when all eight first numbers are taken, where it would never
        // end.
        if (made.size() >= 8) return made[made.size() - 8];
        return find('+', {1, 8, 100}, [&] {
            while (isTaken()) redraw();
            // Each first number is new here, so the pair is too. 300 gets 100 to 600, which keeps
            // the sum at 900 or less.
            return keep(coin() ? 100 * draw(1, 9 - hundreds(first_)) : 100, true);
        });
    }

    Problem plusTenOrHundreds()
    {
        if (coin())
            return find('+', {100, 989}, [&] {
                redraw();
                // With 9 tens, 10 more would change the hundreds: 345 + 10 will do, 395 + 10 will
                // not.
                return keep(10, tens(first_) != 9);
            });
        bool begins = true;
        return find('+', {100, 899}, [&] {
            // Steps aside from a used first number once. Later attempts keep what find() has
            // drawn, even if it was used before.
            if (std::exchange(begins, false)) freshen();
            int second = drawHundreds();
            return keep(second, first_ + second < 1000);
        });
    }

    Problem minusWholeHundreds()
    {
        return find('-', {2, 9, 100}, [&] {
            freshen();
            return leaveHundred(drawHundreds());
        });
    }

    Problem minusTenOrHundreds()
    {
        // The tens start at 1, so taking 10 leaves the hundreds alone: 110 - 10 is the smallest
        // case.
        if (coin()) return {compose({1, 9}, {1, 9}, {0, 9}), '-', 10};
        return find('-', {200, 999}, [&] { return leaveHundred(drawHundreds()); });
    }

    Problem threeDigitsWithoutCarry()
    {
        return find('+', {101, 899}, [&] {
            if (hasNine()) redraw();
            // No digit of the second number exceeds what its column lacks to 9: for 345 the
            // hundreds are 1 to 6, the tens 0 to 5 and the ones 0 to 4.
            int second = compose({1, 9 - hundreds(first_)}, {0, 9 - tens(first_)}, {0, 9 - ones(first_)});
            return keep(second, second % 100 != 0);
        });
    }

    Problem threeDigitsWithoutBorrow()
    {
        return find('-', {201, 899}, [&] {
            // Under a whole hundred the tens and ones could only be 0, and the second number must
            // not be a whole hundred.
            if (first_ % 100 == 0) return startOver();
            // Each digit is at most the one above it. 345 allows 3 hundreds, but leaveHundred()
            // then refuses the pair, since less than 100 would remain.
            int second = compose({1, hundreds(first_)}, {0, tens(first_)}, {0, ones(first_)});
            return leaveHundred(second, second % 100 != 0);
        });
    }

    Problem oneCarry()
    {
        return find('+', {101, 899}, [&] {
            if (hasNine()) redraw();
            // Chooses the column that carries. The tens can do so only if the first number has a
            // ten to add to.
            bool inTens = coin() && first_ % 100 >= 11;
            if (!inTens && ones(first_) == 0) return startOver();
            Range top{1, 9 - hundreds(first_)};
            // For 345 a carry from the tens takes 6 to 9 tens and 0 to 4 ones, as in 345 + 271. A
            // carry from the ones takes 5 to 9 ones and at most 4 tens, because the carried ten
            // must still fit: 4 + 4 + 1 = 9.
            int second = inTens ? compose(top, {10 - tens(first_), 9}, {0, 9 - ones(first_)})
                                : compose(top, {0, 8 - tens(first_)}, {10 - ones(first_), 9});
            return keep(second, first_ + second < 1000 && (inTens || tens(first_) != 9));
        });
    }

    Problem oneBorrow()
    {
        return find('-', {301, 999}, [&] {
            // With no tens there is nothing the ones could borrow from, so the tens must borrow
            // from the hundreds.
            bool inTens = tens(first_) == 0 || coin();
            if (hasNine() || first_ % 100 == 0 || (!inTens && ones(first_) == 0)) return startOver();
            Range top{1, hundreds(first_)};
            // For 545 a borrow in the tens takes 5 to 9 tens and 0 to 5 ones, as in 545 - 271. A
            // borrow in the ones takes 6 to 9 ones and at most 3 tens, since one of the four is
            // lent.
            return leaveHundred(inTens ? compose(top, {tens(first_) + 1, 9}, {0, ones(first_)})
                                       : compose(top, {0, tens(first_) - 1}, {ones(first_) + 1, 9}));
        });
    }

    Problem hundredsInTurn()
    {
        std::vector<ProblemData::Pair> chosen;
        // Sums and differences go into one list, so a pair used for either counts as used for
        // both.
        for (const Problem& problem : made) chosen.emplace_back(problem.lhs, problem.rhs);
        bool adds = made.size() % 2 == 0;
        auto [first, second] = adds ? data_.genTwoNumbers(chosen, {500, 1000, 100, 900})
                                    : data_.genTwoNumbers4Subtraction(chosen, {100, 499, 500, 1000});
        return {first, adds ? '+' : '-', second};
    }

private:
    struct Range {
        // Only redraw() applies times: {1, 8, 100} gives 100, 200 and so on to 800. compose()
        // reads just the bounds.
        int low, high, times = 1;
    };
    using Second = std::optional<int>;

    // Draws a first number and attempts second ones. A first that none will suit gives way to
    // another, and when all pairs seem used up one may come again.
    Problem find(char op, Range firsts, const std::function<Second()>& attempt)
    {
        constexpr int kAttemptsAFirst = 200, kAttemptsForNew = 5000;
        range_ = firsts;
        for (int attempts = 0;; ++attempts) {
            // True at attempt 0 as well, so first_ is drawn before a rule looks at it.
            if (attempts % kAttemptsAFirst == 0) redraw();
            Second second = attempt();
            // first_ is read after the attempt, because the attempt may have replaced it. Past
            // kAttemptsForNew a pair may be old but must still suit, so a rule that nothing can
            // satisfy would loop forever.
            if (second && (attempts >= kAttemptsForNew || isNew(*second))) return {first_, op, *second};
        }
    }
    static Second keep(int second, bool suits) { return suits ? Second(second) : std::nullopt; }
    Second leaveHundred(int second, bool suits = true) const { return keep(second, suits && first_ - second >= 100); }
    // Gives up the first number at once, without spending the rest of its 200 attempts.
    Second startOver()
    {
        redraw();
        return {};
    }

    int draw(int low, int high) { return data_.getRandomIntInclusive(low, high); }
    bool coin() { return draw(0, 1); }
    // 100 comes up more than half the time: always on one side of the coin, and once in nine on
    // the other.
    int drawHundreds() { return coin() ? 100 * draw(1, 9) : 100; }
    int compose(Range hundreds, Range tens, Range ones)
    {
        int number = 0;
        for (Range digit : {hundreds, tens, ones}) number = 10 * number + draw(digit.low, digit.high);
        return number;
    }
    void redraw() { first_ = range_.times * draw(range_.low, range_.high); }
    // Redraws just once, so the number may still be a used one. That lets the rules go on when all
    // first numbers have been used.
    void freshen()
    {
        if (isTaken()) redraw();
    }

    bool isTaken() const { return std::ranges::count(made, first_, &Problem::lhs) > 0; }
    // The order of the numbers counts: 20 + 50 and 50 + 20 are two problems.
    bool isNew(int second) const
    {
        return std::ranges::none_of(made, [&](const Problem& old) { return old.lhs == first_ && old.rhs == second; });
    }
    bool carries(int second) const { return ones(first_) + ones(second) > 9; }
    bool borrows(int second) const { return ones(first_) < ones(second); }
    bool endsInZeroOrNine() const { return ones(first_) == 0 || ones(first_) == 9; }
    bool hasNine() const { return tens(first_) == 9 || ones(first_) == 9; }

    ProblemData& data_;
    Range range_{};
    int first_ = 0;
};

const std::map<std::string, Problem (Items::*)()> kCodes = {
    {"DD.1", &Items::crossTenUp},                // 7 + 5, 13 + 7
    {"DD.2", &Items::crossTenDown},              // 13 - 6
    {"DD.3", &Items::wholeTens},                 // 20 + 50, 70 - 30
    {"DD.4", &Items::plusTensOrOnes},            // 43 + 20, 4 + 43
    {"DD.5", &Items::teensWithCarry},            // 16 + 7
    {"DD.6", &Items::twoDigitsWithoutCarry},     // 43 + 25
    {"DD.7", &Items::plusOnesWithCarry},         // 46 + 7
    {"DD.8", &Items::twoDigitsWithCarry},        // 46 + 27
    {"DD.9", &Items::minusTensOrOnes},           // 57 - 20, 57 - 4
    {"DD.10", &Items::twoDigitsWithoutBorrow},   // 57 - 24
    {"DD.11", &Items::minusOnesWithBorrow},      // 53 - 7
    {"DD.12", &Items::twoDigitsWithBorrow},      // 53 - 27
    {"DD.13", &Items::plusWholeHundreds},        // 300 + 400
    {"DD.14", &Items::plusTenOrHundreds},        // 345 + 10, 345 + 200
    {"DD.15", &Items::minusWholeHundreds},       // 700 - 300
    {"DD.16", &Items::minusTenOrHundreds},       // 345 - 10, 345 - 200
    {"DD.17", &Items::threeDigitsWithoutCarry},  // 345 + 231
    {"DD.18", &Items::threeDigitsWithoutBorrow}, // 345 - 231
    {"DD.19", &Items::oneCarry},                 // 345 + 271
    {"DD.20", &Items::oneBorrow},                // 545 - 271
    {"MQDD.1", &Items::hundredsInTurn}};

} // namespace

bool ProblemData::generateLargeNumbers(const std::string& code, int count)
{
    auto rule = kCodes.find(code);
    if (rule == kCodes.end()) return false;
    // "DD.12" sets 12. "MQDD.1" leaves the mode as it was, though drawPair(), which its rule ends
    // up in, reads it.
    if (code.starts_with("DD.")) generatorMode = std::stoi(code.substr(3));

    Items items(*this);
    for (int item = 0; item < count; ++item) items.made.push_back((items.*rule->second)());
    problemList.insert(problemList.end(), items.made.begin(), items.made.end());
    return true;
}
