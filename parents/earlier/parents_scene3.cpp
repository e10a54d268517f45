/*
 * Shows a page as one scrolling column of panels under a title bar, and rebuilds it whole when the
 * account changes. Entering the scene builds it from what is known locally, then starts a download
 * that redraws the account panel. Popups opened from the panels report back through getRebuild,
 * which runs onStart again. Callbacks wrapped by replies_ belong to the current build: building
 * anew or leaving the scene drops them.
 */
#include "parents/earlier/parents_scene3.h"

#include "app/app_controller.h"
#include "engine/widgets/scroll_view.h"
#include "foundation/analytics.h"
#include "foundation/app_settings.h"
#include "foundation/language_manager.h"
#include "foundation/mail_sender.h"
#include "foundation/native_alert.h"
#include "foundation/vesk_device_data_cc.h"
#include "net/account_manager_cc.h"
#include "onboarding/earlier/chinese_sms_auth_view.h"
#include "onboarding/earlier/vesk_web_popup_view.h"
#include "parents/common/looks.h"
#include "parents/common/teacher_panel.h"
#include "parents/earlier/parents_settings_view.h"
#include "parents/earlier/parents_user_info_view.h"
#include "parents/profile/credential_change_view.h"
#include "parents/report/parents_user_detail_scene.h"
#include "parents/settings/language_select_popup.h"
#include "school/earlier/login_view.h"
#include "ui/vesk_web_view.h"
#include "users/sync_manager_cc.h"

using namespace parents;
using LoginState = ParentsAccountView::LoginState;

static constexpr float kColumnWidth = 2048, kPanelWidth = 1977, kPanelGap = 40;
static constexpr Size kButton{316, 88};

static LoginState getLoginState()
{
    return AccountManagerCC::getInstance()->isSignedIn() ? LoginState::signedIn : LoginState::guest;
}

Scene* ParentsScene3::createScene()
{
    return createSceneWith(make<ParentsScene3>(), "ParentsScene3");
}

void ParentsScene3::onEnter()
{
    VeskLayer::onEnter();
    // Runs on each entry, so coming back to this scene builds the page afresh.
    onStart();
    Analytics::SetCurrentScreen("ParentScene", "ParentScene");
}

void ParentsScene3::onExitTransitionDidStart()
{
    VeskLayer::onExitTransitionDidStart();
    replies_.forget();
}

void ParentsScene3::backKeyPressed()
{
    AppController::getInstance()->handleBackToTitle();
}

void ParentsScene3::onStart()
{
    // Has to come before the guard below: build calls replies_.forget, which would drop the reply
    // awaited here. It also creates the accountView_ that the reply uses.
    build(getLoginState(), AccountManagerCC::getInstance()->isUsedInSchool());
    SyncManagerCC::getInstance()->userDownload(replies_.guard([this](bool succeeded, const std::string&) {
        if (succeeded) accountView_->initWithState(getLoginState());
    }));
}

std::function<void()> ParentsScene3::getRebuild()
{
    // The rebuild is put off through rebuildSoon because it removes all children, among them the
    // view whose callback may be running. The guard ties it to the current build, so a fresh one
    // is needed after each build.
    return replies_.guard([this] { rebuildSoon(this, [this] { onStart(); }); });
}

// --- The column

static Node* createSchoolUserInfoView()
{
    constexpr float kTextsY = 260;
    Node* view = Node::create();
    addEarlierPanel(view, {1978, 1200}, "[teacher]menu_teacher_button");
    place(view, createTeacherPanel(), {0, kTextsY}, anchor::bottomLeft);
    return view;
}

void ParentsScene3::build(LoginState state, bool forTeacher)
{
    replies_.forget();
    removeAllChildren();
    addChild(ColorLayer::create(palette::ink));

    // It grows upwards.
    Node* column = Node::create();
    float height = 0;
    // Raises the height by the gap and the panel, then hangs the panel from there, so the gap lies
    // below it. A first panel 334 high has its top at 374; one of 1200 after it has its top at 374
    // + 40 + 1200 = 1614. The first panel stacked is thus the lowest on the page.
    auto stack = [&](Node* panel) {
        height += kPanelGap + panel->getContentSize().height;
        place(column, panel, {kColumnWidth / 2, height}, anchor::top);
    };
    if (LanguageManager::getInstance()->isZh()) stack(Sprite::create("menu_ui/DAVADADE_parents_forChina_QRcode.png"));

    auto* settings = ParentsSettingsView::create();
    // Set before the panel is stacked; the popup opens over this scene, not inside the column.
    settings->languageCallback = [this] { LanguageSelectPopup::showOver(this); };
    stack(settings);
    if (forTeacher) {
        stack(createSchoolUserInfoView());
    } else {
        auto* children = ParentsUserInfoView::create();
        children->refreshCallback = getRebuild();
        stack(children);
    }
    // Stacked last, so the account stands at the top of the page.
    stack(createAccountView(state));
    // Shows while the column is pulled down.
    addRectangle(column, {71, 160, 237}, {(kColumnWidth - kPanelWidth) / 2, height, kPanelWidth, 1000});

    Size room(getContentSize().width, getContentSize().height - kTitleBarHeight);
    // The size must be set before the column is measured, as its bounding box is taken from size
    // and scale. At a room width of 1024 the scale is 0.5, so a column 3000 high scrolls over
    // 1500.
    column->setContentSize({kColumnWidth, height});
    column->setScale(room.width / kColumnWidth);
    auto* view = ScrollView::create();
    view->setBounceEnabled(true);
    view->setContentSize(room);
    view->setInnerContainerSize(column->getBoundingBox().size);
    // The height is read back from the container, so the top of the column meets the top of the
    // scrolled area.
    place(view, column, {0, view->getInnerContainerSize().height}, anchor::topLeft);
    addChild(view);
    // Added after the scroll view, above which the room calculation has left a strip of
    // kTitleBarHeight.
    createTitleBar();
}

