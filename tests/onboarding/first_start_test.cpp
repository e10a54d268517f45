#include <filesystem>
#include <unistd.h>

#include "tests/onboarding/parent.h"

using FirstStart = Parent;

TEST_F(FirstStart, AfterARestartGoLeadsStraightToTheMenu)
{
    Driver::Options device;
    device.language = "en";
    device.home = testing::TempDir() + "davadade-first-" + std::to_string(getpid()) + "/";
    auto go = [this] {
        driver->wait(5);
        tap("#go");
    };
    awaitReplies();
    launch(device);
    go();
    fill("#phone", kNumber);
    tap("#ask");
    readAlert();
    fill("#code", "123456");
    for (const char* way : {"#ok", "#agree"}) tap(way);
    go(); // hands the child to the account, and goes on
    fill("#name", "Mia");
    fill("#year", "2021");
    fill("#month", "1");
    for (const char* way : {"#next", "#confirm"}) tap(way);
    driver->see("#daily");

    awaitReplies();
    launch(device);
    driver->see("Mia");
    go();
    driver->see("#daily");
    EXPECT_EQ(child()->user.dailyInfo.dailyLevel, 3);
    std::filesystem::remove_all(device.home);
}
