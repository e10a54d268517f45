#pragma once

#include <functional>
#include <json/forwards.h>
#include <string>

class VeskLayerModal;

// What happens behind the forms for an address and a password: the request, the account, and
// the alert that tells how it went.
class LoginManagerCC
{
public:
    enum LoginResultEnum { Success = 0, WrongPassword = 2, NoAccount = 3, Failed = 4 };
    using Callback = std::function<void(bool succeeded, LoginResultEnum result)>;

    static LoginManagerCC* getInstance();

    // Opens the form that fits the address. The callback waits until that form has succeeded.
    void tryLogin(VeskLayerModal* modal, const std::string& email, Callback callback);

    // --- Signing in. An empty address is NoAccount and an empty password WrongPassword, at once
    // and without an alert. Success is told when its alert closes, but by loginParent before it.
    void signupParent(VeskLayerModal* modal, const std::string& email, const std::string& password, Callback callback);
    void updatePasswordParent(VeskLayerModal* modal, const std::string& email, const std::string& password,
                              Callback callback);
    void loginParent(VeskLayerModal* modal, const std::string& email, const std::string& password, Callback callback);
    // While somebody is signed in it only checks the password.
    void loginSchool(VeskLayerModal* modal, const std::string& email, const std::string& password, Callback callback);
    void signOff();

    // --- Changes. When the server refuses, an alert says so and the callback isn't called.
    void resetPasswordParent(VeskLayerModal* modal, const std::string& email, Callback callback);
    void changeEmail(VeskLayerModal* modal, const std::string& newEmail, const std::string& password,
                     Callback callback);
    void changePassword(VeskLayerModal* modal, const std::string& password, const std::string& newPassword,
                        Callback callback);

    // A success goes to whoever called tryLogin, a failure into an alert.
    void loginResultReturned(bool succeeded, LoginResultEnum result, const std::string& message = "");

private:
    enum class Flow { signUp, setPassword, parent, school };

    LoginManagerCC() = default;
    void signIn(Flow flow, VeskLayerModal* modal, const std::string& email, const std::string& password,
                Callback callback);
    void welcome(VeskLayerModal* modal, const std::string& email, Callback callback);
    void refuse(Flow flow, const std::string& errorCode, const Callback& callback);

    Callback resultHandler_;
};
