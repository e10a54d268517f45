#include "parents/parents_scene4.h"

#include "app/app_controller.h"
#include "audio/game_sound_manager.h"
#include "audio/music_manager_cc.h"
#include "foundation/analytics.h"
#include "foundation/app_kvs_manager.h"
#include "foundation/cache_manager_cc.h"
#include "foundation/device_info.h"
#include "foundation/language_manager.h"
#include "foundation/vesk_analytics.h"
#include "foundation/vesk_device_data_cc.h"
#include "foundation/vesk_util.h"
#include "net/account_manager_cc.h"
#include "parents/common/looks.h"
#include "parents/lock_screen_timer.h"
#include "parents/parents_tab_button.h"
#include "school/remote_access_popup.h"

using namespace parents;

static constexpr float kTabBarHeight = 102;

static constexpr struct {
    ParentsScene4::Tab tab;
    const char *name, *titleKey, *event;
} kTabs[] = {{ParentsScene4::Profile, "profile", "parents_profile_tab", "vmProfile"},
             {ParentsScene4::Settings, "setting", "parents_settings_tab", "vmSettings"},
             {ParentsScene4::Help, "help", "parents_help_tab", "vmHelp"}};

Scene* ParentsScene4::createScene(const std::string& enterMode, int page)
{
    return createSceneWith(make<ParentsScene4>(enterMode, page), "ParentsScene4");
}

bool ParentsScene4::init(const std::string& enterMode, int page)
{
    if (!VeskLayer::init()) return false;
    enterMode_ = enterMode;
    if (page == Settings || page == Help) currentTab_ = Tab(page);
    LockScreenTimer::getInstance()->setPlayingTimerEnabled(false);
    return true;
}

void ParentsScene4::onEnter()
{
    VeskLayer::onEnter();
    createAll();
    if (std::exchange(enterMode_, "") == "alertCheckEmailClient") showMailFailure();
    CacheManagerCC::getOnboardingCache();
    Analytics::SetCurrentScreen("ParentScene", "ParentScene");
}

void ParentsScene4::onEnterTransitionDidFinish()
{
    VeskLayer::onEnterTransitionDidFinish();
    MusicManagerCC::getInstance()->playBGM(BGMTypeEnum::title);
}

void ParentsScene4::onExit()
{
    VeskLayer::onExit();
    mailReplies_.forget();
    AppController::getInstance()->uncache(this, false);
}

void ParentsScene4::backKeyPressed()
{
    GameSoundManager::shared()->playMenuBackEffect();
    AppController::getInstance()->handleTransitionToTitlePage();
}

void ParentsScene4::createAll()
{
    removeAllChildren();
    Size window = Director::getInstance()->getWinSize();
    contentAreaSize_ = {window.width, window.height - kTitleBarHeight - kTabBarHeight};
    createTitleBar();
    createTabBar();
    createProfilePage();
    createSettingsPage();
    tabButtons_[Help]->chosenCallback = [this] { handleHelp(); };
    tabChosen(currentTab_);
}

std::function<void()> ParentsScene4::getRebuild()
{
    return [this] { rebuildSoon(this, [this] { createAll(); }); };
}

// --- The title bar

static Node* createFactBox(const std::string& caption, const std::string& value)
{
    constexpr Size kBox{300, 110};
    Node* box = createStretched("menu_ui/parents/image-support-key-bg.png", kBox);
    place(box, createLine(caption, {bold, 34, Color::white}, {kBox.width - 40, kBox.height * 0.4f}),
          {kBox.width / 2, kBox.height * 0.75f});
    place(box, createLine(value, {bold, 50, {249, 199, 23}}, {kBox.width - 40, kBox.height * 0.6f}),
          {kBox.width / 2, kBox.height * 0.32f});
    return box;
}

static Node* createVersionBox()
{
    std::string caption = getAppText("version");
    VeskUtil::replaceAll(caption, "%s", "");
    bool isDevelopment = AppKVSManager::getEnviroment() == AppKVSManager::Env::development;
    return createFactBox(VeskUtil::trim(caption), (isDevelopment ? "rc." : "") + DeviceInfo::getAppVersion());
}

void ParentsScene4::createTitleBar()
{
    constexpr float kY = kTitleBarHeight / 2;
    const auto* account = AccountManagerCC::getInstance();
    bool atSchool = account->isAtSchool();
    Node* titleBar = addTitleBar(this, kBarBlue, getAppText(atSchool ? "[teacher]menu_teacher_button" : "PARENTS"),
                                 [this] { backKeyPressed(); });

    Node* keyBox = createFactBox(getAppText("Support Key"), VeskDeviceDataCC::getInstance()->supportKey);
    float left = place(titleBar, keyBox, {contentAreaSize_.width - 27, kY}, anchor::right)->getBoundingBox().minX();
    place(titleBar, createVersionBox(), {left - 25, kY}, anchor::right);

    const auto* language = LanguageManager::getInstance();
    if (account->isRemoteAccess() || !(language->isEn() || language->isKo() || language->isJa())) return;
    Node* link =
        createLink(getAppText("school_remote_access"), {regular, 28, Color::white}, [this] { openRemoteAccess(); });
    link->setScale(getPageScale());
    place(titleBar, link, {left - 354, kY}, anchor::right)->setName("remoteAccess");
}

void ParentsScene4::openRemoteAccess()
{
    tabChosen(Profile);
    VeskAnalytics::trackEvent("vmRemoteAccessSignIn");
    askForConsent([this] { showRemoteAccess(); });
}

void ParentsScene4::showRemoteAccess()
{
    auto* popup = RemoteAccessPopup::create(this);
    popup->completion = getRebuild();
    popup->setState(AccountManagerCC::getInstance()->isSignedIn() ? RemoteAccessPopup::AccountInUse
                                                                  : RemoteAccessPopup::CodeEntry);
    popup->show(this, true);
}

// --- The tabs

void ParentsScene4::createTabBar()
{
    auto [width, bottom] = contentAreaSize_;
    addRectangle(this, {16, 112, 174}, {0, bottom, width, kTabBarHeight});

    Node* row = Node::create();
    float x = 0;
    for (auto& each : kTabs) {
        auto* button = ParentsTabButton::create(std::string("icon-") + each.name, getAppText(each.titleKey));
        button->setName(std::string(each.name) + "Tab");
        button->setClickListener([this, tab = each.tab](Widget*) { tabChosen(tab); });
        tabButtons_[each.tab] = place(row, button, {x, 0}, anchor::bottomLeft);
        x += button->getContentSize().width;
    }
    row->setContentSize({x, kTabBarHeight});
    row->setScale(std::min(1.f, width / x));
    place(this, row, {width / 2, bottom}, anchor::bottom);
}

void ParentsScene4::tabChosen(Tab tab)
{
    currentTab_ = tab;
    for (auto& each : kTabs) {
        if (each.tab == tab) VeskAnalytics::trackEvent(each.event);
        tabButtons_[each.tab]->setChosen(each.tab == tab);
    }
}
