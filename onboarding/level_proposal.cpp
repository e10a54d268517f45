#include "onboarding/level_proposal.h"

#include "foundation/time_manager_cc.h"
#include "foundation/vesk_time_converter.h"
#include "foundation/vesk_util.h"

YearAndMonth YearAndMonth::now()
{
    std::string date = VeskTimeConverter::convert_time_to_mmddyyyy(int64_t(TimeManagerCC::getTimestamp()));
    std::vector<std::string> parts = VeskUtil::splitWithTrim(date, '-');
    return {VeskUtil::stoi(parts.at(2)), VeskUtil::stoi(parts.at(0))};
}

int proposeLevelByAge(YearAndMonth birth, YearAndMonth today)
{
    constexpr int kYearOfNewRecords = 2000;
    constexpr std::array kMonthsOfNextLevel{43, 55, 67, 79, 85, 91};
    if (birth.year <= kYearOfNewRecords) return 0;
    int months = (today.year - birth.year) * 12 + today.month - birth.month;
    return 1 + int(std::ranges::count_if(kMonthsOfNextLevel, [months](int least) { return months >= least; }));
}
