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
    for (int value : values) slots_.push_back({{value}});
    if (level >= kFirstFreeLevel)
        allowOtherOrders();
    else
        slots_[0].isFilled = true;
}

// Every slot lists its own value first, so that in slots 1 to 4 the second ones make up the other order.
void Equation::allowOtherOrders()
{
    canSwap_ = std::ranges::none_of(slots_, [](const Slot& slot) { return slot.answers[0] == kMinus; });
    auto share = [this](std::vector<size_t> group) {
        std::erase_if(group, [this](size_t slot) { return slot >= size() - 2; });
        for (size_t slot : group)
            for (size_t other : group)
                if (other != slot) slots_[slot].answers.push_back(getAnswer(other));
    };
    share(canSwap_ ? std::vector<size_t>{0, 2, 4} : std::vector<size_t>{2, 4});
    share({1, 3});
}

bool Equation::accepts(size_t slot, int value) const
{
    return !isFilled(slot) && std::ranges::count(slots_[slot].answers, value) > 0;
}

size_t Equation::getFirstOpenSlot() const
{
    return size_t(std::ranges::find(slots_, false, &Slot::isFilled) - slots_.begin());
}

// Where there is a minus, a number changes places only together with its sign.
bool Equation::settlesOrder(size_t slot) const
{
    if (canSwap_ || size() != kTwoOperators || slot < 1 || slot > 4) return false;
    const auto &own = slots_[slot].answers, &other = slots_[slot < 3 ? slot + 2 : slot - 2].answers;
    return own.size() > 1 && other.size() > 1 && own[0] != other[0];
}

bool Equation::fill(size_t slot, int value)
{
    if (!accepts(slot, value)) return false;
    const auto& accepted = slots_[slot].answers;
    size_t order = size_t(std::ranges::find(accepted, value) - accepted.begin());
    bool settles = settlesOrder(slot), wasShared = accepted.size() > 1;
    slots_[slot] = {{value}, true};

    for (Slot& other : slots_) {
        auto& answers = other.answers;
        if (!wasShared || answers.size() < 2) continue;
        if (settles)
            answers = {answers[order]};
        else if (auto used = std::ranges::find(answers, value); used != answers.end())
            answers.erase(used);
    }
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
