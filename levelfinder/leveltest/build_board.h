#pragma once

#include <array>
#include <vector>

#include "levelfinder/leveltest/board.h"

namespace LevelTest
{

// The child adds and removes pictures, or tens and ones, until the box holds the number, and confirms.
class BuildBoard : public Board
{
public:
    int getShown(bool tens) const { return units_[tens].shown; }

protected:
    void showMainView() override;
    void showOptionView() override;

private:
    struct Unit {
        std::vector<Node*> blocks; // the first ones show
        int shown = 0, target = 0;
    };
    void layOutImages(int target);
    void layOutDots(int target);
    void addButton(bool adds, bool tens, Vec2 spot);
    void show(Unit& unit, int count);

    std::array<Unit, 2> units_; // ones, tens
    Node* box_ = nullptr;
    bool optionSelected_ = false;
};

} // namespace LevelTest
