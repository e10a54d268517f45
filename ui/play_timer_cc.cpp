#include "ui/play_timer_cc.h"

PlayTimerCC* PlayTimerCC::create()
{
    return make<PlayTimerCC>();
}

void PlayTimerCC::start()
{
    elapsedTime_ = 0;
    resume();
}

void PlayTimerCC::resume()
{
    startTime_ = Clock::getInstance()->getSeconds();
}

double PlayTimerCC::pause()
{
    if (startTime_) elapsedTime_ += Clock::getInstance()->getSeconds() - *startTime_;
    startTime_.reset();
    return elapsedTime_;
}
