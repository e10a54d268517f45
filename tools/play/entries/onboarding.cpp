#include "host/test_host.h"
#include "onboarding/bridges/social_login.h"
#include "onboarding/earlier/chinese_sms_auth_view.h"
#include "onboarding/earlier/email_view.h"
#include "onboarding/onboarding_scene.h"
#include "tools/play/entries.h"

static SceneEntry describePage(const std::string& page)
{
    return {"Onboarding." + page, [page] { return Onboarding201910::OnboardingScene::createScene(page, "title"); }};
}

static Node* show(VeskPopupViewCC* popup)
{
    popup->show(nullptr, true);
    return nullptr;
}

static Node* signInWithGoogle()
{
    if (auto* host = dynamic_cast<TestHost*>(Host::getInstance()))
        host->signInResult = R"({"googleId": "1", "email": "parent@family.test"})";
    SocialLogin::googleSignIn();
    return nullptr;
}

static const MoreScenes scenes({
    describePage("parentGuide"),
    describePage("parentCheck"),
    describePage("signInWithPhone"),
    describePage("signUpWithPhone2"),
    {"GoogleSignIn", signInWithGoogle},
    {"EmailView", [] { return show(EmailView::create({})); }},
    {"ChineseSMSAuthView", [] { return show(ChineseSMSAuthView::create({})); }},
});
