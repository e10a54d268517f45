#include "onboarding/onboarding_scene.h"

#include "app/app_controller.h"
#include "foundation/analytics.h"
#include "foundation/cache_manager_cc.h"
#include "foundation/fields.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_analytics.h"
#include "foundation/vesk_util.h"
#include "net/account_manager_cc.h"
#include "onboarding/forms/keyboard_lift.h"
#include "onboarding/styles.h"
#include "parents/common/privacy_popup.h"
#include "ui/buttons/text_link.h"
#include "ui/phone_scale.h"
#include "ui/place.h"
#include "users/sync_manager_cc.h"

namespace Onboarding201910
{

static constexpr float kFadeSeconds = 0.3f, kEmptySeconds = 0.1f;
static constexpr Vec2 kBackButton{151, 1397}; // from the window's left edge
static constexpr float kBackScaleAboveTitle = 0.7f;
static constexpr float kTitleX = 144, kTitleWidth = 1760, kLinkSize = 56, kLinkGap = 100, kLinkWidth = 880;

Scene* OnboardingScene::createScene(const std::string& startPage, const std::string& returnMode)
{
    auto* scene = Scene::create();
    scene->setName("OnboardingScene");
    scene->addChild(make<OnboardingScene>(startPage, returnMode), 0, "layer");
    return scene;
}

bool OnboardingScene::init(const std::string& startPage, const std::string& returnMode)
{
    if (!VeskLayer::init()) return false;
    enterPhase_ = startPage == "selectAccountType" ? "signInWithSMS" : startPage;
    returnMode_ = returnMode;
    CacheManagerCC::getOnboardingCache();
    Size window = Director::getInstance()->getWinSize();
    setContentSize(window);

    Sprite* background = addPicture(this, getPicture("image-log-in-bg.png"), Vec2(window) / 2);
    if (Size size = background->getContentSize(); size.width > window.width) // or it would slide over the next scene
        background->setTextureRect({(size.width - window.width) / 2, 0, window.width, size.height});

    contentNode_ = Node::create();
    contentNode_->setContentSize(kCanvas);
    contentNode_->setScale(window.height / kCanvas.height);
    place(this, contentNode_, Vec2(window) / 2);
    KeyboardLift::addTo(contentNode_);
    return true;
}

void OnboardingScene::onEnter()
{
    VeskLayer::onEnter();
    if (!pageHistory_.empty()) return;
    showPage(enterPhase_);
    if (!Analytics::isDataCollecting()) askForConsent();
}

void OnboardingScene::onExit()
{
    pageReplies_.forget();
    sceneReplies_.forget();
    VeskLayer::onExit();
}

void OnboardingScene::askForConsent()
{
    auto* notice = PrivacyPopup::create(this);
    notice->setStage(PrivacyPopupEnum::GDPR_Signup_Notice);
    notice->show(this, false, [this] {
        if (!Analytics::isDataCollecting()) goBackward();
    });
}

// --- From page to page

static void setPressDisabledAll(Node* node)
{
    Director::getInstance()->getEventDispatcher()->removeListeners(node);
    for (const auto& child : node->getChildren()) setPressDisabledAll(child);
}

void OnboardingScene::showPage(const std::string& name)
{
    pageHistory_.push_back(name);
    pageReplies_.forget();
    TextInput::getInstance()->close();
    setPressDisabledAll(contentNode_);
    contentNode_->stopAllActions();
    if (name == "finish") return finish();

    VeskUtil::setCascadeOpacityEnabledAll(contentNode_);
    contentNode_->runAction(act::sequence({act::fadeOut(isFirstPage_ ? 0 : kFadeSeconds), act::delay(kEmptySeconds),
                                           act::call([this, name] { drawPage(name); }), act::fadeIn(kFadeSeconds)}));
}

void OnboardingScene::drawPage(const std::string& name)
{
    static const std::map<std::string, void (OnboardingScene::*)()> pages = {
        {"selectAccountType", &OnboardingScene::showSelectAccountType},
        {"parentCheck", &OnboardingScene::showParentCheck},
        {"parentGuide", &OnboardingScene::showParentGuide},
        {"signIn", &OnboardingScene::showSignIn},
        {"signUp", &OnboardingScene::showSignUp},
        {"signInWithPin", &OnboardingScene::showSignInWithPin},
        {"signInWithPin2", &OnboardingScene::showSignInWithPin2},
        {"signInWithPin3", &OnboardingScene::showSignInWithPin3},
        {"changePassword", &OnboardingScene::showChangePassword},
        {"changePasswordWithPin", &OnboardingScene::showChangePasswordWithPin},
        {"signInWithSMS", &OnboardingScene::showSignInWithSMS},
        {"signInWithPhone", &OnboardingScene::showSignInWithPhone},
        {"signUpWithPhone", &OnboardingScene::showSignUpWithPhone},
        {"signUpWithPhone2", &OnboardingScene::showSignUpWithPhone2},
    };
    contentNode_->removeAllChildren();
    contentNode_->setName(name);
    if (auto page = pages.find(name); page != pages.end()) (this->*page->second)();
    VeskUtil::setCascadeOpacityEnabledAll(contentNode_);
    isFirstPage_ = false;
}

void OnboardingScene::goBackward()
{
    if (isLeaving_) return;
    if (pageHistory_.size() < 2) return showPage("finish");
    pageHistory_.pop_back();
    std::string previous = pageHistory_.back();
    pageHistory_.pop_back();
    showPage(previous);
}

void OnboardingScene::finish()
{
    if (returnMode_ == "title") return slideHome();
    if (returnMode_ != "parent") return;
    isLeaving_ = true;
    auto goHome = sceneReplies_.guard([this](auto&&...) { slideHome(); });
    SyncManagerCC::getInstance()->userDownload(goHome, goHome);
}

void OnboardingScene::slideHome()
{
    isLeaving_ = true;
    sceneReplies_.forget();
    AppController::getInstance()->slideBackToTitle();
}

void OnboardingScene::signIn(const std::string& email, const Json::Value& reply, const std::string& accountType)
{
    AccountManagerCC::getInstance()->signIn(email, fields::getText(reply, "accountId"),
                                            fields::getText(reply, "groupId"), accountType, false);
}

// --- What pages are made of

void OnboardingScene::drawBackButton()
{
    Vec2 place = kBackButton - Vec2((getContentSize().width - kCanvas.width) / 2, 0);
    auto* back =
        addButton(contentNode_, "back", "", styles::pictureButton("button-back-normal.png", "button-back-touched.png"),
                  place, [this] { goBackward(); });
    if (!isNarrowScreen()) return;
    back->setScale(kBackScaleAboveTitle);
    back->setAnchorPoint({0, 0.3f}); // clear of the title, and still seen while an address's password is typed
}

void OnboardingScene::addTitle(const std::string& key, float y)
{
    addText(contentNode_, getAppText(key), styles::line(100, kTitleWidth), {kTitleX, y}, anchor::left);
}

VeskEditBox* OnboardingScene::addBox(const std::string& name, const std::string& placeholderKey, float y)
{
    auto* box = VeskEditBox::create();
    box->initWithInfo(getAppText(placeholderKey), styles::editBox());
    box->setAnchorPoint(anchor::middle);
    box->setPosition(kCenterX, y);
    contentNode_->addChild(box, 0, name);
    return box;
}

VeskEditBox* OnboardingScene::addBoxAbove(const std::string& name, const std::string& placeholderKey, float foot)
{
    VeskEditBox* box = addBox(name, placeholderKey, foot);
    box->setAnchorPoint(anchor::bottom);
    return box;
}

VeskPushButton* OnboardingScene::addMainButton(const std::string& titleKey, float y, std::function<void()> whenTapped)
{
    return addButton(contentNode_, "ok", getAppText(titleKey), styles::mainButton(), {kCenterX, y},
                     std::move(whenTapped));
}

void OnboardingScene::addLinks(const Link& first, const Link& second, float foot)
{
    auto add = [this](const Link& link, const VeskLabelV2::Property& style) {
        auto* words = TextLink::create(getAppText(link.key), style, [this, link] {
            if (!link.event.empty()) VeskAnalytics::trackEvent(link.event);
            showPage(link.page);
        });
        contentNode_->addChild(words, 0, "to-" + link.page);
        return words;
    };
    VeskLabelV2::Property style = styles::line(kLinkSize, kLinkWidth);
    Node *left = add(first, styles::semiBold(style)), *right = add(second, style);
    float leftWidth = left->getContentSize().width;
    float start = kCenterX - (leftWidth + kLinkGap + right->getContentSize().width) / 2;
    left->setPosition(start, foot);
    right->setPosition(start + leftWidth + kLinkGap, foot);
}

} // namespace Onboarding201910
