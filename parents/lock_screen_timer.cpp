#include "parents/lock_screen_timer.h"

#include <algorithm>
#include <cmath>
#include <ctime>
#include <utility>

#include "app/app_controller.h"
#include "engine/services/key_value_store.h"
#include "foundation/format_text.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_util.h"
#include "parents/lock_screen_timer_reset_popup.h"
#include "parents/lock_screen_view.h"

static constexpr int kBreakSeconds = 90, kTicksASecond = 10;

static double now()
{
    return std::floor(VeskUtil::getCurrentTimeOfDouble());
}

// Only then is a new day worth a notice.
static bool isJustAfterMidnight()
{
    auto time = std::time_t(now());
    std::tm local{};
    localtime_r(&time, &local);
    return local.tm_hour == 0 && local.tm_min < 30;
}

static int getMinutes(LockScreenTimer::LockScreenOptionType option)
{
    constexpr int kMinutes[] = {0, 10, 15, 20, 30};
    return size_t(option) < std::size(kMinutes) ? kMinutes[size_t(option)] : 0;
}

static std::string toClock(double secondsLeft)
{
    int seconds = int(std::max(0., secondsLeft));
    return formatText("%02d:%02d", seconds / 60, seconds % 60);
}

// Games are played to their end, and parents aren't interrupted.
static void goHomeIfSafe()
{
    auto* app = AppController::getInstance();
    const Scene* scene = Director::getInstance()->getRunningScene();
    if (!scene || app->getIsInGame()) return;
    for (const char* name :
         {"ParentsScene4", "UserProfileScene", "UserProfileScene2", "LevelSelectScene", "ParentsUserDetailScene"})
        if (scene->getName() == name) return;
    app->handleBackToTitle();
}

LockScreenTimer* LockScreenTimer::getInstance()
{
    static auto* timer = new LockScreenTimer;
    return timer;
}

LockScreenTimer::LockScreenTimer()
{
    start();
}

LockScreenTimer::~LockScreenTimer() = default;

// --- What is stored

void LockScreenTimer::start()
{
    auto* store = KeyValueStore::getInstance();
    lastDate_ = store->getInt("LOCKSCREEN_LAST_DATE", VeskUtil::getCurrentDateInt());
    status = LockScreenStatus(store->getInt("LOCKSCREEN_STATUS", 0));
    option = LockScreenOptionType(store->getInt("LOCKSCREEN_OPTION", 0));
    if (getMinutes(option) == 0) option = LockScreenOptionType::off; // a damaged one would bring break after break
    playingTimer_ = store->getInt("LOCKSCREEN_PLAYING_TIMER", 0);
    breakTime_ = store->getDouble("LOCKSCREEN_BREAK_TIME");
    haveToLockScreen_ = store->getBool("LOCKSCREEN_HAVETO_LOCKSCREEN");
    haveToResetPopup_ = store->getBool("LOCKSCREEN_HAVETO_RESETPOPUP") && isJustAfterMidnight();
    playingTimerEnabled_ = debugResetPopup_ = false;
    tickCount_ = 0;
    forget(restHost_);
    beginNewDay();
    save();
    Director::getInstance()->getScheduler()->schedule([this](float) { update(); }, this, "update", 1.f / kTicksASecond);
}

void LockScreenTimer::save() const
{
    auto* store = KeyValueStore::getInstance();
    store->setInt("LOCKSCREEN_LAST_DATE", lastDate_);
    store->setInt("LOCKSCREEN_STATUS", int(status));
    store->setInt("LOCKSCREEN_OPTION", int(option));
    store->setInt("LOCKSCREEN_PLAYING_TIMER", playingTimer_);
    store->setDouble("LOCKSCREEN_BREAK_TIME", breakTime_);
    store->setBool("LOCKSCREEN_HAVETO_LOCKSCREEN", haveToLockScreen_);
    store->setBool("LOCKSCREEN_HAVETO_RESETPOPUP", haveToResetPopup_);
    store->flush();
}

