#include "menus/bars/title_bar2.h"

#include <algorithm>

#include "app/app_controller.h"
#include "audio/game_sound_manager.h"
#include "daily/daily_v2_manager.h"
#include "engine/scene/transition.h"
#include "foundation/language_manager.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_analytics.h"
#include "foundation/vesk_util.h"
#include "menus/bars/bar_parts.h"
#include "net/account_manager_cc.h"
#include "parents/lock_screen_timer.h"
#include "parents/my_info_scene2.h"
#include "rewards/monsters/collection.h"
#include "ui/buttons/picture_button.h"
#include "ui/buttons/vesk_control.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/rounded_rect.h"
#include "ui/text/line_label.h"
#include "users/user_manager_cc.h"

using Book = Monster::Collection;

static constexpr int kBarZ = 9000;
static constexpr float kHeight = 165, kCenterY = 84.5f, kTitleX = 215;
static constexpr float kStatusMargin = 46, kButtonMargin = 381, kCounterMargin = 435; // from the right edge

static std::string getCapitalsInEnglish(const std::string& key)
{
    std::string text = getAppText(key);
    if (LanguageManager::getInstance()->isEn())
        std::ranges::transform(text, text.begin(), [](unsigned char c) { return char(std::toupper(c)); });
    return text;
}

static void openCollection(int section, int backTarget)
{
    GameSoundManager::shared()->playGeneralSelectEffect();
    AppController::getInstance()->replaceScene([=] { return Book::createScene(section, backTarget); });
}

void TitleBar2::drawWithState(State state, std::function<void()> back)
{
    back_ = std::move(back);
    setName("titleBar");
    setAnchorPoint(anchor::topLeft);
    setPosition(0, Director::getInstance()->getWinSize().height);
    setLocalZOrder(kBarZ);
    if (state > MyInfo) return;
    setHeight(kHeight, kCenterY);

    switch (state) {
    case DailyLevelMap:
    case DailyUnitMap:
        drawStatusSlot();
        if (state == DailyLevelMap) drawTitle(getAppText("DAILY ADVENTURE"), 70, palette::ink);
        drawMonsterButton([state] {
            openCollection(DailyV2Manager::getInstance()->shownLevel,
                           state == DailyLevelMap ? Book::LevelMap : Book::UnitMap);
        });
        break;
    case MainMenu:
        setHeight(162, 81);
        drawChild();
        drawParentsButton();
        drawStatusSlot();
        break;
    case FreeChoice:
    case Mission:
        drawBarBackground();
        drawCountersAndTitle(state == Mission ? "MISSION" : "FREE CHOICE", palette::ink);
        break;
    case BrainPower:
        blockTouches();
        addBand(0, kHeight, {22, 85, 220});
        drawTitle(getAppText("BRAIN POWER"), 70, Color::white);
        drawRewardButton();
        drawThinkingCounter(0);
        drawThinkingGauge();
        break;
    case MissionChallenge:
        setHeight(160, 79);
        blockTouches();
        addBand(0, 160, {249, 199, 24});
        drawCountersAndTitle("MISSION_CHALLENGE_title", palette::ink, 840);
        break;
    case AIPractice:
        drawStatusSlot();
        drawTitle(getAppText("AI DAILY PRACTICE"), 70, palette::ink);
        rightButton = drawMonsterButton([] { openCollection(Book::kBadgeTab, Book::AIPractice); });
        counterX_ = rightButton->getBoundingBox().minX() - 70;
        drawAIPracticeCounter();
        break;
    case Collection:
        blockTouches();
        addBand(0, 3, bar::kBlueLine);
        addBand(3, kHeight, bar::kBlue);
        drawCountersAndTitle("COLLECTION", bar::kGold);
        break;
    case MyInfo:
        drawBarBackground();
        drawParentsButton();
        drawStatusSlot();
        drawTitle(UserManagerCC::getInstance()->getScreenName(), 80, palette::ink);
        break;
    }
    drawBackButton();
}

// --- The ground

void TitleBar2::setHeight(float height, float centerY)
{
    setContentSize({Director::getInstance()->getWinSize().width, height});
    barCenterY_ = centerY;
}

void TitleBar2::addBand(float from, float to, Color color)
{
    place(this, ColorLayer::create(color, {getContentSize().width, to - from}), {0, from}, anchor::bottomLeft);
}

void TitleBar2::blockTouches()
{
    auto* blocker = VeskControl::create();
    blocker->setContentSize(getContentSize());
    blocker->setSwallowTouches(true);
    place(this, blocker, {0, 0}, anchor::bottomLeft, -2);
}

void TitleBar2::drawBarBackground()
{
    addBand(0, 1, {108, 64, 45});
    addBand(1, 4, bar::kYellowLine);
    addBand(4, kHeight, bar::kYellow);
}

// --- On the left

