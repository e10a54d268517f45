/*
 * Checks what the analytics print to stderr before a choice about data collecting, after a refusal
 * and after consent. The fixture sends the same session, screen and event each time, so whole
 * texts can be compared.
 */
#include "foundation/analytics.h"

#include <gmock/gmock.h>

#include "tests/foundation/device.h"

class AnalyticsTest : public Device
{
protected:
    static std::string report()
    {
        testing::internal::CaptureStderr();
        Analytics::StartSession();
        Analytics::SetCurrentScreen("home", "TitleScene");
        Analytics::LogEvent("play", {{"level", "3"}}, false);
        return testing::internal::GetCapturedStderr();
    }
};

TEST_F(AnalyticsTest, ReportsUntilTheParentDeclines)
{
    using testing::HasSubstr;
    std::string text = report();
    EXPECT_THAT(text, HasSubstr(" * screen_name * home\n * screen_class * TitleScene\n"));
    EXPECT_THAT(text, HasSubstr(" * name * play\n * param (level) 3\n"));
    EXPECT_TRUE(Analytics::didDataCollectingSet());

    Analytics::declineDataCollecting();
    // Reloads without a flush, so the refusal counts only if it has already been written to disk.
    store->reload();
    EXPECT_EQ(report(), "=================== StartSession =====================\n");
    EXPECT_FALSE(Analytics::isDataCollecting());
    EXPECT_TRUE(Analytics::didDataCollectingSet());

    Analytics::agreeDataCollecting();
    EXPECT_EQ(report(), text);
}
