#pragma once

#include <string>

#include "ui/buttons/vesk_push_button.h"
#include "ui/palette.h"
#include "ui/text/vesk_edit_box.h"

// What the schools' forms are made of. `large`: for wide screens.
namespace school
{

inline constexpr Color fontColorMain = palette::blue;
inline constexpr char kIllustration[] = "School/teacher_image_illust_noneBG.png";

void addBackground(Node* screen);

VeskEditBox::Property getBoxStyle(bool large, float width);
VeskPushButton::Property getButtonStyle(bool large, float width);

VeskEditBox* createBox(const std::string& name, const std::string& placeholderKey, const VeskEditBox::Property& style);

// The return key leads from the first to the second.
struct TeacherBoxes {
    explicit TeacherBoxes(const VeskEditBox::Property& style);
    VeskEditBox *email, *password;
};

} // namespace school
