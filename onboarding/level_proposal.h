#pragma once

struct YearAndMonth {
    int year = 0, month = 0;

    static YearAndMonth now(); // by the server's clock
};

// The course level that suits a child's age, 1 to 7; 0 when nobody has told the birthday.
int proposeLevelByAge(YearAndMonth birth, YearAndMonth today);
