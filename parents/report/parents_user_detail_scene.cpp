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
    openedBySlideIn = slidesIn;
    addChild(ColorLayer::create({224, 224, 224}), -2);
    return true;
}

void ParentsUserDetailScene::onEnter()
{
    VeskLayer::onEnter();
    if (std::exchange(reopenHistoryPopup, false)) {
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
    replies.forget();
}

void ParentsUserDetailScene::onStart()
{
    reportData = ChildReportData::read();
    removeChild(backgroundPanel);
    float scale = getPageScale(), margin = scale > 1 ? kPhoneMargin : kMargin;
    Size room(Vec2(getContentSize()) - Vec2(margin, margin) * 2);
    backgroundPanel = place(this, createStretched("menu_ui/parents_image_bg01.png", room / scale), getMiddle(this));
    backgroundPanel->setScale(scale);
    backgroundPanel->setLocalZOrder(-1);
    createButtons();
    createTitleView();
    createProblemProgressView();
    createMonsterProgressView();
}

void ParentsUserDetailScene::createButtons()
{
    auto add = [this](const std::string& name, const std::string& titleKey, float inset, Callback byIcon,
                      Callback byWord) {
        auto [width, height] = backgroundPanel->getContentSize();
        Node* icon =
            createImageButton(name, "menu_ui/parents_userinfo-depth02_button_" + name + ".png", std::move(byIcon));
        place(backgroundPanel, icon, {width - inset, height - kTitleDrop}, anchor::right);
        place(icon, createLink(getAppText(titleKey), {bold, 40, kSlate}, std::move(byWord)),
              {-10, getMiddle(icon).y + 5}, anchor::right);
    };
    auto closeByIcon = [this] {
        VeskAnalytics::trackEvent("vmReportClose");
        dismiss();
    };
    add("close", "[parents]close", 20, closeByIcon, [this] { dismiss(); });

    auto edit = [] { app()->handleSlideInScene(UserProfileScene2::createScene()); };
    if (!openedBySlideIn) add("edit", "[parents]edit", 520, edit, edit);
    setButtonsVisible(!historyPopup || !historyPopup->isOpen());
}

// They would look out from behind those of the history.
void ParentsUserDetailScene::setButtonsVisible(bool visible)
{
    for (const char* name : {"close", "edit"})
        if (Node* button = backgroundPanel->getChildByName(name)) button->setVisible(visible);
}

void ParentsUserDetailScene::createTitleView()
{
    constexpr Size kNameBox{450, 0};
    constexpr Pen kName{bold, 60, kHeadingBlue};
    constexpr float kGap = 30;
    Vec2 middle(100, backgroundPanel->getContentSize().height - kTitleDrop);
    Node* icon = place(backgroundPanel, Sprite::create("menu_ui/parents_userinfo-depth02_icon_01.png"), middle);

    Label* name = createLine(reportData.screenName, kName);
    if (name->getContentSize().width > kNameBox.width)
        name = createLine(shortenName(reportData.screenName), kName, kNameBox);
    place(backgroundPanel, name, {icon->getBoundingBox().maxX() + kGap, middle.y}, anchor::left);

    float x = name->getBoundingBox().maxX() + kGap;
    place(backgroundPanel, createLine(reportData.progressTitle, {regular, 30, kHeadingBlue}), {x, middle.y},
          anchor::bottomLeft);
    place(backgroundPanel,
          createGauge({480, 25}, "menu_ui/parents_userinfo-depth02_progressbar_bg.png",
                      "menu_ui/parents_userinfo-depth02_progressbar.png", reportData.levelPercent),
          {x, middle.y - 5}, anchor::topLeft);
}

void ParentsUserDetailScene::showHistory(HistoryPopupView2::Tab tab, bool animated)
{
    historyPopup = HistoryPopupView2::create(this);
    historyPopup->setTab(tab);
    setButtonsVisible(false);
    historyPopup->show(this, animated, [this] { setButtonsVisible(true); });
}

void ParentsUserDetailScene::renewHistoryPopup()
{
    if (!historyPopup || !historyPopup->isOpen()) return;
    historyPopup->dismiss(false);
    showHistory(historyPopup->getTab(), false);
}

// Only the server can count in the game that was just played.
void ParentsUserDetailScene::catchUp()
{
    auto answered = [this](bool succeeded, Json::Value&) {
        if (succeeded) renewHistoryPopup();
        onStart();
    };
    HistoryManager::getInstance()->fetchHistory(UserManagerCC::getInstance()->currentUserId, replies.guard(answered));
}

// --- Into play

void ParentsUserDetailScene::play(const std::function<void()>& start)
{
    app()->setCurrentGameMode(GameModeEnum::parents);
    start();
    reopenHistoryPopup = app()->getIsInGame();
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
    PracticeManager::getInstance()->setCurrentChallengeId(unit.id);
    play([&] { app()->startPractice(unit.id, unit.practiceName); });
}

// --- Leaving

void ParentsUserDetailScene::backKeyPressed()
{
    if (app()->getIsInGame()) return;
    app()->setCurrentGameMode(GameModeEnum::none);
    dismiss();
}

void ParentsUserDetailScene::dismiss()
{
    if (openedBySlideIn)
        app()->handleSlideOutScene(true);
    else
        Director::getInstance()->popScene();
}
