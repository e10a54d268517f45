#include "foundation/vesk_analytics.h"

#include "foundation/analytics.h"
#include "net/network_manager_cc.h"
#include "tests/engine/services/local_server.h"
#include "tests/foundation/device.h"
#include "tests/ui/app_server.h"

class VeskAnalyticsTest : public Device
{
protected:
    VeskAnalyticsTest()
    {
        NetworkManagerCC::getInstance()->setServerAddress(server.url(""));
        files->writeString("<plist><dict></dict></plist>", archive);
        Analytics::agreeToPolicy();
        start();
    }
    ~VeskAnalyticsTest() override
    {
        settle();
        NetworkManagerCC::getInstance()->setServerAddress(addressBefore_);
        VeskAnalytics::initialize("", "", "", {}, {});
    }

    void start()
    {
        VeskAnalytics::initialize(
            "com.example", "1.0 b", "installed", [this] { return account; }, [this] { return child; });
    }
    static void settle() { AppServer::settle(); }
    void track(int events)
    {
        for (int i = 0; i < events; ++i) VeskAnalytics::trackEvent("event", true);
    }
    // The lines of each upload since the last call, decoded.
    std::vector<std::string> takeUploads()
    {
        settle();
        return std::exchange(uploads_, {});
    }
    static int countLines(const std::string& upload) { return int(std::count(upload.begin(), upload.end(), '\n')); }

    std::string clockReply = std::to_string(kMorning + 10), uploadReply = R"({"result":true})";
    std::string account, child, archive = writable("VeskLogArchive");

private:
    std::string answer(const std::string& request)
    {
        std::string body = request.substr(request.find("\r\n\r\n") + 4);
        if (request.starts_with("POST /service/timestamp ")) return LocalServer::answer(clockReply);
        EXPECT_TRUE(request.starts_with("POST /service/logUpload "));
        EXPECT_TRUE(body.starts_with("bundleIdentifier=com.example&platform=android&version=1.0%20b&installId=installed"
                                     "&data="));
        std::string lines;
        for (size_t i = body.rfind('=') + 1; i < body.size(); ++i) {
            bool coded = body[i] == '%';
            lines += coded ? char(std::stoi(body.substr(i + 1, 2), nullptr, 16)) : body[i];
            if (coded) i += 2;
        }
        uploads_.push_back(lines);
        return LocalServer::answer(uploadReply);
    }

    std::vector<std::string> uploads_;
    LocalServer server{[this](const std::string& request) { return answer(request); }};
    std::string addressBefore_ = NetworkManagerCC::getInstance()->getServerAddress();
};

TEST_F(VeskAnalyticsTest, UploadsEventsByTheServersClock)
{
    VeskAnalytics::trackEvent("vmSplash");
    EXPECT_EQ(takeUploads(), std::vector<std::string>{"1704103210,1,vmSplash\n"});

    account = "a,1", child = "c";
    wait(5);
    VeskAnalytics::trackEvent("vm,Game", {{"b", Value(2)}, {"a", Value("1, \"2\"")}, {"c", Value("\"3\"")}});
    EXPECT_EQ(takeUploads(), std::vector<std::string>{"1704103215,1,\"vm,Game\",a,\"1, \"\"2\"\"\",b,2,c,\"3\","
                                                      "accountId,a,1,userId,c\n"});
}

TEST_F(VeskAnalyticsTest, EventsWaitUntilThePolicyIsAgreedTo)
{
    store->removeAll();
    clockReply = "nobody may ask";
    track(2);
    VeskAnalytics::trackEvent("first");
    EXPECT_TRUE(takeUploads().empty());

    clockReply = std::to_string(kMorning);
    Analytics::agreeToPolicy();
    VeskAnalytics::trackEvent("home");
    EXPECT_EQ(takeUploads(), std::vector<std::string>{"1704103200,1,event\n1704103200,1,event\n1704103200,1,first\n"
                                                      "1704103200,1,home\n"});
}

