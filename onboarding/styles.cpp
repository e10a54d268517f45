#include "onboarding/styles.h"

#include "foundation/vesk_font_manager.h"
#include "ui/phone_scale.h"
#include "ui/text/line_label.h"

namespace Onboarding201910
{

static const VeskFontManager* fonts()
{
    return VeskFontManager::getInstance();
}

VeskLabelV2::Property styles::text(float size, Color color)
{
    VeskLabelV2::Property style = line(size, 0, color);
    style.shrinkToFit = false;
    return style;
}

VeskLabelV2::Property styles::line(float size, float width, Color color)
{
    return getLineStyle(size, color, width, fonts()->getVeskRegularFontName());
}

VeskLabelV2::Property styles::semiBold(VeskLabelV2::Property style)
{
    style.fontName = fonts()->getVeskSemiBoldFontName();
    return style;
}

VeskEditBox::Property styles::editBox()
{
    VeskEditBox::Property style;
    style.fontName = fonts()->getVeskRegularFontName();
    style.fontSize = 80;
    style.textColor = style.activeTextColor = palette::blue;
    style.wrongTextColor = palette::orange;
    style.disabledTextColor = disabledText;
    style.placeholderColor = palette::hint;
    style.normalImage = "ui/edit2_normal.png";
    style.disabledImage = "ui/edit2_disable.png";
    style.wrongImage = "ui/edit2_wrong.png";
    style.textHAlignment = 1;
    style.width = kFormWidth;
    return style;
}

static VeskPushButton::Property describeWideButton(const std::string& pictures, const std::string& font, Color title)
{
    VeskPushButton::Property style;
    style.fontName = font;
    style.fontSize = 80;
    style.fontColor = title;
    style.disabledFontColor = styles::disabledText;
    style.normalImage = pictures + "_normal.png";
    style.activeImage = pictures + "_active.png";
    style.disabledImage = pictures + "_disable.png";
    style.preferredWidth = styles::kFormWidth;
    style.pressDepth = 10;
    return style;
}

VeskPushButton::Property styles::mainButton()
{
    return describeWideButton("ui/button6", fonts()->getVeskSemiBoldFontName(), palette::darkInk);
}

VeskPushButton::Property styles::secondButton()
{
    return describeWideButton("ui/button7", fonts()->getVeskRegularFontName(), palette::blue);
}

VeskPushButton::Property styles::confirmButton()
{
    auto style = pictureButton("button-confirm-yellow-normal.png", "button-confirm-yellow-touched.png", 80);
    style.fontName = fonts()->getVeskSemiBoldFontName();
    style.pressDepth = 10;
    return style;
}

VeskPushButton::Property styles::pictureButton(const std::string& normal, const std::string& touched, float fontSize,
                                               Color title, Color touchedTitle)
{
    VeskPushButton::Property style;
    style.fontName = fonts()->getVeskExtraBoldFontName();
    style.fontSize = fontSize;
    style.fontColor = title;
    style.activeFontColor = touchedTitle;
    style.normalImage = getPicture(normal);
    style.activeImage = getPicture(touched);
    style.pressDepth = 5;
    return style;
}

// --- Parts of a page

VeskLabelV2* addText(Node* parent, const std::string& text, const VeskLabelV2::Property& style, Vec2 position,
                     Vec2 point)
{
    return place(parent, createLabel(text, style), position, point);
}

VeskPushButton* addButton(Node* parent, const std::string& name, const std::string& title,
                          const VeskPushButton::Property& style, Vec2 position, std::function<void()> whenTapped)
{
    auto* button = VeskPushButton::create();
    button->drawWithProperty(title, style, [whenTapped = std::move(whenTapped)](const std::string&) {
        TextInput::getInstance()->close();
        whenTapped();
    });
    button->setPosition(position);
    parent->addChild(button, 0, name);
    return button;
}

void useSmallestScale(const std::vector<Node*>& texts)
{
    float scale = 1;
    for (const Node* text : texts) scale = std::min(scale, text->getScale());
    for (Node* text : texts) text->setScale(scale);
}

Sprite* addPicture(Node* parent, const std::string& file, Vec2 position, Vec2 point)
{
    return place(parent, Sprite::create(file), position, point);
}

float addHeading(Node* screen, const std::string& title, Color color, float titleWidth, std::function<void()> goBack)
{
    bool narrow = isNarrowScreen();
    Vec2 position = narrow ? Vec2(72, 1388) : Vec2(88, 1394);
    VeskPushButton::Property back;
    back.normalImage = getPicture(narrow ? "btn-back-m.png" : "btn-back-l.png");
    addButton(screen, "back", "", back, position, std::move(goBack))->setAnchorPoint(anchor::left);
    addText(screen, title, styles::line(narrow ? 80 : 104, titleWidth, color), position + Vec2(narrow ? 152 : 204, 0),
            anchor::left);
    return position.y;
}

} // namespace Onboarding201910
