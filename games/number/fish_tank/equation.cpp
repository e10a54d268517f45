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
    const std::vector<size_t> usual = {kLeft, kSign, kRight, kEquals, kAnswer},
                              shared = {kAnswer, kEquals, kLeft, kSign, kRight};
    const std::vector<size_t>& order = level.layout == Layout::split ? shared : usual;
    std::vector<std::vector<size_t>> orders{order};
    if (level.slotType == "emptyAll") orders.push_back(usual);

    std::vector<std::string> exchanged = tokens;
    if (level.layout != Layout::minus) std::swap(exchanged[kLeft], exchanged[kRight]);
    for (const auto& places : orders)
        for (const auto& texts : {tokens, exchanged}) {
            auto& way = ways_.emplace_back();
            for (size_t token : places) way.push_back(texts[token]);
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

int Equation::countPlaces(const std::string& text) const
{
    int places = 0;
    for (size_t slot = 0; slot < slots_.size(); ++slot) places += accepts(slot, text);
    return places;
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
