#include "parents/lock_screen_timer.h"

LockScreenTimer* LockScreenTimer::getInstance()
{
    static LockScreenTimer timer;
    return &timer;
}
