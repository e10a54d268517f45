#include "net/network_manager_cc.h"

#include <json/value.h>

#include "foundation/app_kvs_manager.h"
#include "foundation/language_manager.h"
#include "foundation/time_manager_cc.h"
#include "foundation/vesk_device_data_cc.h"
#include "foundation/vesk_util.h"
#include "net/account_manager_cc.h"
#include "net/sign_in_providers.h"

static constexpr char kCallingCode[] = "86";
static constexpr double kSecondsBetweenSMS = 65;

static std::string getDeviceId()
{
    return VeskDeviceDataCC::getInstance()->getDeviceID();
}

static std::string getLocale()
{
    return LanguageManager::getInstance()->getCurrentLocale();
}

// --- By e-mail address

void NetworkManagerCC::accountCheck(Text email, Text accountType, Completion completion, Cancelled cancelled)
{
    postWithBlocker("account/check", {{"email", VeskUtil::trim(email)}, {"accountType", accountType}}, completion,
                    cancelled);
}

void NetworkManagerCC::accountSignup(Text email, Text password, bool marketingAgreement, Completion completion,
                                     Cancelled cancelled)
{
    postWithBlocker("account/signup",
                    {{"accountType", "personal"},
                     {"email", VeskUtil::trim(email)},
                     {"password", password},
                     {"marketingAgreement", marketingAgreement},
                     {"deviceId", getDeviceId()}},
                    completion, cancelled);
}

void NetworkManagerCC::accountSignIn(Text email, Text password, Text accountType, Completion completion,
                                     Cancelled cancelled)
{
    postWithBlocker("account/signin",
                    {{"email", VeskUtil::trim(email)}, {"password", password}, {"accountType", accountType}},
                    completion, cancelled);
}

void NetworkManagerCC::accountRequestPin(Text email, Completion completion)
{
    postWithSpinner("account/requestPin", {{"email", email}, {"languageCode", getLocale()}}, completion);
}

void NetworkManagerCC::accountSigninWithPin(Text email, Text pin, Completion completion)
{
    postWithSpinner("account/signinWithPin", {{"accountType", "vesk"}, {"email", email}, {"pinCode", pin}}, completion);
}

void NetworkManagerCC::accountChangeEmail(Text accountId, Text newEmail, Text password, Completion completion)
{
    postWithSpinner("account/changeEmail",
                    {{"newEmail", VeskUtil::trim(newEmail)}, {"password", password}, {"accountId", accountId}},
                    completion);
}

void NetworkManagerCC::accountConnectEmail(Text email, Completion completion)
{
    postWithSpinner("account/connectEmail", {{"accountId", getAccountId()}, {"email", VeskUtil::trim(email)}},
                    completion);
}

// --- Passwords

void NetworkManagerCC::checkPasswordRequirement(Text password, Completion completion, Cancelled cancelled)
{
    postWithBlocker("account/checkPasswordRequirement", {{"password", password}}, completion, cancelled);
}

void NetworkManagerCC::accountUpdatePassword(Text email, Text password, Text accountType, Completion completion,
                                             Cancelled cancelled)
{
    postWithBlocker("account/updatePassword",
                    {{"email", VeskUtil::trim(email)}, {"password", password}, {"accountType", accountType}},
                    completion, cancelled);
}

void NetworkManagerCC::accountChangePassword(Text password, Text newPassword, Completion completion)
{
    postWithSpinner("account/changePassword",
                    {{"accountId", getAccountId()}, {"password", password}, {"newPassword", newPassword}}, completion);
}

void NetworkManagerCC::accountChangePasswordLater(Completion completion, Cancelled cancelled)
{
    postWithBlocker("account/changePasswordLater", {{"accountId", getAccountId()}}, completion, cancelled);
}

void NetworkManagerCC::accountChangePasswordWithPin(Text email, Text pin, Text newPassword, Completion completion)
{
    postWithSpinner("account/changePasswordWithPin", {{"email", email}, {"pinCode", pin}, {"newPassword", newPassword}},
                    completion);
}

void NetworkManagerCC::accountResetPassword(Text email, Completion completion)
{
    postWithSpinner("account/resetPassword",
                    {{"email", VeskUtil::trim(email)},
                     {"accountType", "personal"},
                     {"localeLanguage", LanguageManager::getInstance()->getAppLanguageCode()}},
                    completion);
}

// --- By phone number

void NetworkManagerCC::accountCheckPhoneNumber(Text phoneNumber, Completion completion)
{
    postWithSpinner("account/checkPhoneNumberConnection",
                    {{"phoneNumber", phoneNumber}, {"countryCallingCode", kCallingCode}}, completion);
}

void NetworkManagerCC::accountRequestSMS(Text phoneNumber, Completion completion)
{
    double now = TimeManagerCC::getTimestamp(), next = AppKVSManager::getTimestamp();
    if (next > now && next <= now + kSecondsBetweenSMS) { // later still: the clock has been set back
        Json::Value refusal = toJson({{"errorCode", "CA36"}});
        if (completion) completion(false, refusal);
        return;
    }
    AppKVSManager::setTimestamp(now + kSecondsBetweenSMS);
    postWithSpinner("account/requestSMS",
                    {{"phoneNumber", phoneNumber}, {"countryCallingCode", kCallingCode}, {"languageCode", getLocale()}},
                    completion);
}

