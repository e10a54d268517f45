// All that a child can play to its end: the eight courses of the daily plan, a unit a day, and all missions.
// In one go they take too long for every change; DEVELOPERS.md tells how to start them.

#include <malloc.h>

#include "app/app_controller.h"
#include "daily/daily_v2_manager.h"
#include "foundation/localization_manager.h"
#include "rewards/mission_collection_cc.h"
#include "rewards/mission_sheet.h"
#include "tests/wholeway/way.h"
#include "tools/play/solver.h"
#include "users/user_info_cc.h"
#include "users/user_manager_cc.h"

class LongWay : public Way
{
protected:
    void SetUp() override
    {
        mallopt(M_ARENA_MAX, 1); // each thread's arena would keep gaps that grow for hours
        Way::SetUp();
    }

    static DailyV2Manager* plan() { return DailyV2Manager::getInstance(); }

    void sleep() // until the next afternoon
    {
        constexpr int kDay = 24 * 3600;
        goBackTo("#go");
        driver->background();
        std::time_t date = std::time_t(engine::Clock::getInstance()->getMicroseconds() / 1000000) + kDay;
        char text[32];
        std::strftime(text, sizeof text, "%Y-%m-%d 15:00", std::gmtime(&date));
        driver->setDate(text);
        driver->foreground();
        driver->see("#go", 30);
        driver->wait(3);
        noteMemory(text);
    }
    void noteMemory(const char* date) // always at home, where the others have dropped what they had loaded
    {
        constexpr float kMegabyte = 1 << 20;
        driver->shot("home"); // drawing needs memory too
        malloc_trim(0);
        long pages = 0, resident = 0;
        std::ifstream("/proc/self/statm") >> pages >> resident;
        auto allocated = mallinfo2();
        float hours = driver->getSeconds() / 3600;
        megabytes = float(resident * sysconf(_SC_PAGESIZE)) / kMegabyte;
        if (hours < 1) megabytesAfterAnHour = megabytes;
        std::printf("%s  %5.1f h played  %4.0f MB, %.1f allocated\n", date, hours, megabytes,
                    float(allocated.uordblks + allocated.hblkhd) / kMegabyte);
        std::fflush(stdout);
    }

    void playCourse(int level)
    {
        for (const DailyV2Manager::Unit& unit : plan()->getUnitV(level)) {
            if (unit.index == 0 && level != 1) continue;
            sleep();
            touch("#go");
            touch("#daily");
            driver->see("#hand");
            driver->shot("map");
            playUnit(DailyV2Manager::getUnitLabel(unit));
        }
        bool isLast = level == DailyV2Manager::getMaxLevel();
        if (!isLast) driver->see(getAppText("[daily]level_up_title"));
        driver->wait(3);
        driver->shot("course" + std::to_string(level));
        if (isLast) return;
        touch("#ok");
        driver->see("#hand");
    }
    void playMissions()
    {
        for (const auto* mission : MissionCollectionCC::sharedCollection()->getMissions()) {
            sleep();
            touch("#go");
            touch("#mission");
            touch("#mission");
            driver->see(mission->getTitle());
            MissionSheet sheet;
            sheet.loadMissionInfoFromCSV(mission->missionId);
            for (int stage = 1; stage <= mission->stageCount; ++stage) {
                driver->see("#hand", 20);
                driver->wait(1);
                driver->tap("#stage" + std::to_string(stage));
                driver->getSolver().solveAll();
                touch("#done");
                const VeskGameLevelInfoCC& game = sheet.stages.at(size_t(stage) - 1);
                if (game.key.empty()) ++played[{"row-" + game.gameInfo->gameName, std::to_string(game.level)}];
            }
            driver->see("#key", 30);
            driver->see("#list");
            driver->shot("mission" + mission->missionId);
        }
    }

    void checkReport()
    {
        constexpr int kMostDrags = 40;
        openReport();
        driver->see("Level H · 100% done");
        driver->see("10 of 10 caught");
        touch("#gameDetail");
        Node* list = driver->see("#games");
        for (int drags = 0; drags < kMostDrags && list->getChildren().size() < played.size(); ++drags)
            driver->drag({1024, 300}, {1024, 1200}, 0.1f);
        Tally won;
        for (Node* row : list->getChildren()) {
            Texts cells = readTexts(row);
            won[{row->getName(), cells.at(1)}] = std::stoi(cells.at(3));
        }
        EXPECT_EQ(won, played);
    }
    void checkCollection()
    {
        goBackTo("#go");
        for (const char* tile : {"#go", "#monsters"}) touch(tile);
        for (int tab = 0; tab <= DailyV2Manager::getMaxLevel(); ++tab) {
            touch("#tab" + std::to_string(tab));
            driver->see(getAppText("[daily]Captured!"));
        }
        const auto& child = UserManagerCC::getInstance()->getCurrentUserInfo()->user;
        EXPECT_EQ(child.totalKeys(), int(MissionCollectionCC::sharedCollection()->getMissions().size()));
    }

    float megabytes = 0, megabytesAfterAnHour = 0; // resident
};

TEST_F(LongWay, DISABLED_AllCoursesAndMissions)
{
    EXPECT_TRUE(launch("tablet", {.language = "en", .child = 1}, [this] {
        for (int level = 1; level <= DailyV2Manager::getMaxLevel(); ++level) playCourse(level);
        playMissions();
        checkReport();
        checkCollection();
        sleep();
        EXPECT_LT(megabytes, 1.1f * megabytesAfterAnHour);
    }));
}

TEST_F(LongWay, DISABLED_AllMissions)
{
    EXPECT_TRUE(launch("tablet", {.language = "en", .child = 1}, [this] { playMissions(); }));
}

class OneCourse : public LongWay, public testing::WithParamInterface<int>
{
};

TEST_P(OneCourse, IsPlayedOnAPhone)
{
    EXPECT_TRUE(launch("phone", {.size = {2400, 1080}, .dpi = 420, .language = "en", .child = GetParam()},
                       [this] { playCourse(GetParam()); }));
}
INSTANTIATE_TEST_SUITE_P(All, OneCourse, testing::Range(1, DailyV2Manager::getMaxLevel() + 1));