void TitleBar2::drawBackButton()
{
    auto* button = bar::createBackButton([this] {
        GameSoundManager::shared()->playMenuBackEffect();
        VeskUtil::setTouchEnabledAll(getParent(), true);
        if (auto back = back_) back();
    });
    place(this, button, {0, barCenterY_}, anchor::left);
}

void TitleBar2::drawTitle(const std::string& text, float fontSize, Color color, float width)
{
    place(this, createLineLabel(text, fontSize, color, width), {kTitleX, barCenterY_}, anchor::left);
}

void TitleBar2::drawCountersAndTitle(const std::string& titleKey, Color color, float width)
{
    counterX_ = getContentSize().width - kCounterMargin;
    drawCounter(Keys);
    drawStatusSlot();
    drawTitle(getAppText(titleKey), 80, color, width);
}

void TitleBar2::drawChild()
{
    constexpr float kLeft = 206, kRightMargin = 716, kPillHeight = 111, kNameX = 375, kGap = 30;
    float right = getContentSize().width - kRightMargin;
    place(this, RoundedRect::create({right - kLeft, kPillHeight}, kPillHeight / 2, bar::kPill), {kLeft, barCenterY_},
          anchor::left);
    counterX_ = right - 55;
    drawCounter(Keys);

    auto* icon = bar::createUserIcon([this] { openMyInfo(); });
    place(this, icon, {kLeft, barCenterY_}, anchor::left);
    float room = counter_->getChildByName("keys")->getBoundingBox().minX() - kGap - kNameX;
    place(this, createLineLabel(UserManagerCC::getInstance()->getScreenName(), 58, palette::ink, std::min(470.f, room)),
          {kNameX, barCenterY_}, anchor::left);
}

void TitleBar2::openMyInfo()
{
    VeskUtil::setTouchEnabledAll(this, false);
    bar::fetchHistory(this, UserManagerCC::getInstance()->currentUserId, [this](bool succeeded) {
        if (!succeeded) return VeskUtil::setTouchEnabledAll(this, true);
        GameSoundManager::shared()->playGeneralSelectEffect();
        Director::getInstance()->replaceScene(transition::fade(0.5f, MyInfoScene2::createScene()));
        VeskAnalytics::trackEvent("vmReportMain");
    });
}

// --- On the right

void TitleBar2::drawParentsButton()
{
    bool atSchool = AccountManagerCC::getInstance()->isAtSchool();
    std::string title = getCapitalsInEnglish(atSchool ? "[teacher]menu_teacher_button" : "PARENTS");
    auto* button = bar::createParentsButton(title, [this] {
        VeskAnalytics::trackEvent("vmParent");
        GameSoundManager::shared()->playGeneralSelectEffect();
        bar::openParentsArea(this);
    });
    place(this, button, {getContentSize().width - kButtonMargin, barCenterY_}, anchor::right, 1);
}

void TitleBar2::drawStatusSlot()
{
    Node* status = nullptr;
    if (LockScreenTimer::getInstance()->isCounting())
        status = bar::createTimer([] { return LockScreenTimer::getInstance()->getPlayingTimerToString(); });
    else if (AccountManagerCC::getInstance()->isRemoteAccess())
        status = bar::createBadge(getAppText("school_remote_access"));
    else if (AccountManagerCC::getInstance()->isAtSchool())
        status = bar::createBadge(getCapitalsInEnglish("school_label"));
    if (status) place(this, status, {getContentSize().width - kStatusMargin, barCenterY_}, anchor::right);
}

static VeskLabelV2* addExtensionLabel(Node* button, Vec2 position, Color color, Color highlight)
{
    auto style = getLineStyle(42, color, 120);
    style.highlightColor = highlight;
    auto* label = place(button, createLabel("", style), position);
    label->setName("extension");
    return label;
}

VeskPushButton* TitleBar2::drawMonsterButton(std::function<void()> pressed)
{
    auto* button = createPictureButton("Menu/daily/button-monster-normal.png", "Menu/daily/button-monster-touched.png",
                                       std::move(pressed));
    button->setName("collection");
    extensionLabel = addExtensionLabel(button, {88, 50}, palette::ink, bar::kYellow);
    return place(this, button, {getContentSize().width - kButtonMargin, barCenterY_}, anchor::right);
}

void TitleBar2::drawRewardButton()
{
    constexpr float kGap = 64;
    rightButton =
        createPictureButton("Menu/thinking/topbar_reward_active.png", "Menu/thinking/topbar_reward_pressed.png",
                            [] { openCollection(Book::kTrophyTab, Book::BrainPower); });
    rightButton->setName("collection");
    place(this, rightButton, {getContentSize().width - kGap, barCenterY_}, anchor::right);
    extensionLabel = addExtensionLabel(rightButton, {90, getMiddle(rightButton).y + 3}, Color::white, bar::kGold);
    counterX_ = rightButton->getBoundingBox().minX() - kGap;
}