TEST_F(VeskAnalyticsTest, SendsAHundredLinesAtMost)
{
    track(101);
    EXPECT_TRUE(takeUploads().empty()); // held
    VeskAnalytics::trackEvent("event");
    std::vector<std::string> uploads = takeUploads();
    ASSERT_EQ(uploads.size(), 1u);
    EXPECT_EQ(countLines(uploads[0]), 100);
    VeskAnalytics::trackEvent("last");
    uploads = takeUploads();
    ASSERT_EQ(uploads.size(), 1u);
    EXPECT_EQ(countLines(uploads[0]), 3);
}

TEST_F(VeskAnalyticsTest, KeepsEventsUntilTheServerConfirmsThem)
{
    track(4);
    settle();
    uploadReply = "<html>maintenance</html>";
    VeskAnalytics::trackEvent("event");
    EXPECT_EQ(takeUploads().size(), 1u);

    start(); // a new run
    uploadReply = R"({"result":true})";
    VeskAnalytics::trackEvent("new");
    std::vector<std::string> uploads = takeUploads();
    ASSERT_EQ(uploads.size(), 1u);
    EXPECT_TRUE(uploads[0].starts_with("1704103210,0,event\n")); // there was no network for it
    EXPECT_TRUE(uploads[0].ends_with("1704103210,1,new\n"));
    EXPECT_EQ(countLines(uploads[0]), 6);

    start();
    VeskAnalytics::trackEvent("alone");
    EXPECT_EQ(takeUploads(), std::vector<std::string>{"1704103210,1,alone\n"});
}

TEST_F(VeskAnalyticsTest, AnErrorPageIsNoClock)
{
    for (const char* page : {"<html>not found</html>", "404 page not found"}) {
        clockReply = page;
        VeskAnalytics::trackEvent("early");
        EXPECT_TRUE(takeUploads().empty()) << page;
    }
    clockReply = std::to_string(kMorning);
    VeskAnalytics::trackEvent("late");
    EXPECT_EQ(takeUploads(), std::vector<std::string>{"1704103200,0,early\n1704103200,0,early\n1704103200,1,late\n"});
}

TEST_F(VeskAnalyticsTest, DropsEventsOfAClockThatIsMoreThanAYearOff)
{
    constexpr int64_t kYear = 365 * 24 * 3600;
    clockReply = std::to_string(kMorning + kYear + 1);
    VeskAnalytics::trackEvent("nobody knows when");
    EXPECT_TRUE(takeUploads().empty());
    start();
    clockReply = std::to_string(kMorning + kYear);
    VeskAnalytics::trackEvent("a year ago");
    EXPECT_EQ(takeUploads().size(), 1u);
}

TEST_F(VeskAnalyticsTest, ADamagedArchiveLosesOnlyWhatIsDamaged)
{
    clockReply = "";
    for (const char* name : {"one", "two", "three", "four"}) VeskAnalytics::trackEvent(name, true);
    settle();
    VeskAnalytics::trackEvent("five", true);
    settle();
    std::string text = files->getString(archive);
    size_t two = text.find(">two<");
    ASSERT_NE(two, std::string::npos);
    text.replace(two, 14, "<&>\x01</arr<<<");
    files->writeString(text.substr(0, text.find(">five<")), archive);

    start();
    clockReply = std::to_string(kMorning);
    VeskAnalytics::trackEvent("six");
    EXPECT_EQ(takeUploads(),
              std::vector<std::string>{"1704103200,0,one\n1704103200,0,three\n1704103200,0,four\n1704103200,1,six\n"});
}

TEST_F(VeskAnalyticsTest, ARefusalDropsWhatWaitsAndRecordsNothing)
{
    uploadReply = "{}";
    track(4);
    VeskAnalytics::trackEvent("event");
    takeUploads();
    ASSERT_NE(files->getString(archive).find("event"), std::string::npos);

    Analytics::declineDataCollecting();
    EXPECT_FALSE(files->exists(archive));
    VeskAnalytics::trackEvent("refused");
    EXPECT_TRUE(takeUploads().empty());

    Analytics::agreeDataCollecting();
    VeskAnalytics::trackEvent("agreed");
    auto uploads = takeUploads();
    ASSERT_EQ(uploads.size(), 1u);
    EXPECT_EQ(countLines(uploads[0]), 1);
}
