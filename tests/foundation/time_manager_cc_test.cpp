#include "foundation/time_manager_cc.h"

#include "foundation/vesk_time_converter.h"
#include "tests/foundation/device.h"

class TimeManagerCCTest : public Device
{
};

TEST_F(TimeManagerCCTest, GoesByTheServersClock)
{
    EXPECT_EQ(TimeManagerCC::getTimestamp(), kMorning);
    store->setDouble("_diff", 3600);
    EXPECT_EQ(TimeManagerCC::getDateTime(), "2024-01-01 11:00:00");
    setTimeZone("Asia/Seoul");
    EXPECT_EQ(TimeManagerCC::getLocalDateTime(), "2024-01-01 20:00:00");
}

TEST_F(TimeManagerCCTest, ADayOfAttendanceBeginsAtFour)
{
    setTimeZone("Asia/Seoul");
    constexpr int64_t kFourInSeoul = 1704049200; // of 2024-01-01
    setTime(kFourInSeoul - 1);
    EXPECT_EQ(TimeManagerCC::getAttendanceDate(), "2023-12-31");
    store->setDouble("_diff", 1);
    EXPECT_EQ(TimeManagerCC::getAttendanceDate(), "2024-01-01");
}

TEST_F(TimeManagerCCTest, TimersAreDueAfterTheirInterval)
{
    setTime(int64_t(1) << 31);                             // January 2038
    EXPECT_FALSE(TimeManagerCC::checkTimer("banner", 60)); // only starts it
    EXPECT_FALSE(TimeManagerCC::checkTimer("banner", 60));
    restart();
    wait(59);
    EXPECT_FALSE(TimeManagerCC::checkTimer("banner", 60));
    wait(1);
    EXPECT_FALSE(TimeManagerCC::checkTimer("other", 60));
    EXPECT_TRUE(TimeManagerCC::checkTimer("banner", 60));
    EXPECT_FALSE(TimeManagerCC::checkTimer("banner", 60));
}

TEST_F(TimeManagerCCTest, ConvertsDates)
{
    setTimeZone("Asia/Seoul");
    EXPECT_EQ(VeskTimeConverter::convert_time_to_yyyyMMddHHmmss(kMorning), "20240101190000");
    EXPECT_EQ(VeskTimeConverter::convert_time_to_mmddyyyy(kMorning), "01-01-2024");
    EXPECT_EQ(VeskTimeConverter::convert_GMT_timestamp_to_time("2024-01-01 10:00:00"), kMorning);
    EXPECT_EQ(VeskTimeConverter::convert_GMT_yyyyMMddHHmmss_to_time("20240101100000"), kMorning);
    EXPECT_EQ(VeskTimeConverter::convert_GMT_yyyyMMddHHmmss_to_time("soon"), 0);
    EXPECT_EQ(VeskTimeConverter::convert_utxtimestamp_to_time("1704103200999"), kMorning);
}
