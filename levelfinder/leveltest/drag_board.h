#pragma once

#include <vector>

#include "levelfinder/leveltest/board.h"

namespace LevelTest
{

// The child drags cards into the gaps of a row, and confirms. They are named "card0", "slot2", ...
class DragBoard : public Board
{
public:
    struct Card;
    struct Slot {
        leveltest_object_info wanted;
        Node *face, *guide;
        Card* card = nullptr; // that lies in it
    };
    const std::vector<Slot>& getSlots() const { return slots_; } // only the gaps
    bool isRight(const Slot& slot) const;

protected:
    void showMainView() override;
    void showOptionView() override;

private:
    bool pickUp(Card* card);
    void showGuide(const Slot* near);
    void letGo(Card* card, Slot* slot);
    Slot* findSlot(Vec2 point);

    std::vector<Slot> slots_;
    bool optionSelected_ = false;
};

} // namespace LevelTest
