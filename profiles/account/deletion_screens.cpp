// The end of an account: a warning, then the code that was sent to its address.

#include "app/app_controller.h"
#include "foundation/app_kvs_manager.h"
#include "foundation/app_settings.h"
#include "foundation/localization_manager.h"
#include "foundation/native_alert.h"
#include "foundation/vesk_font_manager.h"
#include "foundation/vesk_util.h"
#include "net/account_manager_cc.h"
#include "net/network_manager_cc.h"
#include "onboarding/forms/form_alerts.h"
#include "profiles/account/account_popup.h"
#include "profiles/account/account_styles.h"
#include "ui/buttons/vesk_toggle.h"
#include "ui/text/escape_braces.h"
#include "users/erasure.h"

static constexpr Size kPanel{1599, 1395};
static constexpr float kTextWidth = 1400, kTitleSize = 90;
static constexpr Vec2 kConfirmCorner{158, 90}, kBackCorner{873, 90};

static VeskLabelV2::Property getTextStyle(float width = kTextWidth)
{
    VeskLabelV2::Property style = accountStyles::paragraph(50, width);
    style.highlightFontName = VeskFontManager::getInstance()->getVeskSemiBoldFontName();
    return style;
}

void AccountPopup::addDeletionButtons(Action whenConfirmed)
{
    VeskPushButton::Property style = accountStyles::blueButton();
    addButton("delete", "[account]cancel_service_button_confirm", style, kConfirmCorner, std::move(whenConfirmed))
        ->setAnchorPoint(anchor::bottomLeft);
    style.fontName = VeskFontManager::getInstance()->getVeskSemiBoldFontName();
    addButton("keep", "[account]cancel_service_button_cancel", style, kBackCorner, goTo(ManageAccount))
        ->setAnchorPoint(anchor::bottomLeft);
}

void AccountPopup::drawCancelWarning()
{
    constexpr float kIconY = 1238, kTitleY = 1075, kTextY = 722, kConsentWidth = 1244;
    constexpr Vec2 kCheckBox{193, 385}, kConsent{256, 386};

    drawPanel(kPanel);
    place(panel_, Sprite::create("ui/icon-notice.png"), {panelCenterX_, kIconY});
    addText(getAppText("[account]cancel_service_warning_title"),
            accountStyles::line(kTitleSize, kTextWidth, palette::orange), kTitleY);
    addText("・ " + getAppText("[account]cancel_service_warning_description"), getTextStyle(), kTextY);

    VeskToggle::Property box;
    box.offImage = "miscellaneous/button-unregister-check-normal.png";
    box.onImage = "miscellaneous/button-unregister-checked-normal.png";
    auto* agreed = VeskToggle::create();
    agreed->drawWithProperty(box, {});
    place(panel_, agreed, kCheckBox)->setName("understood");
    Onboarding201910::addText(panel_, "{" + getAppText("[account]cancel_service_warning_check_box") + "}",
                              getTextStyle(kConsentWidth), kConsent, anchor::left);

    addDeletionButtons([this, agreed] {
        if (!agreed->isEnable()) return showNotice(getAppText("[account]cancel_service_unchecked"));
        auto onReply = [this](bool allowed, Json::Value& reply) {
            allowed || AppKVSManager::isInspector() ? beginDeletion() : reportFailure(reply);
        };
        NetworkManagerCC::getInstance()->accountCheckDeregisterAvailable(replies_.guard(onReply));
    });
}

// A phone account has no address for a code to go to; the server takes a fixed PIN from it.
void AccountPopup::beginDeletion()
{
    if (!AppKVSManager::getCurrentPhoneNumber().empty() || AppKVSManager::isInspector())
        return deleteAccount(getAppSetting("deletion_email"), getAppSetting("deletion_pin"));
    if (AccountManagerCC::getInstance()->getEmail().empty())
        return showNotice(getAppText("[signin]email_change_desc1"));
    auto onReply = [this](bool succeeded, Json::Value& reply) { succeeded ? draw(CancelCode) : reportFailure(reply); };
    NetworkManagerCC::getInstance()->accountRequestDeregisterPin(replies_.guard(onReply));
}

void AccountPopup::drawCancelCode()
{
    constexpr float kTitleY = 1191, kBoxY = 891, kTextY = 553;
    std::string email = AccountManagerCC::getInstance()->getEmail();
    std::string text = getAppText("[account]cancel_service_code_input_description");
    VeskUtil::replaceAll(text, "****@*****", "{" + escapeBraces(email) + "}");

    drawPanel(kPanel);
    addText(getAppText("[account]cancel_service_code_input_title"), accountStyles::line(kTitleSize, kTextWidth),
            kTitleY);
    VeskEditBox* code = addBox("pin", "[signin]pin_number_title", kBoxY, accountStyles::kFormWidth);
    addText(text, getTextStyle(), kTextY);
    addDeletionButtons([this, email, code] { deleteAccount(email, code->getString()); });
}

void AccountPopup::deleteAccount(const std::string& email, const std::string& pin)
{
    auto onReply = [](bool succeeded, Json::Value& reply) {
        if (!succeeded) return reportFailure(reply);
        NativeAlert::show(getAppText("[account]cancel_service_menu"), getAppText("DONE"), getAppText("[button]OK"));
        eraseAccount();
        AppController::getInstance()->handleBackToTitle();
    };
    NetworkManagerCC::getInstance()->accountDeregisterAccountWithPin(email, pin, replies_.guard(onReply));
}
