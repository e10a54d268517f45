#include "onboarding/accounts/password_view.h"

#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "ui/buttons/vesk_shift_button_cc.h"
#include "ui/palette.h"
#include "ui/place.h"

static constexpr float kRadius = 160, kMargin = 80, kRowHeight = 100, kButtonFoot = 172;
static constexpr Color kButtonBlue{38, 164, 229};

bool PasswordView::initPanel(Size size, const std::string& titleKey, const std::string& messageKey)
{
    if (!AccountView::initPanel(size, kRadius)) return false;
    addTitle(getAppText(titleKey), {kTextX, size.height - 120});
    addMessage(getAppText(messageKey), {kTextX, size.height - 294}, 150);
    return true;
}

VeskTextFieldCC* PasswordView::addRow(const std::string& name, const std::string& placeholderKey, float depth,
                                      Color frame)
{
    Size size = getContentSize();
    FieldLook look{.size = {size.width - 2 * kMargin, kRowHeight}, .radius = 8, .inset = 28, .fontSize = 36};
    return addField(name, getAppText(placeholderKey), look, {kMargin, size.height - depth + kRowHeight}, frame);
}

void PasswordView::addAddress(const std::string& email, float depth)
{
    email_ = email;
    VeskTextFieldCC* field = addRow("address", "e-mail address", depth, Color::transparent);
    field->setString(email);
    field->setTextColor(kGreyText);
    field->setEnabled(false);
}

VeskTextFieldCC* PasswordView::addPasswordRow(const std::string& name, const std::string& placeholderKey, float depth)
{
    VeskTextFieldCC* field = addRow(name, placeholderKey, depth);
    field->setPasswordEnabled(true);
    return field;
}

void PasswordView::addMainButton(const std::string& titleKey, float height, std::function<void()> whenPressed)
{
    float width = getContentSize().width;
    auto* button =
        VeskShiftButtonCC::create({width - 2 * kMargin, height}, 0, 6, kButtonBlue, palette::darkInk, palette::ink);
    button->setTitle(getAppText(titleKey), VeskFontManager::getInstance()->getVeskFontName(), height / 2, Color::white);
    button->setName("send");
    button->addPressedCallback([this, whenPressed = std::move(whenPressed)] {
        fields_->detachAll();
        whenPressed();
    });
    place(this, button, {width / 2, kButtonFoot}, anchor::bottom);
}
