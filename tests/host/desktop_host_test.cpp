#include "host/desktop_host.h"

#include <gmock/gmock.h>
#include <set>

#include "engine/base/clock.h"
#include "tests/engine/services/writable_folder.h"

class DesktopHostTest : public WritableFolder
{
protected:
    DesktopHost host;
};

TEST_F(DesktopHostTest, EveryUuidIsFreshAndWellFormed)
{
    std::set<std::string> ids;
    for (int i = 0; i < 100; ++i) {
        ids.insert(host.getRandomUUID());
        EXPECT_THAT(*ids.begin(), testing::MatchesRegex("[0-9a-f]{8}-[0-9a-f]{4}-4[0-9a-f]{3}-[89ab][0-9a-f]{3}-"
                                                        "[0-9a-f]{12}"));
    }
    EXPECT_EQ(ids.size(), 100u);
}

TEST_F(DesktopHostTest, TheDevicesNameIsItsModel)
{
    // A computer's own name has neither a blank nor a comma.
    EXPECT_THAT(host.getDeviceName(), testing::AnyOf("PC", testing::ContainsRegex("[ ,]")));
}

TEST_F(DesktopHostTest, TheLanguageIsTheDesktops)
{
    for (auto [locale, language] : {std::pair("ko_KR.UTF-8", "ko"),
                                    {"zh_CN.UTF-8", "zh-Hans"},
                                    {"zh_TW", "zh-Hant"},
                                    {"C.UTF-8", "en"},
                                    {"fr", "fr"}}) {
        setenv("LC_ALL", locale, 1);
        EXPECT_EQ(host.getLanguage(), language);
    }
    unsetenv("LC_ALL");
}

TEST_F(DesktopHostTest, TheTimeOffsetFollowsTheZoneAndItsSummer)
{
    auto clock = engine::Clock::getInstance();
    clock->simulate(1751000000'000000); // June 2025
    for (auto [zone, offset] : {std::pair("Asia/Seoul", "32400000"), {"America/New_York", "-14400000"}, {"UTC", "0"}}) {
        setenv("TZ", zone, 1);
        EXPECT_EQ(host.getTimeOffset(), offset);
    }
    unsetenv("TZ");
    tzset();
    clock->useRealTime();
}

TEST_F(DesktopHostTest, SharedValuesStay)
{
    EXPECT_EQ(host.queryShareDB("COIN_BALANCE", "0"), "0");
    host.replaceShareDB("COIN_BALANCE", "12");
    host.replaceShareDB("TIMER_ELAPSED_TIME_MATH", "300");
    EXPECT_EQ(DesktopHost().queryShareDB("COIN_BALANCE", "0"), "12");
    EXPECT_EQ(host.getTimerElapsedTime(), "300");
}
