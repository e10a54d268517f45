#pragma once

#include <functional>
#include <json/forwards.h>
#include <string>
#include <vector>

#include "net/reply_guard.h"
#include "ui/vesk_layer.h"

class PhoneCodeForm;
class VeskEditBox;
class VeskPushButton;

namespace Onboarding201910
{

// Leads a parent to a signed-in account, a named page at a time. The pages are drawn in
// onboarding/pages/, on a canvas of 2048 x 1536.
class OnboardingScene : public VeskLayer
{
public:
    // Both return modes, "title" and "parent", end at home; the second fetches the children first.
    static Scene* createScene(const std::string& startPage, const std::string& returnMode);
    bool init(const std::string& startPage, const std::string& returnMode);
    using VeskLayer::init;

    void showPage(const std::string& name); // "finish" leaves
    void goBackward();

    void onEnter() override;
    void onExit() override;
    void backKeyPressed() override { goBackward(); }

private:
    static constexpr Size kCanvas{2048, 1536};
    static constexpr float kCenterX = kCanvas.width / 2;

    void askForConsent(); // to collect data, which an account needs
    void drawPage(const std::string& name);
    void finish();
    void slideHome();

    // --- What pages are made of; heights are those of the middle
    void drawBackButton();
    void addTitle(const std::string& key, float y = 1302);
    VeskEditBox* addBox(const std::string& name, const std::string& placeholderKey, float y);
    VeskEditBox* addBoxAbove(const std::string& name, const std::string& placeholderKey, float foot);
    VeskPushButton* addMainButton(const std::string& titleKey, float y, std::function<void()> whenTapped);
    struct Link {
        std::string key, page, event;
    };
    void addLinks(const Link& first, const Link& second, float foot);
    void signIn(const std::string& email, const Json::Value& reply, const std::string& accountType);

    // --- account_type_page.cpp
    void showSelectAccountType();
    void addTeacherButton();
    void startKakaoSignIn();

    // --- parent_pages.cpp
    void showParentGuide();
    void showParentCheck();

    // --- phone_pages.cpp
    void showSignInWithSMS();
    void showSignInWithPhone();
    void showSignUpWithPhone();
    void showSignUpWithPhone2();
    PhoneCodeForm* addPhoneCodeForm(float numberY, float ruleY, const std::string& events);
    void verifyNewNumber(PhoneCodeForm* form);
    void signInWithCode(PhoneCodeForm* form);
    void signUpWithPhone(const std::string& password);

    // --- email_pages.cpp
    void showSignIn();
    void showSignUp();
    bool takeEmail(VeskEditBox* box);
    void signInWithPassword(VeskEditBox* emailBox, VeskEditBox* passwordBox);

    // --- password_pages.cpp
    void showSignInWithPin();
    void showSignInWithPin2();
    void showSignInWithPin3();
    void showChangePassword();
    void showChangePasswordWithPin();

    std::string enterPhase_, returnMode_;
    std::vector<std::string> pageHistory_; // oldest first
    Node* contentNode_ = nullptr;
    ReplyGuard pageReplies_, sceneReplies_;
    bool isFirstPage_ = true, isLeaving_ = false;
    bool isBusy_ = false; // starting a sign-in with Kakao

    // Carried from page to page
    std::string accountEmail_, password_, phoneNumber_, pinCode_;
};

} // namespace Onboarding201910
