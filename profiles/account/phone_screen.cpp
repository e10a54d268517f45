// Another phone number for the account, proved by a code.

#include "foundation/app_kvs_manager.h"
#include "foundation/localization_manager.h"
#include "net/network_manager_cc.h"
#include "onboarding/forms/phone_code_form.h"
#include "profiles/account/account_popup.h"
#include "profiles/account/account_styles.h"

static constexpr Size kPanel{1420, 1395};
static constexpr Vec2 kClose{1325, 1294};
static constexpr float kTitleY = 1241;

static PhoneCodeForm::Look describeForm()
{
    using namespace accountStyles;
    VeskPushButton::Property ask = submitButton(kFormWidth);
    ask.fontName = blueButton().fontName;
    return {.box = editBox(kFormWidth),
            .askButton = ask,
            .okButton = submitButton(kFormWidth),
            .prefix = text(80, palette::hint),
            .countdown = text(50, palette::orange),
            .askKey = "[signin]verify_code_request_button",
            .numberY = 1013,
            .askY = 790,
            .codeY = 567,
            .ruleY = 401,
            .okY = 230,
            .ruleHeight = 6};
}

void AccountPopup::drawConnectPhone()
{
    drawPanel(kPanel);
    addText(getAppText("[signin]phone_confirm"), accountStyles::line(80, 900), kTitleY);
    addCloseButton(kClose);
    auto* form = place(panel_, PhoneCodeForm::create(describeForm(), &replies_), {panelCenterX_, 0});
    form->knownNumberKey = "[err]CA33";
    form->confirmCallback = [this, form] {
        auto onReply = [this, form](bool succeeded, Json::Value& reply) {
            if (!succeeded) return form->reportFailure(reply);
            AppKVSManager::setCurrentPhoneNumber(form->getNumber());
            showChange();
        };
        NetworkManagerCC::getInstance()->accountConnectPhoneNumber(form->getNumber(), form->getCode(),
                                                                   replies_.guard(onReply));
    };
}
