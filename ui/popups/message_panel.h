#pragma once

#include <string>

#include "ui/buttons/vesk_push_button.h"
#include "ui/palette.h"
#include "ui/rounded_rect.h"
#include "ui/text/vesk_label_v2.h"

// The white panel of the general popups and what usually stands on it. Texts that are given
// as keys are shown in the app's language.
class MessagePanel : public RoundedRectV2
{
public:
    static constexpr Color kRule{231, 229, 226};

    static MessagePanel* create(Size size); // in the window's middle, larger on phones
    // With a warning sign, a title and a message, which may end with a line that is the same in all languages.
    static MessagePanel* createNotice(const std::string& titleKey, const std::string& messageKey,
                                      const std::string& lastLine = "");

    void addWarningSign();
    void addRule(); // above the buttons
    // Around `middle`, and no higher than `room`.
    VeskLabelV2* addText(const std::string& text, const VeskLabelV2::Property& style, Vec2 middle, float room = 0);
    VeskPushButton* addButton(const std::string& titleKey, const VeskPushButton::Property& style, Vec2 middle,
                              std::function<void()> whenTapped);
    VeskPushButton* addOkButton(std::function<void()> whenTapped); // in the middle

    // One line that shrinks to its width.
    static VeskLabelV2::Property getTitleStyle(float fontSize);
    // Centred lines; without a width they end at "\n" only.
    static VeskLabelV2::Property getMessageStyle(float fontSize, float lineSpacing, float width);
    static VeskPushButton::Property getConfirmStyle();
    static VeskPushButton::Property getCancelStyle();
};
