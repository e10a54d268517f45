#pragma once

#include "games/everyday/days_and_weeks/calendar.h"

namespace DaysAndWeeks
{

class DaysAndWeeksSoundManager
{
public:
    static DaysAndWeeksSoundManager* shared();

    void playEffect(const std::string& name);
    void speakName(Kind kind, int index); // of a day, a month or a date; it cuts the last one off

private:
    int spoken_ = -1;
};

} // namespace DaysAndWeeks
