#include "onboarding/accounts/login_manager_cc.h"

#include <json/value.h>

#include "app/app_controller.h"
#include "foundation/fields.h"
#include "foundation/localization_manager.h"
#include "foundation/native_alert.h"
#include "foundation/vesk_util.h"
#include "net/account_manager_cc.h"
#include "net/network_manager_cc.h"
#include "onboarding/accounts/sign_in_view.h"
#include "onboarding/accounts/sign_up_view.h"
#include "ui/popups/vesk_alert_view_cc.h"
#include "ui/popups/vesk_error_view_cc.h"

namespace
{
// A modal that may have left the screen by the time the reply comes.
class HeldModal
{
public:
    explicit HeldModal(VeskLayerModal* modal) : modal_(modal), node_(dynamic_cast<Node*>(modal)) {}
    VeskLayerModal* get() const { return node_ && node_->isRunning() ? modal_ : nullptr; }

private:
    VeskLayerModal* modal_;
    Ref<Node> node_;
};
} // namespace

LoginManagerCC* LoginManagerCC::getInstance()
{
    static LoginManagerCC manager;
    return &manager;
}

static bool isFilledIn(const std::string& email, const std::string& password, const LoginManagerCC::Callback& callback)
{
    if (!email.empty() && !password.empty()) return true;
    callback(false, email.empty() ? LoginManagerCC::NoAccount : LoginManagerCC::WrongPassword);
    return false;
}

void LoginManagerCC::loginResultReturned(bool succeeded, LoginResultEnum result, const std::string& message)
{
    if (succeeded) {
        if (Callback handler = std::exchange(resultHandler_, nullptr)) handler(true, result);
        return;
    }
    std::string title = result == NoAccount       ? getAppText("[msg]no account")
                        : result == WrongPassword ? getAppText("[msg]wrong password")
                                                  : message;
    if (!title.empty()) NativeAlert::show(title, "", getAppText("OK"));
}

// --- Which form

static VeskPopupViewCC* createForm(const std::string& status, const std::string& email)
{
    if (status == "OK") return SignInView::create(email);
    if (status == "AccountNotFound") return SignUpView::create(email, false);
    if (status == "PasswordNotFound") return SignUpView::create(email, true);
    return nullptr;
}

void LoginManagerCC::tryLogin(VeskLayerModal* modal, const std::string& typed, Callback callback)
{
    resultHandler_ = std::move(callback);
    std::string email = VeskUtil::trim(typed);
    if (!VeskUtil::emailCheck(email))
        return loginResultReturned(false, Failed, getAppText("[description]warningwrongemail"));
    NetworkManagerCC::getInstance()->accountCheck(
        email, "personal", [this, held = HeldModal(modal), email](bool succeeded, Json::Value& data) {
            if (!succeeded) return loginResultReturned(false, Failed, getAppText("Internal Server Error"));
            if (auto* form = createForm(fields::getText(data, "status"), email)) form->show(held.get(), true);
        });
}

// --- Signing in

void LoginManagerCC::signupParent(VeskLayerModal* modal, const std::string& email, const std::string& password,
                                  Callback callback)
{
    signIn(Flow::signUp, modal, email, password, std::move(callback));
}

void LoginManagerCC::updatePasswordParent(VeskLayerModal* modal, const std::string& email, const std::string& password,
                                          Callback callback)
{
    signIn(Flow::setPassword, modal, email, password, std::move(callback));
}

void LoginManagerCC::loginParent(VeskLayerModal* modal, const std::string& email, const std::string& password,
                                 Callback callback)
{
    signIn(Flow::parent, modal, email, password, std::move(callback));
}

void LoginManagerCC::loginSchool(VeskLayerModal* modal, const std::string& email, const std::string& password,
                                 Callback callback)
{
    signIn(Flow::school, modal, email, password, std::move(callback));
}

static void useSchoolSettings()
{
    auto* app = AppController::getInstance();
    app->setSchoolUI(true);
    app->setSchoolTimerOn(true);
    app->setSchoolTimerLength(10);
    app->setSchoolAutoSyncOn(true);
    app->saveDefaults();
}

