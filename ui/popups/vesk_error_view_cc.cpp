/*
 * Chooses a localized message for an error code and shows it in a native dialog. Callers with a
 * finished text can go straight to showCustomAlertWithErrorString.
 */
#include "ui/popups/vesk_error_view_cc.h"

#include "foundation/localization_manager.h"
#include "foundation/native_alert.h"
#include "foundation/vesk_util.h"

void VeskErrorViewCC::showAlertWithErrorCode(const std::string& code)
{
    // These three codes share one text and CA30 has its own; any other code, even an empty one,
    // gets the general sign-in message.
    bool tooShort = code == "CA27" || code == "CA28" || code == "CA29";
    std::string message = getAppText(tooShort         ? "[msg]password_rules_guide_1"
                                     : code == "CA30" ? "[msg]password_rules_guide_9"
                                                      : "[teacher]signin_error");
    VeskUtil::replaceAll(message, "%d", "6");
    VeskUtil::replaceAll(message, "\n", " ");
    showCustomAlertWithErrorString(message);
}

void VeskErrorViewCC::showCustomAlertWithErrorString(const std::string& message)
{
    const auto* texts = LocalizationManager::getInstance();
    NativeAlert::show(texts->getStringForKey("Warning"), message, texts->getStringForKey("[button]OK"));
}
