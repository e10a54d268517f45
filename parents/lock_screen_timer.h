#pragma once

// How long a child may play. So far: as long as it likes.
class LockScreenTimer
{
public:
    static LockScreenTimer* getInstance();
    bool checkBreakTime() const { return false; }
    bool checkHaveToTimerResetPopup() const { return false; }

    // For developers
    void debugLockScreenMode() {}
    void debugTimerResetPopupMode() {}

private:
    LockScreenTimer() = default;
};