void LoginManagerCC::signIn(Flow flow, VeskLayerModal* modal, const std::string& email, const std::string& password,
                            Callback callback)
{
    if (!isFilledIn(email, password, callback)) return;
    std::string type = flow == Flow::school ? "school" : "personal";
    auto onReply = [=, this, held = HeldModal(modal)](bool succeeded, Json::Value& data) {
        auto* account = AccountManagerCC::getInstance();
        std::string accountId = fields::getText(data, "accountId");
        if (succeeded && flow == Flow::school && account->isSignedIn()) return callback(true, Success);
        if (!succeeded || accountId.empty()) return refuse(flow, fields::getText(data, "errorCode"), callback);

        account->signIn(VeskUtil::trim(email), accountId, fields::getText(data, "groupId"), type, false);
        if (flow == Flow::school) useSchoolSettings();
        if (flow == Flow::parent) callback(true, Success);
        welcome(held.get(), email, flow == Flow::parent ? nullptr : callback);
    };
    auto* network = NetworkManagerCC::getInstance();
    if (flow == Flow::signUp) return network->accountSignup(email, password, false, onReply);
    if (flow == Flow::setPassword) return network->accountUpdatePassword(email, password, type, onReply);
    network->accountSignIn(email, password, type, onReply);
}

void LoginManagerCC::welcome(VeskLayerModal* modal, const std::string& email, Callback callback)
{
    auto* alert = VeskAlertViewCC::create(nullptr, getAppText("[msg]sign in success") + "\n\n" + email,
                                          {getAppText("[button]OK")}, [this, callback](int) {
                                              if (callback) callback(true, Success);
                                              loginResultReturned(true, Success);
                                          });
    if (alert) alert->show(modal);
}

void LoginManagerCC::refuse(Flow flow, const std::string& errorCode, const Callback& callback)
{
    std::map<std::string, std::string> messages = {
        {"CA00", "Internal server error"}, {"CA01", "Account not found"}, {"CA03", "Migration failed"}};
    if (flow == Flow::setPassword)
        messages["CA08"] = "[msg]password_already_setup";
    else
        messages["CA04"] = flow == Flow::signUp ? "[msg]existing_account" : "Email address is duplicated";

    LoginResultEnum result = errorCode == "CA06" && flow != Flow::setPassword ? WrongPassword : Failed;
    loginResultReturned(false, result,
                        messages.contains(errorCode)
                            ? getAppText(messages[errorCode])
                            : LocalizationManager::getInstance()->getErrorMessageForKey(errorCode));
    callback(false, result);
}

void LoginManagerCC::signOff()
{
    AccountManagerCC::getInstance()->signOff(false, true);
}

// --- Changes

void LoginManagerCC::resetPasswordParent(VeskLayerModal*, const std::string& email, Callback callback)
{
    if (email.empty()) return callback(false, NoAccount);
    NetworkManagerCC::getInstance()->accountResetPassword(email, [callback](bool succeeded, Json::Value&) {
        if (!succeeded) return NativeAlert::showError("[msg]wrong");
        NativeAlert::show(getAppText("Success"), getAppText("[msg]reset password email sent"), getAppText("OK"));
        callback(true, Success);
    });
}

void LoginManagerCC::changeEmail(VeskLayerModal*, const std::string& newEmail, const std::string& password,
                                 Callback callback)
{
    if (!isFilledIn(newEmail, password, callback)) return;
    NetworkManagerCC::getInstance()->accountChangeEmail(
        AccountManagerCC::getInstance()->getAccountId(), newEmail, password,
        [newEmail, callback](bool succeeded, Json::Value& data) {
            if (!succeeded) return VeskErrorViewCC::showAlertWithErrorCode(fields::getText(data, "errorCode"));
            AccountManagerCC::getInstance()->changeEmail(VeskUtil::trim(newEmail));
            callback(true, Success);
        });
}

void LoginManagerCC::changePassword(VeskLayerModal*, const std::string& password, const std::string& newPassword,
                                    Callback callback)
{
    if (password.empty() || newPassword.empty()) return callback(false, WrongPassword);
    NetworkManagerCC::getInstance()->accountChangePassword(
        password, newPassword, [callback](bool succeeded, Json::Value& data) {
            if (!succeeded) return VeskErrorViewCC::showAlertWithErrorCode(fields::getText(data, "errorCode"));
            callback(true, Success);
        });
}