Node* ParentsScene3::createAccountView(LoginState state)
{
    accountView_ = ParentsAccountView::create();
    accountView_->initWithState(state);
    // Taken during the build, after replies_.forget, so it lasts as long as this view does.
    accountView_->signedOutCallback = getRebuild();
    accountView_->registerCallback = [this] {
        // The rebuild is fetched on the tap and waits for two steps: a successful sign-in, then a
        // successful download. If either fails, the page stays as it is.
        auto signedIn = [rebuild = getRebuild()](bool succeeded) {
            if (!succeeded) return;
            SyncManagerCC::getInstance()->userDownload([rebuild](bool downloaded, const std::string&) {
                if (downloaded) rebuild();
            });
        };
        ChineseSMSAuthView::create(signedIn)->show(this, true);
    };
    accountView_->schoolLoginCallback = [this] {
        // Here the page is rebuilt whatever the result, and onStart does the downloading.
        school::LoginView::create([rebuild = getRebuild()](bool) { rebuild(); })->show(this, true);
    };
    accountView_->changePasswordCallback = [this] { ParentsPasswordChangeView::create(this)->show(this, true); };
    accountView_->changeEmailCallback = [this, state] {
        // Redraws just this panel, which reads the email from the account anew, with the same
        // state as before.
        ParentsEmailChangeView::create(this)->show(this, true, [this, state] { accountView_->initWithState(state); });
    };
    return accountView_;
}

// --- The title bar, and help

void ParentsScene3::createTitleBar()
{
    constexpr ButtonLook kLook{8, 4, {254, 217, 65}, palette::darkInk, palette::ink, {bold, 40}};
    bool atSchool = AccountManagerCC::getInstance()->isUsedInSchool();
    Node* titleBar =
        addTitleBar(this, {65, 159, 234}, getAppText(atSchool ? "TEACHER" : "PARENTS"), [this] { backKeyPressed(); });

    std::string title =
        getAppText(LanguageManager::getInstance()->isEnglish() ? "[parents]help" : "[parents]contact us");
    Node* help = place(titleBar, createButton(title, kButton, kLook, [this] { contactUsHandler(); }),
                       {getContentSize().width - 30, kTitleBarHeight / 2}, anchor::right);
    help->setName("help");
    std::string key = getAppText("Support Key") + " : " + VeskDeviceDataCC::getInstance()->supportKey;
    // The help button is anchored at its right edge, so its full width of 316 and a gap of 100 are
    // subtracted to get the right edge of the key.
    place(titleBar, createLine(key, {bold, 30}, {400, 40}), help->getPosition() - Vec2(kButton.width + 100, 0),
          anchor::right);
}

static bool followsHelpLink(Node*, const std::string& url)
{
    // Returning true lets the web view load the address; the two cases caught here are answered
    // natively instead. The sign-in test comes first, so an address containing both parts shows
    // the alert and opens no mail.
    if (url.find("/signin") != std::string::npos)
        NativeAlert::show("", getAppText("Login not supported in Help Center"), getAppText("OK"));
    else if (url.find("/requests/new") != std::string::npos)
        MailSender::sendContactEmail();
    else
        return true;
    return false;
}

void ParentsScene3::contactUsHandler()
{
    // Help pages are opened for English only; in other languages the button writes a mail, which
    // fits the title chosen in createTitleBar.
    if (!LanguageManager::getInstance()->isEnglish()) {
        MailSender::sendContactEmail();
        return;
    }
    auto* popup = VeskWebPopupView::create(this, getAppSetting("help_centre") + "/helpinapp/faqs", "");
    // Set before the popup is shown, so the links followed in it pass through the filter.
    popup->getWebView()->setOnShouldStartLoading(followsHelpLink);
    popup->show(this, true);
}

// --- For developers

void ParentsScene3::onStartForDebug(LoginState state)
{
    constexpr ButtonLook kLook{8, 4, Color::white, {0, 0, 255}, palette::ink, {bold, 40}};
    // Draws the given state without asking the account, and always the children's panel. No
    // download is started as in onStart, so no reply replaces the pretended state.
    build(state, false);
    if (!AppController::getInstance()->showDebug()) return;

    // Used after build, which would otherwise remove these buttons along with the other children.
    auto add = [&](const std::string& title, float y, Callback tapped) {
        place(this, createButton(title, kButton, kLook, std::move(tapped)), {0, y}, anchor::bottomLeft);
    };
    auto pretend = [this](LoginState next) {
        // Only schedules the rebuild, since the button being tapped is itself one of the children
        // to be removed.
        return [this, next] { rebuildSoon(this, [this, next] { onStartForDebug(next); }); };
    };
    add("UserInfo Popup", 264, [this] {
        ProfileList::fetchGameStats(
            replies_.guard([] { Director::getInstance()->pushScene(ParentsUserDetailScene::createScene(false)); }));
    });
    add("Login", 88, pretend(LoginState::signedIn));
    add("Not Login", 0, pretend(LoginState::guest));
}
