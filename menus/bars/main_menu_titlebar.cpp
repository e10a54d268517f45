#include "menus/bars/main_menu_titlebar.h"

#include <algorithm>
#include <map>
#include <utility>

#include "app/app_controller.h"
#include "audio/game_sound_manager.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_analytics.h"
#include "menus/bars/bar_parts.h"
#include "menus/star_count.h"
#include "net/account_manager_cc.h"
#include "net/school_manager_cc.h"
#include "parents/lock_screen_timer.h"
#include "parents/my_info_scene2.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/rounded_rect.h"
#include "ui/text/line_label.h"
#include "users/user_manager_cc.h"

static constexpr float kCenterDepth = 82, kWidestTitle = 700;

static std::string getTitle(MenuModeEnum mode)
{
    using enum MenuModeEnum;
    static const std::map<MenuModeEnum, const char*> kKeys = {
        {daily, "DAILY ADVENTURE"},
        {mission, "MISSION"},
        {freeChoice, "FREE CHOICE"},
        {monsterCollection, "MONSTER COLLECTION"},
        {practiceChallenge, "PRACTICE CHALLENGE"},
        {aiPractice, "AI DAILY PRACTICE"},
        {practiceChoice, "PRACTICE CHOICE"},
        {challenges, "[title]CHALLENGES"},
    };
    return kKeys.contains(mode) ? getAppText(kKeys.at(mode)) : UserManagerCC::getInstance()->getScreenName();
}

bool MainMenuTitlebar::init()
{
    if (!Layer::init()) return false;
    auto [width, top] = getContentSize();
    backButton_ = bar::createBackButton([this] { backPressed(); });
    place(this, backButton_, {0, top - 22}, anchor::topLeft);
    starCount_ = StarCount::create({width, 158}, {0, top});
    addChild(starCount_, 1);
    return true;
}

void MainMenuTitlebar::setMode(MenuModeEnum mode)
{
    if (mode != MenuModeEnum::myInfo) {
        starCount_->setStarNumber(0, mode == MenuModeEnum::practiceChallenge || mode == MenuModeEnum::practiceChoice);
        starCount_->refresh();
    }
    if (mode == MenuModeEnum::mainMenu)
        addChildsPill();
    else
        addTitle(getTitle(mode), mode == MenuModeEnum::monsterCollection);
    if (mode == MenuModeEnum::myInfo) addParentsButton(getContentSize().height - kCenterDepth, anchor::middle);
    if (AccountManagerCC::getInstance()->isRemoteAccess()) addBadge(mode);
    addTimer();

    // The counter makes way for what stands in the corner.
    constexpr float kCorner = 362;
    if (mode != MenuModeEnum::mainMenu && (getChildByName("playTimer") || getChildByName("schoolBadge")))
        starCount_->setPositionX(-kCorner);
}

void MainMenuTitlebar::addTitle(const std::string& text, bool onBlue)
{
    auto [width, top] = getContentSize();
    auto* ground = ColorLayer::create(onBlue ? bar::kBlue : bar::kYellow, {width, barHeight});
    place(this, ground, {0, top}, anchor::topLeft, -1);
    ground->addChild(ColorLayer::create(onBlue ? bar::kBlueLine : bar::kYellowLine, {width, 3}));
    place(this, createLineLabel(text, 80, onBlue ? bar::kGold : palette::ink, kWidestTitle),
          {backButton_->getContentSize().width + 17, top - kCenterDepth}, anchor::left);
}

void MainMenuTitlebar::addChildsPill()
{
    constexpr float kHeight = 111;
    float top = getContentSize().height, left = backButton_->getContentSize().width + 18;
    float right = addParentsButton(top - 37, anchor::top)->getBoundingBox().minX() - 24;
    Color color = AccountManagerCC::getInstance()->isRemoteAccess() ? Color(140, 216, 255) : bar::kPill;
    auto* pill = RoundedRect::create({right - left, kHeight}, kHeight / 2, color);
    float y = place(this, pill, {left, top - 29}, anchor::topLeft)->getBoundingBox().midY();

    auto* icon = place(this, bar::createUserIcon([this] { openMyInfo(); }), {left, top - 22}, anchor::topLeft);
    starCount_->minimize();
    starCount_->setAnchorPoint(anchor::right);
    starCount_->setPosition(right + 1, y);

    float x = icon->getBoundingBox().maxX();
    float room = std::min(right - starCount_->getContentSize().width - x, kWidestTitle);
    place(this, createLineLabel(getTitle(MenuModeEnum::mainMenu), 58, palette::ink, room), {x + 10, y}, anchor::left);
}

Node* MainMenuTitlebar::addParentsButton(float y, Vec2 point)
{
    bool isSchool = AccountManagerCC::getInstance()->isUsedInSchool();
    auto* button = bar::createParentsButton(getAppText(isSchool ? "[teacher]menu_teacher_button" : "PARENTS"), [this] {
        VeskAnalytics::trackEvent("vmParents");
        bar::openParentsArea(this);
    });
    return place(this, button, {getContentSize().width - 525, y}, point);
}

void MainMenuTitlebar::addBadge(MenuModeEnum mode)
{
    auto* badge = bar::createBadge(getAppText("school_remote_access"));
    if (mode == MenuModeEnum::monsterCollection)
        badge->setTexture("modeselection/image-remote-bg-b.png");
    else if (mode >= MenuModeEnum::daily && mode <= MenuModeEnum::myInfo)
        badge->setTexture("modeselection/image-remote-bg-y.png");
    place(this, badge, Vec2(getContentSize()) - Vec2(24, kCenterDepth), anchor::right);
}

void MainMenuTitlebar::addTimer()
{
    bool isSchoolTimer = AppController::getInstance()->needToShowSchoolTimer();
    if (!isSchoolTimer && !LockScreenTimer::getInstance()->isCounting()) return;
    Node* timer = bar::createTimer([isSchoolTimer] {
        return isSchoolTimer ? SchoolManagerCC::getInstance()->getCurrentSecond()
                             : LockScreenTimer::getInstance()->getPlayingTimerToString();
    });
    place(this, timer, Vec2(getContentSize()) - Vec2(44, 80), anchor::right);
}

void MainMenuTitlebar::backPressed()
{
    if (auto callback = backCallback_) callback();
}

void MainMenuTitlebar::openMyInfo()
{
    if (!std::exchange(myInfoEnabled_, false)) return;
    bar::fetchHistory(this, UserManagerCC::getInstance()->currentUserId, [this](bool succeeded) {
        myInfoEnabled_ = true;
        if (!succeeded) return;
        GameSoundManager::shared()->playGeneralSelectEffect();
        Director::getInstance()->pushScene(MyInfoScene2::createScene());
        VeskAnalytics::trackEvent("vmReportMain");
    });
}

void MainMenuTitlebar::refreshStarCount()
{
    starCount_->refresh();
}

Vec2 MainMenuTitlebar::getKeyIconPosition() const
{
    return starCount_->keyIcon->getPosition();
}

Vec2 MainMenuTitlebar::getTrophyIconPosition() const
{
    return starCount_->trophyIcon->getPosition();
}
