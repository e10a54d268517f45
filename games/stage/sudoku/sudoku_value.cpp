/*
 * Keeps a numeral and a picture at the same spot and shows one of them at a time.
 */
#include "games/stage/sudoku/sudoku_value.h"

namespace HalvoGameCommon::Sudoku
{

bool Sudoku_value::init(int value)
{
    // Lets an opacity set on this node, such as a faint cell's 128, reach the numeral and picture.
    setCascadeOpacity(true);
    label_ = place(this, createGameLabel(std::to_string(value), 120, kInk), {});
    icon_ = addPicture(this, "icon-" + std::to_string(value) + ".png", {});
    icon_->setName("icon");
    changeNumberIconState(eNumberIconState::number);
    return true;
}

void Sudoku_value::changeNumberIconState(eNumberIconState state)
{
    label_->setVisible(state == eNumberIconState::number);
    icon_->setVisible(state == eNumberIconState::icon);
}

} // namespace HalvoGameCommon::Sudoku
