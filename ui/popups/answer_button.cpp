#include "ui/popups/answer_button.h"

#include "ui/buttons/vesk_shift_button_cc.h"
#include "ui/palette.h"

VeskShiftButtonCC* createAnswerButton(const std::string& title, bool isMain, std::function<void()> pressed)
{
    constexpr Size kSize{380, 140};
    auto* button =
        VeskShiftButtonCC::create(kSize, 8, 6, isMain ? palette::yellow : Color::white, palette::darkInk, palette::ink);
    button->setTitle(title);
    button->addPressedCallback(std::move(pressed));
    return button;
}
