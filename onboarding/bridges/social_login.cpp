#include "onboarding/bridges/social_login.h"

#include <json/value.h>

#include "foundation/app_kvs_manager.h"
#include "foundation/fields.h"
#include "foundation/json_text.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_analytics.h"
#include "host/host.h"
#include "net/account_manager_cc.h"
#include "net/network_manager_cc.h"
#include "onboarding/check_agreement_popup.h"
#include "onboarding/forms/form_alerts.h"
#include "onboarding/forms/lead_home.h"
#include "onboarding/forms/waiting_overlay.h"
#include "profiles/account/account_popup.h"

namespace
{

using Mode = SocialLogin::Mode;
using Provider = Host::SignInProvider;

constexpr char kNone[] = "none"; // what the server is told of an unknown address or number
constexpr float kSecondsBeforeHome = 1.5f;

struct Identity {
    Mode mode;
    std::string rawId, email, phoneNumber, accessToken;

    std::string getProvider() const
    {
        return mode == Mode::kakao ? "kakao" : mode == Mode::google ? "google" : "apple";
    }
    std::string getAccountId() const { return getProvider() + "_" + rawId; }
};

void askDevice(Provider provider, void (*done)(const std::string&))
{
    if (!Host::getInstance()->signIn(provider, done)) showNotice(getAppText("[signin]not_on_this_device"));
}

void goHomeSoon(bool succeeded, const Json::Value& reply)
{
    if (!succeeded) {
        SocialLogin::_kakaoAccessToken.clear();
        reportFailure(reply);
    }
    Director::getInstance()->getRunningScene()->runAction(
        act::sequence({act::delay(kSecondsBeforeHome), act::call(leadHome)}));
}

void linkKakao(const Identity& identity)
{
    static const std::map<std::string, std::string> events = {{"titlePopup", "vmEventKakaoLinkPopupComplete"},
                                                              {"titleBanner", "vmEventKakaoLinkBannerComplete"},
                                                              {"parentBanner", "vmEventParentKakaoLinkComplete"}};
    WaitingOverlay::show();
    if (auto event = events.find(SocialLogin::_kakaoConnectReference); event != events.end())
        VeskAnalytics::trackEvent(event->second);
    NetworkManagerCC::getInstance()->accountConnectKakao(
        identity.rawId, identity.accessToken, [](bool succeeded, Json::Value& reply) {
            if (succeeded) AccountManagerCC::getInstance()->setRecommendConnectKakao(false);
            goHomeSoon(succeeded, reply);
        });
}

void adoptAccount(const Identity& identity, const Json::Value& reply)
{
    AccountManagerCC* accounts = AccountManagerCC::getInstance();
    accounts->signIn(fields::getText(reply, "email"), fields::getText(reply, "accountId"),
                     fields::getText(reply, "groupId"), identity.getProvider(), fields::getFlag(reply, "isSignUp"));
    if (identity.mode == Mode::apple) AppKVSManager::setCurrentAppleID(identity.rawId);
    if (fields::getFlag(reply, "needEmail") && identity.email != kNone)
        NetworkManagerCC::getInstance()->accountConnectEmail(identity.email, {});
    if (identity.mode == Mode::kakao) accounts->setRecommendConnectKakao(false);
}

void signIn(const Identity& identity)
{
    auto onReply = [identity](bool succeeded, Json::Value& reply) {
        if (succeeded) adoptAccount(identity, reply);
        goHomeSoon(succeeded, reply);
    };
    auto onCancel = [overlay = Ref<Node>(WaitingOverlay::show())] {
        SocialLogin::_kakaoAccessToken.clear();
        overlay->removeFromParent();
    };
    NetworkManagerCC* network = NetworkManagerCC::getInstance();
    std::string id = identity.getAccountId();
    if (identity.mode == Mode::kakao)
        network->accountSignInKakao(id, identity.email, identity.phoneNumber, identity.accessToken, onReply, onCancel);
    else if (identity.mode == Mode::google)
        network->accountSignInGoogle(id, identity.email, true, onReply, onCancel);
    else
        network->accountSignInApple(id, identity.email, SocialLogin::_appleIdentityToken,
                                    SocialLogin::_appleAuthorizationCode, true, onReply, onCancel);
}

// Kakao's own pages have asked for the agreement.
void signInOrUp(const Identity& identity, bool hasAccount)
{
    if (hasAccount || identity.mode == Mode::kakao) return signIn(identity);
    auto* agreement = Onboarding201910::CheckAgreementPopup::create(nullptr);
    agreement->_signupType = identity.getProvider();
    agreement->_signupEmail = identity.email;
    (identity.mode == Mode::google ? agreement->_googleId : agreement->_appleId) = identity.getAccountId();
    agreement->show(nullptr, true);
}

void askForEmail(const Identity& identity, bool hasAccount)
{
    auto* prompt = AccountPopup::create();
    prompt->completion = [identity, hasAccount](const std::string& email) {
        Identity completed = identity;
        completed.email = email;
        signInOrUp(completed, hasAccount);
    };
    Director::getInstance()->getRunningScene()->addChild(prompt);
    prompt->draw(AccountPopup::EmailRequired);
}

void onAccountChecked(Identity identity, const Json::Value& reply)
{
    bool hasAccount = fields::getFlag(reply, "status");
    AccountManagerCC::getInstance()->setRecommendConnectKakao(!fields::getFlag(reply, "kakaoConnected"));
    std::string email = fields::getText(reply, "email");
    if (email.empty()) email = identity.email;
    if (email == kNone) return askForEmail(identity, hasAccount);
    if (identity.mode != Mode::kakao) identity.email = email;
    signInOrUp(identity, hasAccount);
}

} // namespace

