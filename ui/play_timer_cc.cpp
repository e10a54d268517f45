#include "ui/play_timer_cc.h"

#include "foundation/vesk_util.h"

PlayTimerCC* PlayTimerCC::create()
{
    return make<PlayTimerCC>();
}

void PlayTimerCC::start()
{
    elapsedTime = 0;
    resume();
}

void PlayTimerCC::resume()
{
    startTime = VeskUtil::getCurrentTimeOfDouble();
}

double PlayTimerCC::pause()
{
    if (startTime) elapsedTime += VeskUtil::getCurrentTimeOfDouble() - *startTime;
    startTime.reset();
    return elapsedTime;
}
