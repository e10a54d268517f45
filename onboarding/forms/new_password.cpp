#include "onboarding/forms/new_password.h"

#include "foundation/fields.h"
#include "foundation/localization_manager.h"
#include "onboarding/forms/credential_checks.h"
#include "ui/buttons/vesk_push_button.h"
#include "ui/popups/general_popup.h"
#include "ui/text/vesk_edit_box.h"
#include "ui/vesk_layer.h"

NewPassword::NewPassword(VeskEditBox* password, VeskEditBox* repeat) : password_(password), repeat_(repeat)
{
    password->setPasswordEnabled();
    repeat->setPasswordEnabled();
    password->setReturnTarget(repeat);
}

void NewPassword::enableWhenRepeated(VeskPushButton* button) const
{
    button->setEnable(false);
    password_->textChangedCallback = [repeat = repeat_](const std::string&) { repeat->setActive(false); };
    repeat_->textChangedCallback = [password = password_, button](const std::string& text) {
        button->setEnable(!text.empty());
        password->setActive(false);
    };
}

std::string NewPassword::getString() const
{
    return password_->getString();
}

bool NewPassword::checkRepeat() const
{
    std::string fault = checkPasswordRepeat(password_->getString(), repeat_->getString());
    if (fault.empty()) return true;
    setWrong();
    showError(getAppText(fault));
    return false;
}

void NewPassword::setWrong() const
{
    password_->setWrong();
    repeat_->setWrong();
}

void NewPassword::reportRefusal(const Json::Value& reply, VeskLayer* screen) const
{
    std::string code = fields::getText(reply, "errorCode");
    if (!code.empty() && !code.starts_with("CA")) return reportFailure(reply);
    setWrong();
    auto* rules = GeneralPopup::create(screen);
    rules->setState(GeneralPopup::PasswordRules);
    rules->show(screen, false);
}

std::vector<KnownFailure> NewPassword::getRuleFailures() const
{
    std::vector<KnownFailure> failures;
    for (const char* code : {"CA27", "CA28", "CA29", "CA30"}) failures.push_back({code, {password_, repeat_}});
    return failures;
}
