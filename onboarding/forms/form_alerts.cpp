#include "onboarding/forms/form_alerts.h"

#include "foundation/fields.h"
#include "foundation/localization_manager.h"
#include "foundation/native_alert.h"
#include "ui/text/vesk_edit_box.h"

void showNotice(const std::string& text)
{
    NativeAlert::show(text, "", getAppText("[button]OK"));
}

void showError(const std::string& text)
{
    NativeAlert::show(getAppText("Error"), text, getAppText("[button]OK"));
}

void reportFailure(const Json::Value& reply, const std::vector<KnownFailure>& known)
{
    std::string code = fields::getText(reply, "errorCode");
    std::string text = LocalizationManager::getInstance()->getErrorMessageForKey(code);
    for (const KnownFailure& failure : known) {
        if (failure.code != code) continue;
        for (VeskEditBox* box : failure.wrongBoxes) box->setWrong();
        if (!failure.textKey.empty()) text = getAppText(failure.textKey);
    }
    showNotice(text);
}
