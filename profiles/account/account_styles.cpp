#include "profiles/account/account_styles.h"

#include "foundation/vesk_font_manager.h"

namespace shared = Onboarding201910::styles;

VeskLabelV2::Property accountStyles::paragraph(float size, float width, Color color)
{
    VeskLabelV2::Property style = text(size, color);
    style.size.width = width;
    style.lineSpacing = 1.57f;
    return style;
}

VeskEditBox::Property accountStyles::editBox(int width)
{
    VeskEditBox::Property style = shared::editBox();
    style.normalImage = "ui/edit1_normal.png";
    style.disabledImage = "ui/edit1_disable.png";
    style.wrongImage = "ui/edit1_wrong.png";
    style.width = width;
    return style;
}

static VeskPushButton::Property describeButton(const std::string& pictures, Color title)
{
    VeskPushButton::Property style;
    style.fontName = VeskFontManager::getInstance()->getVeskRegularFontName();
    style.fontSize = 80;
    style.fontColor = title;
    style.normalImage = pictures + "_normal.png";
    style.activeImage = pictures + "_active.png";
    style.pressDepth = 10;
    return style;
}

VeskPushButton::Property accountStyles::submitButton(int width)
{
    VeskPushButton::Property style = describeButton("ui/button1", palette::blue);
    style.fontName = VeskFontManager::getInstance()->getVeskSemiBoldFontName();
    style.disabledFontColor = shared::disabledText;
    style.disabledImage = "ui/button1_disable.png";
    style.preferredWidth = width;
    return style;
}

VeskPushButton::Property accountStyles::blueButton()
{
    return describeButton("ui/button2", palette::blue);
}

VeskPushButton::Property accountStyles::greyButton()
{
    return describeButton("ui/button3", palette::grey);
}

VeskPushButton::Property accountStyles::closeButton()
{
    return describeButton("ui/button4", palette::grey);
}

VeskPushButton::Property accountStyles::rowButton()
{
    VeskPushButton::Property style = describeButton("ui/button5", palette::blue);
    style.fontName = VeskFontManager::getInstance()->getVeskSemiBoldFontName();
    style.fontSize = 50;
    style.pressDepth = 6;
    style.preferredWidth = 416;
    return style;
}
