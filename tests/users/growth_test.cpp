// What a child's years of play cost the engine thread.

#include <ctime>

#include "foundation/vesk_device_data_cc.h"
#include "tests/users/children.h"

// Of this thread alone, however busy the machine is.
static double countMilliseconds(const std::function<void()>& work)
{
    auto now = [] {
        timespec time{};
        clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
        return double(time.tv_sec) * 1e3 + double(time.tv_nsec) / 1e6;
    };
    double start = now();
    work();
    return now() - start;
}

TEST_F(Children, AFinishedGameCostsTheSameAfterTenYears)
{
    constexpr int kTenYears = 36500;
    constexpr double kMost = 10; // milliseconds; it takes one or two
    signIn();
    child()->user.isSync = true, child()->user.accountId = "family";
    std::string id = child()->id;
    for (int games : {0, kTenYears}) {
        auto& history = child()->ext.gameHistory;
        while (int(history.size()) < games)
            history.push_back({VeskDeviceDataCC::getInstance()->installId, int(history.size()) + 1, "Counting", 1,
                               "2023-12-01 10:00:00", 8, 10, false});
        child()->save();
        double start = countMilliseconds([&] { restart(); }), game = 1e9, home = 1e9;
        for (int time = 0; time < 5; ++time) {
            game = std::min(game, countMilliseconds([&] { play("Counting", 1, 1), upload(); }));
            home = std::min(home, countMilliseconds([&] {
                                children->updateUsersInfo(json(R"([{"userId":")" + id + R"("}])"));
                                children->saveCurrentUserInfo(false);
                            }));
        }
        std::printf("%d games: %.2f ms for one more, %.2f to enter home, %.1f to start\n", games, game, home, start);
        EXPECT_LT(game, kMost);
        EXPECT_LT(home, kMost);
    }
    restart();
    EXPECT_EQ(child()->ext.gameHistory.size(), size_t(kTenYears + 5));
}
