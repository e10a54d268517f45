#pragma once

#include <vector>

#include "engine/engine.h"
#include "games/everyday/days_and_weeks/calendar.h"

namespace DaysAndWeeks
{

struct CardPlan {
    int index = 0;  // the day from 0, the month from 0, or the date; 0 outside the month
    int column = 0; // the weekday
    Vec2 slot, start;
    Rect slice;     // of the board's picture, from its top left
    float wait = 0; // until it flies out

    bool startsInPlace() const { return start == slot; }
};

// The cards are slices of one picture, which is seen whole at the end.
struct BoardPlan {
    Kind kind = Kind::week;
    int month = 0; // of the calendar, from 1
    std::string picture, song;
    Vec2 picturePlace;
    std::vector<CardPlan> cards;
};

// Level 1 is the week, 2 the year, 3 to 14 a month of this year. Any other has no cards. A week begins with that day.
BoardPlan planBoard(int level, int thisYear, int thisMonth, int firstWeekday = 0);

} // namespace DaysAndWeeks