void NetworkManagerCC::accountVerifySMS(Text phoneNumber, Text verifyCode, Completion completion)
{
    postWithSpinner("account/verifySMS",
                    {{"phoneNumber", phoneNumber}, {"countryCallingCode", kCallingCode}, {"verifyCode", verifyCode}},
                    completion);
}

void NetworkManagerCC::accountSigninPhoneNumber(Text phoneNumber, Text password, Completion completion)
{
    postWithSpinner("account/signinPhoneNumber",
                    {{"phoneNumber", phoneNumber}, {"countryCallingCode", kCallingCode}, {"password", password}},
                    completion);
}

void NetworkManagerCC::accountSigninPhoneNumberWithSMS(Text phoneNumber, Text verifyCode, Completion completion)
{
    postWithSpinner("account/signinPhoneNumberWithSMS",
                    {{"phoneNumber", phoneNumber}, {"countryCallingCode", kCallingCode}, {"verifyCode", verifyCode}},
                    completion);
}

void NetworkManagerCC::accountSignupPhoneNumberWithSMS(Text phoneNumber, Text password, bool marketingAgreement,
                                                       Completion completion)
{
    postWithSpinner("account/signupPhoneNumber",
                    {{"phoneNumber", phoneNumber},
                     {"countryCallingCode", kCallingCode},
                     {"password", password},
                     {"marketingAgreement", marketingAgreement}},
                    completion);
}

void NetworkManagerCC::accountConnectPhoneNumber(Text phoneNumber, Text verifyCode, Completion completion)
{
    postWithSpinner("account/connectPhoneNumber",
                    {{"accountId", getAccountId()},
                     {"phoneNumber", phoneNumber},
                     {"countryCallingCode", kCallingCode},
                     {"verifyCode", verifyCode}},
                    completion);
}

void NetworkManagerCC::servicePhoneSMSSend(Text accountId, Text phoneNumber, Completion completion, Cancelled cancelled)
{
    postWithBlocker("service/phoneSMSSend", {{"accountId", accountId}, {"phoneNumber", phoneNumber}}, completion,
                    cancelled);
}

void NetworkManagerCC::servicePhoneAuth(Text accountId, Text phoneNumber, Text code, Completion completion,
                                        Cancelled cancelled)
{
    postWithBlocker("service/phoneAuth", {{"accountId", accountId}, {"phoneNumber", phoneNumber}, {"code", code}},
                    completion, cancelled);
}

// --- Of other providers

void NetworkManagerCC::accountSignInKakao(Text kakaoId, Text email, Text phoneNumber, Text accessToken,
                                          Completion completion, Cancelled cancelled)
{
    postWithBlocker("account/signinKakao",
                    {{"kakaoId", kakaoId},
                     {"email", email},
                     {"phoneNumber", phoneNumber},
                     {"accessToken", accessToken},
                     {"deviceId", getDeviceId()}},
                    completion, cancelled);
}

void NetworkManagerCC::accountSignInGoogle(Text googleId, Text email, bool marketingAgreement, Completion completion,
                                           Cancelled cancelled)
{
    postWithBlocker("account/signinGoogle",
                    {{"googleId", googleId},
                     {"email", email},
                     {"deviceId", getDeviceId()},
                     {"marketingAgreement", marketingAgreement}},
                    completion, cancelled);
}

void NetworkManagerCC::accountSignInApple(Text appleId, Text email, Text identityToken, Text authorizationCode,
                                          bool marketingAgreement, Completion completion, Cancelled cancelled)
{
    postWithBlocker("account/signinApple",
                    {{"appleId", appleId},
                     {"email", email},
                     {"deviceId", getDeviceId()},
                     {"identityToken", identityToken},
                     {"authorizationCode", authorizationCode},
                     {"marketingAgreement", marketingAgreement}},
                    completion, cancelled);
}

void NetworkManagerCC::accountConnectKakao(Text kakaoUserId, Text accessToken, Completion completion)
{
    post("account/connectKakao",
         {{"accountId", getAccountId()},
          {"kakaoUserId", kakaoUserId},
          {"accessToken", accessToken},
          {"packageName", VeskDeviceDataCC::getInstance()->getBundleIdentifier()}},
         completion);
}

// --- Any account

void NetworkManagerCC::accountCheckID(Text accountId, bool spinner, Completion completion)
{
    Json::Value request = toJson({{"accountId", accountId}});
    if (!SignInProviders::_kakaoAccessToken.empty()) request["kakaoAccessToken"] = SignInProviders::_kakaoAccessToken;
    sendRequest("account/checkId", request, completion, false, spinner);
}

void NetworkManagerCC::accountCheckDeregisterAvailable(Completion completion)
{
    postWithSpinner("account/checkDeregisterAvailable", {{"accountId", getAccountId()}}, completion);
}

void NetworkManagerCC::accountRequestDeregisterPin(Completion completion)
{
    std::string email = AccountManagerCC::getInstance()->getEmail();
    postWithSpinner("account/requestDeregisterPin",
                    {{"accountId", getAccountId()},
                     {"email", email},
                     {"languageCode", LanguageManager::getInstance()->getLanguageCodeForMail()}},
                    completion);
}

void NetworkManagerCC::accountDeregisterAccountWithPin(Text email, Text pin, Completion completion)
{
    postWithSpinner("account/deregisterAccountWithPin",
                    {{"accountId", getAccountId()}, {"email", email}, {"pinCode", pin}}, completion);
}
