#include "ui/popups/message_panel.h"

#include "engine/scene/director.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "ui/phone_scale.h"
#include "ui/place.h"
#include "ui/text/fitted_text.h"

static constexpr float kCornerRadius = 140, kButtonY = 133;

MessagePanel* MessagePanel::create(Size size)
{
    auto* panel = make<MessagePanel>(size, kCornerRadius, Color::white);
    panel->setAnchorPoint({0.5f, 0.5f});
    Size window = Director::getInstance()->getWinSize();
    panel->setPosition(Vec2(window) / 2);
    panel->setScale(getPhoneScale(size));
    return panel;
}

MessagePanel* MessagePanel::createNotice(const std::string& titleKey, const std::string& messageKey,
                                         const std::string& lastLine)
{
    constexpr float kMessageRoom = 190;
    auto* panel = create({1054, 820});
    float x = panel->getContentSize().width / 2;
    panel->addWarningSign();
    panel->addText(getAppText(titleKey), getTitleStyle(54), {x, 473});
    std::string message = getAppText(messageKey) + (lastLine.empty() ? "" : "\n" + lastLine);
    panel->addText(message, getMessageStyle(44, 1.67f, 700), {x, 338}, kMessageRoom);
    panel->addRule();
    return panel;
}

// --- Parts

void MessagePanel::addWarningSign()
{
    auto* sign = Sprite::create("miscellaneous/pending-popup-image-caution.png");
    sign->setPosition(getContentSize().width / 2, 650);
    addChild(sign);
}

void MessagePanel::addRule()
{
    constexpr Size kSize{884, 4};
    auto* rule = ColorLayer::create(kRule, kSize);
    rule->setPosition((getContentSize().width - kSize.width) / 2, 232);
    addChild(rule);
}

VeskLabelV2* MessagePanel::addText(const std::string& text, const VeskLabelV2::Property& style, Vec2 middle, float room)
{
    constexpr float kMargin = 85;
    auto* label = createFittedText(text, style, {getContentSize().width - 2 * kMargin, room});
    place(this, label, middle);
    return label;
}

VeskPushButton* MessagePanel::addButton(const std::string& titleKey, const VeskPushButton::Property& style, Vec2 middle,
                                        std::function<void()> whenTapped)
{
    auto* button = VeskPushButton::create();
    button->drawWithProperty(getAppText(titleKey), style,
                             [whenTapped = std::move(whenTapped)](const std::string&) { whenTapped(); });
    button->setPosition(middle);
    addChild(button);
    return button;
}

VeskPushButton* MessagePanel::addOkButton(std::function<void()> whenTapped)
{
    return addButton("[button]OK", getConfirmStyle(), {getContentSize().width / 2, kButtonY}, std::move(whenTapped));
}

// --- Styles

VeskLabelV2::Property MessagePanel::getTitleStyle(float fontSize)
{
    VeskLabelV2::Property style;
    style.fontName = VeskFontManager::getInstance()->getVeskRegularFontName();
    style.fontSize = fontSize;
    style.textColor = palette::blue;
    style.shrinkToFit = true;
    style.size = {913.2f, 1};
    return style;
}

VeskLabelV2::Property MessagePanel::getMessageStyle(float fontSize, float lineSpacing, float width)
{
    VeskLabelV2::Property style;
    style.fontName = VeskFontManager::getInstance()->getVeskRegularFontName();
    style.fontSize = fontSize;
    style.textColor = palette::blue;
    style.alignment = 1;
    style.lineSpacing = lineSpacing;
    style.size = {width, 1};
    return style;
}

VeskPushButton::Property MessagePanel::getConfirmStyle()
{
    VeskPushButton::Property style;
    style.fontName = VeskFontManager::getInstance()->getVeskSemiBoldFontName();
    style.fontSize = 50;
    style.fontColor = palette::blue;
    style.activeFontColor = Color::white;
    style.normalImage = "onboarding201910/button-confirm-normal.png";
    style.activeImage = "onboarding201910/button-confirm-touching.png";
    return style;
}

VeskPushButton::Property MessagePanel::getCancelStyle()
{
    VeskPushButton::Property style = getConfirmStyle();
    style.fontColor = style.activeFontColor = palette::grey;
    style.normalImage = "onboarding201910/button-cancel-normal.png";
    style.activeImage = "onboarding201910/button-cancel-touched.png";
    return style;
}
