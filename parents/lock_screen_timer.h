#pragma once

#include <functional>
#include <string>

#include "engine/engine.h"

class LockScreenTimerResetPopup;
class LockScreenView;

// How long a child may play at one sitting. When the time is spent a break is due, which the
// home scene shows; after it, and on a new day, the whole allowance is back. All of this belongs
// to the device and outlasts the app.
class LockScreenTimer
{
public:
    enum class LockScreenOptionType { off, tenMinutes, fifteenMinutes, twentyMinutes, thirtyMinutes };
    enum class LockScreenStatus { playing, resting };

    static LockScreenTimer* getInstance();
    void start(); // as the app is launched: goes on from what is stored

    void setOptionType(LockScreenOptionType type); // the whole allowance, and no break any more
    void setPlayingTimerEnabled(bool enabled) { playingTimerEnabled_ = enabled; }

    bool isCounting() const { return option != LockScreenOptionType::off && status == LockScreenStatus::playing; }
    static bool checkBreakTime() { return getInstance()->status == LockScreenStatus::resting; }
    bool checkHaveToTimerResetPopup() const { return haveToResetPopup_ || debugResetPopup_; }

    static std::string getOptionText(LockScreenOptionType type); // "10"
    std::string getOptionToString() const { return getOptionText(option); }
    std::string getPlayingTimerToString() const; // "09:59"
    std::string getBreakTimeToString() const;

    // --- For the home scene. `closed`: by the view's OK.
    void showLockScreen(Node* host, std::function<void()> closed); // a due break begins with it
    void showTimerResetPopup(Node* host);
    void forget(const Node* host); // it leaves, and with it its views and unlockCallback
    void onResume();

    // --- For developers
    void debugLockScreenMode() { spendAllowance(); }
    void debugTimerResetPopupMode();

    std::function<void()> unlockCallback; // once, when the break that is shown ends
    LockScreenStatus status = LockScreenStatus::playing;
    LockScreenOptionType option = LockScreenOptionType::off;

private:
    LockScreenTimer();
    ~LockScreenTimer();

    void update();
    bool isBreakOver() const;
    bool beginNewDay();
    void spendAllowance();
    void unlock();
    void save() const;

    bool haveToLockScreen_ = false; // a break is due and hasn't begun
    bool haveToResetPopup_ = false, debugResetPopup_ = false;
    bool playingTimerEnabled_ = false;
    int tickCount_ = 0;
    int playingTimer_ = 0; // seconds left
    double breakTime_ = 0; // its end, in seconds since 1970
    int lastDate_ = 0;

    const Node* restHost_ = nullptr;
    Ref<LockScreenView> lockScreenView_;
    Ref<LockScreenTimerResetPopup> timerResetPopup_;
};
