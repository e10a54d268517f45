#include "ui/play_timer_cc.h"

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
    startTime = Clock::getInstance()->getSeconds();
}

double PlayTimerCC::pause()
{
    if (startTime) elapsedTime += Clock::getInstance()->getSeconds() - *startTime;
    startTime.reset();
    return elapsedTime;
}
