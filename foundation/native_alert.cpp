#include "foundation/native_alert.h"

#include "engine/base/log.h"
#include "foundation/localization_manager.h"
#include "host/host.h"

// Those that pick words out in a label's text.
static std::string removeMarks(std::string text)
{
    std::erase_if(text, [](char letter) { return letter == '{' || letter == '}'; });
    return text;
}

void NativeAlert::show(const std::string& title, const std::string& message, const std::string& button)
{
    showWithCallback(title, message, button, "", "", 0, {});
}

void NativeAlert::showError(const std::string& textKey)
{
    show(getAppText("Error"), getAppText(textKey), getAppText("OK"));
}

void NativeAlert::showWithCallback(const std::string& title, const std::string& message, const std::string& cancelTitle,
                                   const std::string& returnTitle, const std::string& otherTitle, int tag,
                                   std::function<void(int, ButtonType)> dismissed)
{
    auto answer = [tag, dismissed = std::move(dismissed)](const std::string& id, int index) {
        if (!dismissed) return log("nativeAlert alertDidDismiss NO CALLBACK");
        ButtonType button = index == 0   ? ButtonType::cancelButton
                            : index == 1 ? ButtonType::returnButton
                                         : ButtonType::otherButton;
        log("nativeAlert alertDidDismiss %i (%s) with %i", tag, id.c_str(), int(button));
        dismissed(tag, button);
    };
    std::string id = Host::getInstance()->showNativeAlert(removeMarks(title), removeMarks(message), cancelTitle,
                                                          returnTitle, otherTitle, std::move(answer));
    log("nativeAlert showing %s", id.c_str());
}
