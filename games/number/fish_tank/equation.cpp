#include "games/number/fish_tank/equation.h"

#include "engine/engine.h"
#include "foundation/vesk_util.h"

namespace FishTank
{

enum Token : size_t { kLeft, kSign, kRight, kEquals, kAnswer, kTokens };

static bool isGivenBySlotType(const Level& level, size_t token)
{
    return level.slotType != "emptyAll" && token < level.slotType.size() && level.slotType[token] != '?';
}

static bool isGiven(const Level& level, const Problem& problem, size_t token)
{
    if (level.skipStep2) return true;
    if (level.hidesAPart) return token != kAnswer && token != (problem.isLeftHidden ? kLeft : kRight);
    return isGivenBySlotType(level, token);
}

static std::vector<std::string> drawWrongCards(const Level& level, const std::vector<std::string>& tokens)
{
    int cards = level.optionCount;
    for (size_t token = 0; token < kTokens; ++token) cards += isGivenBySlotType(level, token);
    if (level.slotType.empty()) cards = level.hidesAPart ? level.optionCount + 3 : 0;
    if (level.skipStep2) cards = 0;

    std::vector<std::string> digits;
    for (char digit = '0'; digit <= '9'; ++digit)
        if (!VeskUtil::vectorIn(tokens, {digit})) digits.push_back({digit});
    shuffle(digits);
    digits.resize(size_t(std::clamp(cards - int(kTokens), 0, int(digits.size()))));
    return digits;
}

Equation::Equation(const Level& level, const Problem& problem)
{
    const std::vector<std::string> tokens = {std::to_string(problem.left), level.layout == Layout::minus ? "−" : "+",
                                             std::to_string(problem.right), "=", std::to_string(problem.answer)};
    std::vector<size_t> order = {kLeft, kSign, kRight, kEquals, kAnswer};
    std::vector<size_t> turned = {kAnswer, kEquals, kLeft, kSign, kRight};
    bool isMinus = level.layout == Layout::minus;
    if (level.layout == Layout::split) std::swap(order, turned);
    std::vector<std::vector<size_t>> orders{order};
    if (!isMinus) orders.push_back(turned);

    for (const auto& way : orders)
        for (bool exchanges : {false, true}) {
            std::vector<std::string> texts = tokens, &slots = ways_.emplace_back();
            if (exchanges) std::swap(texts[kRight], texts[isMinus ? kAnswer : kLeft]);
            for (size_t token : way) slots.push_back(texts[token]);
        }
    slots_.resize(kTokens);
    cards_ = drawWrongCards(level, tokens);
    for (size_t slot = 0; slot < kTokens; ++slot) {
        if (isGiven(level, problem, order[slot]))
            fill(slot, tokens[order[slot]]);
        else
            cards_.push_back(tokens[order[slot]]);
    }
    shuffle(cards_);
}

bool Equation::accepts(size_t slot, const std::string& text) const
{
    return slots_[slot].empty() && std::ranges::any_of(ways_, [&](const auto& way) { return way[slot] == text; });
}

void Equation::fill(size_t slot, const std::string& text)
{
    slots_[slot] = text;
    std::erase_if(ways_, [&](const auto& way) { return way[slot] != text; });
}

size_t Equation::findOpenSlot() const
{
    return size_t(std::ranges::find(slots_, "") - slots_.begin());
}

} // namespace FishTank
