#pragma once

#include <chrono>
#include <string>

namespace DaysAndWeeks
{

inline const std::string kFolder = "exp_DaysAndWeeks/";

enum class Kind { week = 1, months, calendar };

// Keys of their texts, and names of their clips.
inline const std::string kDayNames[] = {"Sunday", "Monday", "Tuesday", "Wednesday", "Thursday", "Friday", "Saturday"};
inline const std::string kMonthNames[] = {"JANUARY", "FEBRUARY", "MARCH",     "APRIL",   "MAY",      "JUNE",
                                          "JULY",    "AUGUST",   "SEPTEMBER", "OCTOBER", "NOVEMBER", "DECEMBER"};

// Months count from 1. 0 is Sunday.
inline int getWeekDay(int year, int month, int day)
{
    return int(std::chrono::weekday(std::chrono::year(year) / month / day).c_encoding());
}

inline int getDayCount(int year, int month)
{
    return int(unsigned((std::chrono::year(year) / month / std::chrono::last).day()));
}

inline std::string getSeason(int month)
{
    static const char* const seasons[] = {"winter", "spring", "summer", "fall"};
    return seasons[month % 12 / 3];
}

} // namespace DaysAndWeeks
