/*
 * Shows the chosen kind of face by a knob's place and the colours of two pictures, and flips at a
 * touch. State and look are set together in show(), so they cannot drift apart. The owner hears of
 * a change through onChanged.
 */
#include "games/stage/sudoku/sudoku_toggle_button.h"

#include "gamekit/stagecraft.h"

namespace HalvoGameCommon::Sudoku
{

static constexpr Size kSize{441, 100};
static constexpr Vec2 kKnobAtNumbers{-1, 0}, kKnobAtIcons{216, 0}, kNumbers{64, 29}, kIcons{255, 29};
static constexpr Color kOff{140, 139, 138};

bool Sudoku_toggle_button::init()
{
    setName("toggle");
    setContentSize(kSize);
    addPicture(this, "bg_toggle_button_off.png", {}, anchor::bottomLeft);
    knob_ = addPicture(this, "bg_toggle_button_on.png", {}, anchor::bottomLeft);
    numbers_ = addPicture(this, "toggle_button_numbers.png", kNumbers, anchor::bottomLeft);
    icons_ = addPicture(this, "toggle_button_icons.png", kIcons, anchor::bottomLeft);
    // Works on all three pictures, so it follows their creation.
    show(state_);

    TouchListener* listener = Stagecraft::addTouchListener(this);
    listener->setSwallowTouches(true);
    listener->onTouchBegan = [this](Touch* touch) {
        // Returning false leaves touches outside the button to other listeners.
        if (!Stagecraft::covers(this, touch->getLocation())) return false;
        show(state_ == eNumberIconState::number ? eNumberIconState::icon : eNumberIconState::number);
        // Called after show(), so the new state is passed. An empty std::function would throw if
        // called, hence the test.
        if (onChanged) onChanged(state_);
        return true;
    };
    return true;
}

void Sudoku_toggle_button::show(eNumberIconState state)
{
    state_ = state;
    bool isNumber = state == eNumberIconState::number;
    knob_->setPosition(isNumber ? kKnobAtNumbers : kKnobAtIcons);
    numbers_->setColor(isNumber ? kInk : kOff);
    icons_->setColor(isNumber ? kOff : kInk);
}

} // namespace HalvoGameCommon::Sudoku
