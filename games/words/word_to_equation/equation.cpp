#include "games/words/word_to_equation/equation.h"

#include <utility>

#include "engine/engine.h"

namespace WordToEquation
{

static constexpr int kFirstFreeLevel = 7;
static constexpr size_t kOneOperator = 5, kTwoOperators = 7; // slots

static std::vector<int> readValues(const std::string& problem)
{
    static const std::string signs = "+-*=";
    std::vector<int> values;
    bool isInNumber = false;
    for (char c : problem) {
        if (size_t sign = signs.find(c); sign != std::string::npos) {
            values.push_back(kPlus + int(sign));
            isInNumber = false;
        } else if (c >= '0' && c <= '9') {
            if (!std::exchange(isInNumber, true)) values.push_back(0);
            values.back() = std::min(values.back() * 10 + (c - '0'), kPlus - 1);
        }
    }
    return values;
}

static int evaluate(const std::vector<int>& values)
{
    int result = values[0];
    for (size_t i = 1; i < values.size(); ++i) {
        if (isSign(values[i])) continue;
        if (values[i - 1] == kPlus) result += values[i];
        if (values[i - 1] == kMinus) result -= values[i];
        if (values[i - 1] == kTimes) result *= values[i];
    }
    return result;
}

Equation::Equation(const std::string& problem, int level)
{
    std::vector<int> values = readValues(problem);
    if (values.size() + 2 != kOneOperator && values.size() + 2 != kTwoOperators) return;
    values.insert(values.end(), {kEquals, evaluate(values)});
    isFilled_.resize(values.size());
    orders_ = {values};
    if (level >= kFirstFreeLevel)
        allowOtherOrders();
    else
        isFilled_[0] = true;
}

void Equation::allowOtherOrders()
{
    const std::vector<int> own = orders_[0];
    struct Term {
        int sign, number;
        auto operator<=>(const Term&) const = default;
    };
    std::vector<Term> terms{{own[1] == kMinus ? int(kPlus) : own[1], own[0]}};
    for (size_t i = 1; i + 2 < own.size(); i += 2) terms.push_back({own[i], own[i + 1]});
    bool hasMinus = std::ranges::count(own, kMinus) > 0;
    auto movable = terms.begin() + hasMinus;
    std::sort(movable, terms.end());
    do { // a number goes with its sign
        std::vector<int> order{terms[0].number};
        for (size_t i = 1; i < terms.size(); ++i) order.insert(order.end(), {terms[i].sign, terms[i].number});
        order.insert(order.end(), own.end() - 2, own.end());
        orders_.push_back(order);
    } while (std::next_permutation(movable, terms.end()));
}

bool Equation::accepts(size_t slot, int value) const
{
    return !isFilled(slot) && std::ranges::any_of(orders_, [=](const auto& order) { return order[slot] == value; });
}

int Equation::countPlaces(int value) const
{
    int places = 0;
    for (size_t slot = 0; slot < size(); ++slot) places += accepts(slot, value);
    return places;
}

size_t Equation::getFirstOpenSlot() const
{
    return size_t(std::ranges::find(isFilled_, false) - isFilled_.begin());
}

bool Equation::fill(size_t slot, int value)
{
    if (!accepts(slot, value)) return false;
    std::erase_if(orders_, [=](const auto& order) { return order[slot] != value; });
    isFilled_[slot] = true;
    return true;
}

std::vector<int> Equation::deal(size_t panelCount) const
{
    std::vector<int> values;
    for (size_t slot = 0; slot < size(); ++slot)
        if (!isFilled(slot)) values.push_back(getAnswer(slot));
    if (size() < panelCount) {
        int sign = getAnswer(size_t(1 + 2 * randomInt(0, int(size() - kOneOperator) / 2)));
        values.insert(values.end(), {getAnswer(size() - 1) + 1, sign == kPlus ? kMinus : kPlus});
    }
    shuffle(values);
    return values;
}

} // namespace WordToEquation
