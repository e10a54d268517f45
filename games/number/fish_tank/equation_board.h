#pragma once

#include "games/number/fish_tank/equation.h"
#include "games/number/fish_tank/equation_card.h"

namespace FishTank
{

// The second phase: the equation's slots over a tray of cards. It is as large as the scene.
class EquationBoard : public Node
{
public:
    static EquationBoard* create(Size size, const Equation& equation) { return make<EquationBoard>(size, equation); }
    bool init(Size size, const Equation& equation);

    std::function<void()> onMiss, onRead; // the complete equation has been read aloud

    bool showHint();
    void hideHint();

    const Equation& getEquation() const { return equation_; }
    Node* getSlot(size_t index) const { return slots_[index]; }
    const std::vector<EquationCard*>& getCards() const { return cards_; }

private:
    void addSlots();
    void addTray();
    void bindCardEvent(EquationCard* card);
    size_t findSlotUnder(const EquationCard* card, float beside) const; // or so far beside it
    bool snap(EquationCard* card, float beside);
    void readAloud();

    Equation equation_;
    std::vector<Sprite*> slots_;
    std::vector<EquationCard*> cards_; // those that began in the tray
};

} // namespace FishTank