// --- To the provider

void SocialLogin::kakaoLogin()
{
    askDevice(Provider::kakao, onKakaoLoginSucceededAndroid);
}

void SocialLogin::kakaoLoginWeb()
{
    askDevice(Provider::kakaoWeb, onKakaoLoginSucceededAndroid);
}

void SocialLogin::googleSignIn()
{
    askDevice(Provider::google, onGoogleSignInSucceededAndroid);
}

// --- And back

void SocialLogin::onKakaoLoginSucceededAndroid(const std::string& json)
{
    if (Json::Value result; parseJson(json, result))
        onKakaoLoginSucceededAll(fields::getText(result, "kakaoId"), fields::getText(result, "email"), "",
                                 fields::getText(result, "accessToken"));
}

void SocialLogin::onGoogleSignInSucceededAndroid(const std::string& json)
{
    if (Json::Value result; parseJson(json, result))
        onGoogleSignInSucceededAll(fields::getText(result, "googleId"), fields::getText(result, "email"));
}

void SocialLogin::onKakaoLoginSucceededAll(const std::string& id, const std::string& email,
                                           const std::string& phoneNumber, const std::string& accessToken)
{
    onSocialSignInSucceededAll(Mode::kakao, id, email, phoneNumber, accessToken);
}

void SocialLogin::onGoogleSignInSucceededAll(const std::string& id, const std::string& email)
{
    onSocialSignInSucceededAll(Mode::google, id, email, "", "");
}

void SocialLogin::onAppleSignInSucceededAll(const std::string& id, const std::string& email,
                                            const std::string& identityToken, const std::string& authorizationCode)
{
    _appleIdentityToken = identityToken;
    _appleAuthorizationCode = authorizationCode;
    onSocialSignInSucceededAll(Mode::apple, id, email, "", "");
}

void SocialLogin::onSocialSignInSucceededAll(Mode mode, const std::string& id, const std::string& email,
                                             const std::string& phoneNumber, const std::string& accessToken)
{
    if (id.empty() || _signInBusy) return;
    Identity identity{mode, id, email.empty() ? kNone : email, phoneNumber.empty() ? kNone : phoneNumber, accessToken};
    _kakaoAccessToken = accessToken; // the check sends it, so another provider's result clears it
    if (std::exchange(_kakaoConnectOnly, false) && mode == Mode::kakao) return linkKakao(identity);

    _signInBusy = true;
    auto onReply = [identity](bool succeeded, Json::Value& reply) {
        _signInBusy = false;
        if (succeeded) return onAccountChecked(identity, reply);
        _kakaoAccessToken.clear();
        reportFailure(reply);
    };
    NetworkManagerCC::getInstance()->accountCheckID(identity.getAccountId(), true, onReply);
}
