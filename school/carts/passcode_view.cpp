/*
 * Asks for a cart's code with a text field, a keypad and a submit button. The keys change the
 * field's text directly, and sendCode sends that text with the cart's email. A good reply switches
 * the account to the cart's group and completes the form; a failed one shows an alert and leaves
 * the typed code for another try.
 */
#include "school/carts/passcode_view.h"

#include <json/value.h>

#include "foundation/fields.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "net/account_manager_cc.h"
#include "net/network_manager_cc.h"
#include "ui/buttons/vesk_shift_button_cc.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/popups/vesk_alert_view_cc.h"
#include "ui/text/vesk_label_v2.h"

namespace school
{

static constexpr Size kSize{800, 1320}, kBar{530, 156}, kKey{160, 140}, kClearKey{340, 140}, kKeyPitch{180, 160};
// The fourth row of keys ends up at 1232 - 256 - 3 * 160 = 496, and the submit button is placed
// from there.
static constexpr float kX = kSize.width / 2, kCodeTop = 1232, kFirstRowY = kCodeTop - 256,
                       kLastRowY = kFirstRowY - 3 * kKeyPitch.height;
static constexpr size_t kCodeLength = 4;

PasscodeView* PasscodeView::create(Completion completion, const Cart& cart)
{
    return make<PasscodeView>(std::move(completion), cart);
}

bool PasscodeView::init(Completion completion, const Cart& cart)
{
    if (!initForm(kSize, std::move(completion))) return false;
    // A copy, because the request is sent long after the caller's reference was passed in.
    cart_ = cart;
    code_ = addField("code", getAppText("[cart]classroom_code"), {kBar, 78, 56, 56}, {kX - kBar.width / 2, kCodeTop},
                     {220, 220, 220});
    code_->setTextColor(Color::black);
    addKeypad();

    auto* go = VeskShiftButtonCC::create(kBar, 0, 0, palette::yellow, palette::darkInk, palette::ink);
    go->setTitle(getAppText("[button]GO"), VeskFontManager::getInstance()->getVeskFontName(), 72, palette::ink);
    go->addPressedCallback([this] { sendCode(); });
    place(this, go, {kX, kLastRowY - 190})->setName("submit");
    return true;
}

void PasscodeView::addKey(const std::string& name, const std::string& title, float fontSize, Size size, Vec2 middle,
                          std::function<void()> tapped)
{
    auto* key = VeskShiftButtonCC::create(size, 0, 0, kFieldBlue, Color::black, Color::black, 15);
    key->setTitle(title, VeskFontManager::getInstance()->getVeskFontName(), fontSize, palette::ink);
    key->addPressedCallback(std::move(tapped));
    place(this, key, middle)->setName(name);
}

void PasscodeView::addKeypad()
{
    for (int i = 0; i < 10; ++i) {
        // Gives 1 to 9 and then 0. For i = 4 the digit is 5, in the middle column of the second
        // row at (400, 816); for i = 9 it is 0, alone at the left of the fourth row.
        std::string digit = std::to_string((i + 1) % 10);
        Vec2 middle{kX + float(i % 3 - 1) * kKeyPitch.width, kFirstRowY - float(i / 3) * kKeyPitch.height};
        addKey("key" + digit, digit, 64, kKey, middle, [this, digit] {
            // Further taps are ignored once the field holds four bytes, which for digits is four
            // characters.
            if (code_->getString().size() < kCodeLength) code_->setString(code_->getString() + digit);
        });
    }
    // Takes the two places right of the 0: centred at 490 and 340 wide, it reaches from 320 to
    // 660, the outer edges of those two columns. Each tap removes one letter, not the whole code.
    addKey("clear", getAppText("Clear"), 48, kClearKey, {kX + kKeyPitch.width / 2, kLastRowY}, [this] {
        // By letters: the device's keyboard can type others than digits.
        std::string text = code_->getString();
        // An empty text has no last letter to take. Otherwise as many bytes go as that letter has:
        // "12é" is 4 bytes long, the é takes 2, and "12" is left.
        if (!text.empty())
            code_->setString(text.substr(0, text.size() - VeskLabelV2::splitCharsUTF8(text).back().size()));
    });
}

void PasscodeView::sendCode()
{
    NetworkManagerCC::getInstance()->cartClassCode(
        cart_.email, code_->getString(), replies_.guard([this](bool succeeded, Json::Value& data) {
            if (succeeded) {
                // Comes before complete, as the completion may leave this screen and what follows
                // should find the new group.
                AccountManagerCC::getInstance()->changeGroup(fields::getText(data, "groupId"), cart_.email);
                return complete();
            }
            std::string errorCode = fields::getText(data, "errorCode");
            // This code has a text of its own; the others are looked up by the code itself.
            std::string message = errorCode == "CC02"
                                      ? getAppText("[cart]code_not_match")
                                      : LocalizationManager::getInstance()->getErrorMessageForKey(errorCode);
            VeskAlertViewCC::create(nullptr, message, {getAppText("[button]OK")}, {})->show(this);
        }));
}

} // namespace school
