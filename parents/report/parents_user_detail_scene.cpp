/*
 * Shows one child's report and starts games from it. onStart reads the data afresh and rebuilds
 * all that is drawn on backgroundPanel_; it runs on entry, after a server reply and from the
 * history popup. Games start through play, which notes whether to bring the history back on
 * return. In that case onEnter renews the open popup at once and again when the server has
 * answered.
 */
#include "parents/report/parents_user_detail_scene.h"

#include "app/app_controller.h"
#include "audio/music_manager_cc.h"
#include "foundation/analytics.h"
#include "foundation/vesk_analytics.h"
#include "parents/common/looks.h"
#include "practice/practice_manager.h"
#include "profiles/user_profile_scene2.h"
#include "tables/practice_collection_cc.h"
#include "users/history_manager.h"
#include "users/user_manager_cc.h"

using namespace parents;

static constexpr float kMargin = 100, kPhoneMargin = 24, kTitleDrop = 60;

static AppController* app()
{
    return AppController::getInstance();
}

Scene* ParentsUserDetailScene::createScene(bool openedBySlideIn)
{
    return createSceneWith(make<ParentsUserDetailScene>(openedBySlideIn), "ParentsUserDetailScene");
}

bool ParentsUserDetailScene::init(bool slidesIn)
{
    if (!VeskLayer::init()) return false;
    openedBySlideIn_ = slidesIn;
    // Lies behind the panel at -1, and both lie behind whatever is added at the default order,
    // such as the popup.
    addChild(ColorLayer::create({224, 224, 224}), -2);
    return true;
}

void ParentsUserDetailScene::onEnter()
{
    VeskLayer::onEnter();
    // Reads the mark and clears it in one step, so the next ordinary entry takes the other path.
    if (std::exchange(reopenHistoryPopup_, false)) {
        renewHistoryPopup();
        catchUp();
    } else {
        onStart();
    }
    Analytics::LogEvent("ParentsDetailScene");
}

void ParentsUserDetailScene::onEnterTransitionDidFinish()
{
    VeskLayer::onEnterTransitionDidFinish();
    MusicManagerCC::getInstance()->playBGM(BGMTypeEnum::title);
}

void ParentsUserDetailScene::onExitTransitionDidStart()
{
    VeskLayer::onExitTransitionDidStart();
    // A reply that came now would rebuild a page that is being left.
    replies_.forget();
}

void ParentsUserDetailScene::onStart()
{
    // Comes first because the title and progress views draw from it. The panel must likewise exist
    // before the create calls below, which add to it; removing the old one takes all its contents
    // along.
    reportData_ = ChildReportData::read();
    removeChild(backgroundPanel_);
    float scale = getPageScale(), margin = scale > 1 ? kPhoneMargin : kMargin;
    Size room(Vec2(getContentSize()) - Vec2(margin, margin) * 2);
    // Divided by the scale here and multiplied by it below, so the panel fills the same room while
    // its contents grow. With 2000 of room and a scale of 1.25 it is laid out 1600 wide.
    backgroundPanel_ = place(this, createStretched("menu_ui/parents_image_bg01.png", room / scale), getMiddle(this));
    backgroundPanel_->setScale(scale);
    backgroundPanel_->setLocalZOrder(-1);
    createButtons();
    createTitleView();
    createProblemProgressView();
    createMonsterProgressView();
}

void ParentsUserDetailScene::createButtons()
{
    auto add = [this](const std::string& name, const std::string& titleKey, float inset, Callback byIcon,
                      Callback byWord) {
        auto [width, height] = backgroundPanel_->getContentSize();
        Node* icon =
            createImageButton(name, "menu_ui/parents_userinfo-depth02_button_" + name + ".png", std::move(byIcon));
        place(backgroundPanel_, icon, {width - inset, height - kTitleDrop}, anchor::right);
        // The word is a child of the icon, so showing or hiding the icon covers both.
        place(icon, createLink(getAppText(titleKey), {bold, 40, kSlate}, std::move(byWord)),
              {-10, getMiddle(icon).y + 5}, anchor::right);
    };
    auto closeByIcon = [this] {
        VeskAnalytics::trackEvent("vmReportClose");
        dismiss();
    };
    add("close", "[parents]close", 20, closeByIcon, [this] { dismiss(); });

    auto edit = [] { app()->handleSlideInScene(UserProfileScene2::createScene()); };
    // When the report was slid in, the way to the profile is left out.
    if (!openedBySlideIn_) add("edit", "[parents]edit", 520, edit, edit);
    // These buttons are new on each rebuild, so they have to be hidden again if the history is
    // open over them.
    setButtonsVisible(!historyPopup_ || !historyPopup_->isOpen());
}

