#include "school/looks.h"

#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "ui/place.h"

namespace school
{

void addBackground(Node* screen)
{
    float width = screen->getContentSize().width;
    auto* picture = place(screen, Sprite::create("School/background.png"), {width / 2, 0}, anchor::bottom);
    Size size = picture->getContentSize();
    // What stood out would cover the other scene while this one slides.
    if (size.width > width)
        picture->setTextureRect({(size.width - width) / 2, 0, width, size.height});
    else
        picture->setScaleX(width / size.width);
}

VeskEditBox::Property getBoxStyle(bool large, float width)
{
    VeskEditBox::Property style;
    style.fontName = VeskFontManager::getInstance()->getVeskRegularFontName();
    style.fontSize = large ? 80 : 64;
    style.textColor = style.activeTextColor = fontColorMain;
    style.placeholderColor = palette::hint;
    style.normalImage = large ? "School/input-comn-l.png" : "School/input-comn-m.png";
    style.textHAlignment = 1;
    style.width = int(width);
    return style;
}

VeskPushButton::Property getButtonStyle(bool large, float width)
{
    std::string pictures = large ? "School/btn-class-l" : "School/btn-class-m";
    VeskPushButton::Property style;
    style.fontName = VeskFontManager::getInstance()->getVeskSemiBoldFontName();
    style.fontSize = large ? 80 : 64;
    style.normalImage = pictures + ".png";
    style.activeImage = pictures + "-pressed.png";
    style.preferredWidth = int(width);
    return style;
}

VeskEditBox* createBox(const std::string& name, const std::string& placeholderKey, const VeskEditBox::Property& style)
{
    auto* box = VeskEditBox::create();
    box->initWithInfo(getAppText(placeholderKey), style);
    box->setName(name);
    return box;
}

TeacherBoxes::TeacherBoxes(const VeskEditBox::Property& style)
    : email(createBox("email", "[teacher]signin_email", style)),
      password(createBox("password", "school_classroom_login_pw", style))
{
    email->setEmailEnabled();
    email->setReturnTarget(password);
    password->setPasswordEnabled();
}

} // namespace school
