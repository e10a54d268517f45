#include "profiles/account_popup.h"

#include "foundation/localization_manager.h"
#include "onboarding/forms/form_alerts.h"

AccountPopup* AccountPopup::create()
{
    return make<AccountPopup>();
}

void AccountPopup::draw(Type type)
{
    if (type == AccountMissing) showNotice(getAppText("All_App_ErrorMsg_CA99"));
    if (type == PhoneNotRegistered) showNotice(getAppText("[signin]msg_phone_not_registered"));
    auto finish = [this, type] {
        if (auto callback = std::exchange(completion, nullptr)) callback(type == EmailRequired ? "none" : "");
    };
    runAction(act::sequence({act::call(finish), act::removeSelf()}));
}