// They would look out from behind those of the history.
void ParentsUserDetailScene::setButtonsVisible(bool visible)
{
    for (const char* name : {"close", "edit"})
        if (Node* button = backgroundPanel_->getChildByName(name)) button->setVisible(visible);
}

void ParentsUserDetailScene::createTitleView()
{
    constexpr Size kNameBox{450, 0};
    constexpr Pen kName{bold, 60, kHeadingBlue};
    constexpr float kGap = 30;
    Vec2 middle(100, backgroundPanel_->getContentSize().height - kTitleDrop);
    Node* icon = place(backgroundPanel_, Sprite::create("menu_ui/parents_userinfo-depth02_icon_01.png"), middle);

    // Measured at full length first; only a name wider than 450 is shortened and fitted into the
    // box.
    Label* name = createLine(reportData_.screenName, kName);
    if (name->getContentSize().width > kNameBox.width)
        name = createLine(shortenName(reportData_.screenName), kName, kNameBox);
    place(backgroundPanel_, name, {icon->getBoundingBox().maxX() + kGap, middle.y}, anchor::left);

    // Taken from the name as drawn, so the title and the gauge move with its length.
    float x = name->getBoundingBox().maxX() + kGap;
    place(backgroundPanel_, createLine(reportData_.progressTitle, {regular, 30, kHeadingBlue}), {x, middle.y},
          anchor::bottomLeft);
    place(backgroundPanel_,
          createGauge({480, 25}, "menu_ui/parents_userinfo-depth02_progressbar_bg.png",
                      "menu_ui/parents_userinfo-depth02_progressbar.png", reportData_.levelPercent),
          {x, middle.y - 5}, anchor::topLeft);
}

void ParentsUserDetailScene::showHistory(HistoryPopupView2::Tab tab, bool animated)
{
    historyPopup_ = HistoryPopupView2::create(this);
    historyPopup_->setTab(tab);
    setButtonsVisible(false);
    // The callback looks the buttons up by name when it runs, so it also works after the panel has
    // been rebuilt.
    historyPopup_->show(this, animated, [this] { setButtonsVisible(true); });
}

void ParentsUserDetailScene::renewHistoryPopup()
{
    if (!historyPopup_ || !historyPopup_->isOpen()) return;
    // The old popup goes before the new one is shown, so that showHistory has the last word on
    // hiding the buttons. Its tab is read before historyPopup_ is replaced, which keeps the parent
    // on the same page.
    historyPopup_->dismiss(false);
    showHistory(historyPopup_->getTab(), false);
}

// Only the server can count in the game that was just played.
void ParentsUserDetailScene::catchUp()
{
    // On failure the popup stays as it is, but the report is still rebuilt from the records at
    // hand. Renewing comes first, so onStart sees the new popup open and hides the buttons.
    auto answered = [this](bool succeeded, Json::Value&) {
        if (succeeded) renewHistoryPopup();
        onStart();
    };
    HistoryManager::getInstance()->fetchHistory(UserManagerCC::getInstance()->currentUserId, replies_.guard(answered));
}

// --- Into play

void ParentsUserDetailScene::play(const std::function<void()>& start)
{
    // The mode is set before the start so that the game begins with it.
    app()->setCurrentGameMode(GameModeEnum::parents);
    start();
    // Asked after the start: if no game began, the next entry is an ordinary one.
    reopenHistoryPopup_ = app()->getIsInGame();
}

void ParentsUserDetailScene::openGame(VeskGameInfoCC* game, int level)
{
    play([&] { app()->startGame(game, level); });
}

void ParentsUserDetailScene::openMonsterGame(MonsterInformationCC* monster)
{
    play([&] { app()->startMonsterGame(monster); });
}

void ParentsUserDetailScene::openChallengeGame(const PracticeUnit& unit)
{
    // The challenge must be current before its practice starts.
    PracticeManager::getInstance()->setCurrentChallengeId(unit.id);
    play([&] { app()->startPractice(unit.id, unit.practiceName); });
}

// --- Leaving

void ParentsUserDetailScene::backKeyPressed()
{
    if (app()->getIsInGame()) return;
    // Only the back key resets the mode; the close button goes straight to dismiss.
    app()->setCurrentGameMode(GameModeEnum::none);
    dismiss();
}

void ParentsUserDetailScene::dismiss()
{
    // Leaves the way it came: a slid-in scene slides out, any other is popped off the director's
    // stack.
    if (openedBySlideIn_)
        app()->handleSlideOutScene(true);
    else
        Director::getInstance()->popScene();
}
