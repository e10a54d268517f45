#pragma once

#include "games/stage/sudoku/sudoku_value.h"

namespace HalvoGameCommon::Sudoku
{

// Switches between numerals and pictures as soon as it is touched.
class Sudoku_toggle_button : public Node
{
public:
    bool init() override;

    std::function<void(eNumberIconState)> onChanged;

private:
    void show(eNumberIconState state);

    eNumberIconState state_ = eNumberIconState::number;
    Node *knob_ = nullptr, *numbers_ = nullptr, *icons_ = nullptr;
};

} // namespace HalvoGameCommon::Sudoku