void LockScreenTimer::setOptionType(LockScreenOptionType type)
{
    option = type;
    status = LockScreenStatus::playing;
    playingTimer_ = getMinutes(type) * 60;
    haveToLockScreen_ = haveToResetPopup_ = false;
    tickCount_ = 0;
    save();
}

// --- Time goes by

void LockScreenTimer::update()
{
    if (beginNewDay()) goHomeIfSafe();
    if (haveToResetPopup_ && !isJustAfterMidnight()) {
        haveToResetPopup_ = false;
        save();
    }
    if (haveToLockScreen_) return;
    if (status == LockScreenStatus::resting) {
        if (isBreakOver()) unlock();
        return;
    }
    if (!isCounting() || !playingTimerEnabled_ || ++tickCount_ < kTicksASecond) return;
    tickCount_ = 0;
    if (--playingTimer_ > 0) return save();
    spendAllowance();
    goHomeIfSafe();
}

// A clock that was set back makes no break longer.
bool LockScreenTimer::isBreakOver() const
{
    return breakTime_ <= now() || breakTime_ > now() + kBreakSeconds;
}

// True when that has made the notice due.
bool LockScreenTimer::beginNewDay()
{
    int today = VeskUtil::getCurrentDateInt();
    if (today == lastDate_) return false;
    lastDate_ = today;
    if (option != LockScreenOptionType::off) {
        unlock();
        haveToResetPopup_ = isJustAfterMidnight();
    }
    save();
    return haveToResetPopup_;
}

void LockScreenTimer::spendAllowance()
{
    playingTimer_ = 0;
    status = LockScreenStatus::resting;
    haveToLockScreen_ = true;
    haveToResetPopup_ = false;
    save();
}

void LockScreenTimer::unlock()
{
    if (Ref<LockScreenView> view = std::exchange(lockScreenView_, nullptr)) view->dismiss(true);
    breakTime_ = 0;
    setOptionType(option);
    if (auto callback = std::exchange(unlockCallback, nullptr)) callback();
}

void LockScreenTimer::debugTimerResetPopupMode()
{
    debugResetPopup_ = true;
    breakTime_ = 0;
    setOptionType(option);
}

// --- Texts

std::string LockScreenTimer::getOptionText(LockScreenOptionType type)
{
    if (type == LockScreenOptionType::off) return getAppText("[timer]setting_off");
    return getMinutes(type) ? std::to_string(getMinutes(type)) : "";
}

std::string LockScreenTimer::getPlayingTimerToString() const
{
    return toClock(playingTimer_);
}

std::string LockScreenTimer::getBreakTimeToString() const
{
    return toClock(breakTime_ - now());
}

// --- Views

void LockScreenTimer::showLockScreen(Node* host, std::function<void()> closed)
{
    if (std::exchange(haveToLockScreen_, false)) {
        breakTime_ = now() + kBreakSeconds;
        save();
    }
    if (lockScreenView_) lockScreenView_->removeFromParent();
    restHost_ = host;
    lockScreenView_ = LockScreenView::create(host);
    lockScreenView_->closeCallback = [this, closed = std::move(closed)] {
        lockScreenView_ = nullptr;
        if (closed) closed();
    };
    lockScreenView_->show(nullptr, true);
}

void LockScreenTimer::showTimerResetPopup(Node* host)
{
    haveToResetPopup_ = debugResetPopup_ = false;
    save();
    if (timerResetPopup_) timerResetPopup_->removeFromParent();
    timerResetPopup_ = LockScreenTimerResetPopup::create(host);
    timerResetPopup_->closeCallback = [this] { timerResetPopup_ = nullptr; };
    timerResetPopup_->show(nullptr, true);
}

void LockScreenTimer::forget(const Node* host)
{
    if (timerResetPopup_ && timerResetPopup_->getParent() == host) timerResetPopup_ = nullptr;
    if (host != restHost_) return;
    restHost_ = nullptr;
    lockScreenView_ = nullptr;
    unlockCallback = nullptr;
}

void LockScreenTimer::onResume()
{
    if (lockScreenView_ && isBreakOver()) lockScreenView_->stopTimer();
}
