// The pages under ParentsScene4's tabs, and where their buttons lead.

#include "app/app_controller.h"
#include "engine/widgets/scroll_view.h"
#include "foundation/analytics.h"
#include "foundation/app_settings.h"
#include "foundation/language_manager.h"
#include "foundation/mail_sender.h"
#include "foundation/vesk_analytics.h"
#include "menus/home/expansion_download_popup.h"
#include "net/account_manager_cc.h"
#include "onboarding/onboarding_scene.h"
#include "parents/common/account_rules.h"
#include "parents/common/looks.h"
#include "parents/common/privacy_popup.h"
#include "parents/help_page.h"
#include "parents/lock_screen_setting_popup.h"
#include "parents/parents_scene4.h"
#include "parents/parents_tab_button.h"
#include "parents/profile/credential_change_view.h"
#include "parents/profile/parents_account_view2.h"
#include "parents/profile/parents_user_info_view2.h"
#include "parents/settings/language_select_popup.h"
#include "parents/settings/parents_settings_view2.h"
#include "ui/popups/general_popup.h"

using namespace parents;

static constexpr Color kProfileYellow{253, 202, 60}, kCream{255, 252, 247};

// A page grows upwards.
static void pushChildView(Node* page, Node* child, float scale = 1)
{
    auto [width, height] = page->getContentSize();
    child->setScale(std::min(scale, width / child->getContentSize().width));
    place(page, child, {width / 2, height}, anchor::bottom);
    page->setContentSize({width, child->getBoundingBox().maxY()});
}

ScrollView* ParentsScene4::addPage(Tab tab, Node* content, Color color)
{
    auto* view = ScrollView::create();
    view->setContentSize(contentAreaSize_);
    view->setInnerContainerSize(content->getContentSize());
    Size inner = view->getInnerContainerSize();
    addRectangle(view, color, {{0, 0}, inner});
    place(view, content, {0, inner.height}, anchor::topLeft);
    addChild(view);
    tabButtons_[tab]->contentView = view;
    return view;
}

// --- The children

static Node* createFollowBox(float width)
{
    Node* box = ColorLayer::create(Color::white, {width, 700});
    std::string text = "微信号：" + getAppSetting("messenger_account") + "\n扫一扫，关注我们";
    place(box, createParagraph(text, {bold, 30}, 500, Align::center), {width / 2, 170}, anchor::bottom);
    place(box, Sprite::create("menu_ui/parents/qr.png"), {width / 2, 450});
    return box;
}

void ParentsScene4::askForConsent(std::function<void()> agreed)
{
    if (isDataCollectionOn()) return agreed();
    auto* notice = PrivacyPopup::create(nullptr);
    notice->setStage(PrivacyPopupEnum::GDPR_Signup_Notice);
    notice->show(this, true, [this, agreed = std::move(agreed)] {
        if (!Analytics::isDataCollecting()) return;
        createAll(); // the settings' switch has turned
        agreed();
    });
}

void ParentsScene4::signIn()
{
    VeskAnalytics::trackEvent("vmProfileSignin");
    askForConsent([] {
        AppController::getInstance()->replaceSceneSlideInR(
            [] { return Onboarding201910::OnboardingScene::createScene("selectAccountType", "parent"); });
    });
}

void ParentsScene4::createProfilePage()
{
    float width = contentAreaSize_.width;
    bool inClassroom = AccountManagerCC::getInstance()->isUsedInClassroom(); // its list scrolls by itself
    float scale = inClassroom ? 1 : getPageScale();
    Node* page = createBox({width, 0});
    if (LanguageManager::getInstance()->isZh()) pushChildView(page, createFollowBox(width));

    auto* children = ParentsUserInfoView2::create();
    children->refreshCallback = getRebuild();
    pushChildView(page, createBox({width, 50}));
    pushChildView(page, children, scale);

    auto* account = ParentsAccountView2::create();
    account->signInCallback = [this] { signIn(); };
    account->changePasswordCallback = [this] { ParentsPasswordChangeView::create(this)->show(this, true); };
    account->changeEmailCallback = [this] { ParentsEmailChangeView::create(this)->show(this, true, getRebuild()); };
    account->refreshCallback = getRebuild();
    pushChildView(page, account, scale);
    Rect band = account->getBoundingBox();
    addRectangle(page, kCream, {0, band.minY(), width, band.size.height})->setLocalZOrder(-1);

    ScrollView* view = addPage(Profile, page, kProfileYellow);
    view->setTouchEnabled(!inClassroom);
    view->setScrollBarEnabled(!inClassroom);
}

// --- The settings

void ParentsScene4::createSettingsPage()
{
    auto showDownload = [this](ExpansionDownloadPopup::State state, bool animated) {
        auto* popup = ExpansionDownloadPopup::create(this);
        popup->setState(state);
        popup->show(this, animated);
    };
    auto* settings = ParentsSettingsView2::create();
    settings->languageCallback = [this] { LanguageSelectPopup::showOver(this); };
    settings->timerCallback = [this, settings] {
        LockScreenSettingPopup::create(this)->showWithCompletionBlock(this, true,
                                                                      [settings](bool) { settings->updateTimer(); });
    };
    settings->downloadCallback = [=] { showDownload(ExpansionDownloadPopup::ConfirmRedownload, false); };
    settings->downloadInfoCallback = [=] { showDownload(ExpansionDownloadPopup::Information, true); };

    Node* page = createBox({contentAreaSize_.width, 0});
    pushChildView(page, settings, getPageScale());
    addPage(Settings, page, palette::paper);
    tabButtons_[Settings]->chosenCallback = [settings] { settings->setTouchEnable(true); };
    tabButtons_[Settings]->unchosenCallback = [settings] { settings->setTouchEnable(false); };
}

// --- Help

void ParentsScene4::handleHelp()
{
    if (tabButtons_[Help]->contentView) return;
    if (!LanguageManager::getInstance()->isUsingAlphabet()) {
        addPage(Help, createHelpCards(contentAreaSize_), kCream);
        return;
    }
    auto write = [this] {
        mailReplies_.forget(); // of an impatient second tap one failure shows
        MailSender::sendContactEmail(mailReplies_.guard([this] { showMailFailure(); }));
    };
    addPage(Help, createContactPage(contentAreaSize_, write), palette::paper);
}

void ParentsScene4::showMailFailure()
{
    auto* popup = GeneralPopup::create(this);
    popup->setState(GeneralPopup::MailNotSent);
    popup->show(this, true);
}
