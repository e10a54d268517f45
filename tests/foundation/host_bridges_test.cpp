/*
 * Checks the calls that reach out to the device, which are native alerts and mails, and the status
 * of the request for a review. The tests read what the test host has noted, or answer in its
 * place, and move the clock for the waiting time between reviews.
 */
#include <utility>

#include "engine/services/files.h"
#include "foundation/earlier/review.h"
#include "foundation/mail_sender.h"
#include "foundation/native_alert.h"
#include "tests/foundation/device.h"

class HostBridgesTest : public Device
{
};

// Notes alerts, and answers them when the test says so.
class AlertingHost : public TestHost
{
public:
    std::vector<std::function<void(const std::string&, int)>> alerts;
    std::string message;

    std::string showNativeAlert(const std::string&, const std::string& text, const std::string&, const std::string&,
                                const std::string&, std::function<void(const std::string&, int)> dismissed) override
    {
        message = text;
        alerts.push_back(std::move(dismissed));
        return std::to_string(alerts.size());
    }
};

TEST_F(HostBridgesTest, EachAlertAnswersItsOwnCaller)
{
    auto own = std::make_unique<AlertingHost>();
    // The raw pointer is taken first because setInstance() takes over the ownership. The local
    // name hides the fixture's host, which points to the host that is replaced here, so use this
    // one below.
    AlertingHost* host = own.get();
    Host::setInstance(std::move(own));

    using Answer = std::pair<int, NativeAlert::ButtonType>;
    std::vector<Answer> answers;
    auto note = [&](int tag, NativeAlert::ButtonType button) { answers.emplace_back(tag, button); };
    NativeAlert::showWithCallback("Title", "Message", "Cancel", "OK", "Later", 7, note);
    NativeAlert::showWithCallback("Title", "Message", "Cancel", "OK", "Later", 8, note);
    NativeAlert::show("Title", "Sorry {(CA05)}", "OK");
    EXPECT_EQ(host->message, "Sorry (CA05)") << "a dialog has no second look for marked words";
    // Answered in reverse order, so an answer sent to the wrong caller would show. The third alert
    // has no callback and adds nothing; button 1 gives returnButton and 2 gives otherButton.
    host->alerts[2]("3", 0);
    host->alerts[1]("2", 1);
    host->alerts[0]("1", 2);
    EXPECT_EQ(answers, (std::vector<Answer>{{8, NativeAlert::ButtonType::returnButton},
                                            {7, NativeAlert::ButtonType::otherButton}}));
}

TEST_F(HostBridgesTest, WritesToTheSupport)
{
    pack("data/settings.tsv", "# name\tvalue\nsupport_email\thelp@example.com\n");
    store->setString("supportKey", "ABC");
    MailSender::sendContactEmail();
    ASSERT_EQ(host->mails.size(), 1u);
    EXPECT_EQ(host->mails[0].to, "help@example.com");
    EXPECT_EQ(host->mails[0].subject, "[contact]title");
    EXPECT_TRUE(host->mails[0].body.starts_with("app version: 1.0.0\nOS Version: 1\ndevice: Test device ()\nSupport"));

    host->mailProgram = false;
    bool hasFailed = false;
    MailSender::sendEmail("a@b.com", "Subject", "Body", [&] { hasFailed = true; });
    EXPECT_TRUE(hasFailed);
}

TEST_F(HostBridgesTest, AsksForAReviewAgainAfterNinetyDays)
{
    constexpr double kNinetyDays = 90 * 24 * 3600;
    // One more than a signed 32-bit number holds, so a time kept in one would break the
    // comparison.
    setTime(int64_t(1) << 31); // January 2038
    Review::setReviewStatus(1);
    Review::setReviewStatus(2);
    wait(kNinetyDays - 1);
    // One second short of 7776000, status 1 cannot replace 2; after the full 90 days it can.
    Review::setReviewStatus(1);
    EXPECT_EQ(Review::getReviewStatus(), 2);
    wait(1);
    Review::setReviewStatus(1);
    EXPECT_EQ(Review::getReviewStatus(), 1);
    Review::setReviewStatus(3);
    // A status of 0 does not undo the 3.
    Review::setReviewStatus(0);
    EXPECT_EQ(Review::getReviewStatus(), 3);
}
