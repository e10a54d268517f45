#pragma once

#include <functional>
#include <string>
#include <vector>

#include "ui/buttons/vesk_push_button.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/text/vesk_edit_box.h"

// The look that the onboarding's pages and popups share.
namespace Onboarding201910
{

inline std::string getPicture(const std::string& name)
{
    return "onboarding201910/" + name;
}

namespace styles
{
inline constexpr int kFormWidth = 1135; // of boxes and their buttons
inline constexpr Color paleGrey{229, 227, 224};
inline constexpr Color disabledText{100, 110, 120}; // on the pale face of what is disabled

// In the regular font.
VeskLabelV2::Property text(float size, Color color = palette::blue);
VeskLabelV2::Property line(float size, float width, Color color = palette::blue); // shrinks to its width
VeskLabelV2::Property semiBold(VeskLabelV2::Property style);

VeskEditBox::Property editBox();
VeskPushButton::Property mainButton(), secondButton(), confirmButton();
// Of the onboarding's folder.
VeskPushButton::Property pictureButton(const std::string& normal, const std::string& touched, float fontSize = 100,
                                       Color title = palette::ink, Color touchedTitle = Color::transparent);
} // namespace styles

// Each adds to `parent`, so that this point of it lies at the position.
VeskLabelV2* addText(Node* parent, const std::string& text, const VeskLabelV2::Property& style, Vec2 position,
                     Vec2 point = anchor::middle);
// A tap also closes the keyboard.
VeskPushButton* addButton(Node* parent, const std::string& name, const std::string& title,
                          const VeskPushButton::Property& style, Vec2 position, std::function<void()> whenTapped);
void useSmallestScale(const std::vector<Node*>& texts); // of those that stand below each other
Sprite* addPicture(Node* parent, const std::string& file, Vec2 position, Vec2 point = anchor::middle);

// The back button and the title of the child's first two screens. Returns the height of their middle.
float addHeading(Node* screen, const std::string& title, Color color, float titleWidth, std::function<void()> goBack);

} // namespace Onboarding201910
