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
    if (level.layout == Layout::split) order = {kAnswer, kEquals, kLeft, kSign, kRight};

    for (size_t token : order) {
        Slot slot{{tokens[token]}, "", level.layout != Layout::minus && (token == kLeft || token == kRight)};
        if (slot.isPart) slot.accepted.push_back(tokens[token == kLeft ? kRight : kLeft]);
        slots_.push_back(slot);
    }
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
    return slots_[slot].text.empty() && VeskUtil::vectorIn(slots_[slot].accepted, text);
}

void Equation::fill(size_t slot, std::string text)
{
    slots_[slot].text = text;
    if (!slots_[slot].isPart) return;
    for (Slot& part : slots_)
        if (auto used = std::ranges::find(part.accepted, text); part.isPart && used != part.accepted.end())
            part.accepted.erase(used);
}

size_t Equation::findOpenSlot() const
{
    return size_t(std::ranges::find(slots_, "", &Slot::text) - slots_.begin());
}

} // namespace FishTank
