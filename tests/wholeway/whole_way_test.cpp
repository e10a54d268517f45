// One child's way by finger, from an empty folder into course B, and what its parents then read on two devices.

#include <sys/wait.h>
#include <unistd.h>

#include <filesystem>

#include "app/davadade_application.h"
#include "daily/daily_v2_manager.h"
#include "foundation/localization_manager.h"
#include "tests/wholeway/journey.h"
#include "tools/localserver/stand_in_server.h"
#include "tools/play/finger.h"
#include "tools/play/solver.h"
#include "users/user_info_cc.h"
#include "users/user_manager_cc.h"

using testing::Contains;
using Texts = std::vector<std::string>;

class WholeWay : public testing::Test
{
protected:
    void SetUp() override { std::filesystem::create_directories(folder / "tablet"); }
    void TearDown() override { std::filesystem::remove_all(folder); }

    // A process of its own, so that only the device's files and the server's outlast it.
    bool launch(const std::string& device, Driver::Options options, const std::function<void()>& way)
    {
        std::fflush(nullptr);
        pid_t process = fork();
        if (process == 0) {
            options.home = folder / device;
            options.shots = "build/failed";
            run(options, way);
            std::exit(HasFailure());
        }
        int status = 0;
        return process > 0 && waitpid(process, &status, 0) == process && status == 0;
    }
    void run(const Driver::Options& options, const std::function<void()>& way)
    {
        StandInServer server(folder / "server.db");
        server.serve();
        server.offer();
        Driver running(std::make_unique<DavaDadeApplication>(), options);
        driver = &running;
        try {
            way();
            running.background();
        } catch (const Driver::Failure& failure) {
            ADD_FAILURE() << failure.what() << "\nIt looks like this: " << running.shot("WholeWay");
        }
    }

    Journey journey(const std::string& name) { return {*driver, name}; }
    void touch(const std::string& what)
    {
        driver->see(what, 20);
        driver->wait(1);
        driver->tap(what);
        driver->wait(1);
    }
    static bool shows(const std::string& what)
    {
        std::string reason;
        return StageView().find(what, reason);
    }
    static Texts readTexts(Node* root)
    {
        Texts texts;
        for (Label* label : Finger::findAll<Label>(root)) texts.push_back(label->getString());
        return texts;
    }
    void goBackTo(const std::string& what)
    {
        driver->wait(3);
        for (int keys = 0; keys < 5 && !shows(what); ++keys) {
            driver->pressBack();
            driver->wait(3);
        }
        driver->see(what);
    }

    // --- The first start

    void consentAndSignIn() { journey("first_start").skipTo("see \"同意\"").playThrough("tap #ok"); }
    void makeProfile() { journey("first_start").skipTo("tap #ok").skipTo("wait 1").playUpTo("tap #confirm"); }
    void failPlacementTest()
    {
        touch("#levelFinder");
        for (int problem = 0; problem < 6; ++problem) {
            driver->wait(1.3f);
            driver->getSolver().solveWrong();
        }
        touch(getAppText("OK"));
        driver->see("已选择级别 A");
        touch("#confirm");
    }
    void switchToEnglish()
    {
        goBackTo("#go");
        journey("home").skipTo("tap #language").playThrough("see \"Parents\"");
    }

    // --- The daily plan

    void acceptPrizes() // until the hand shows the way on
    {
        for (int seconds = 0; seconds < 30 && (shows("#ok") || !shows("#hand")); ++seconds)
            shows("#ok") ? touch("#ok") : driver->wait(1);
        driver->see("#hand");
    }
    void winStop()
    {
        driver->tap("#stop");
        driver->wait(2);
        driver->getSolver().solveAll();
        touch("#done");
    }
    void playUnit(const std::string& label)
    {
        touch("#" + label);
        driver->see("#tally");
        auto* plan = DailyV2Manager::getInstance();
        for (const DailyV2Manager::Item& stop : plan->getItemV(plan->currentUnit.unitId)) {
            try {
                acceptPrizes();
                winStop();
            } catch (const Driver::Failure& failure) {
                throw Driver::Failure(label + " " + stop.gameName + ": " + failure.what());
            }
            if (!stop.gameName.empty()) ++played[{"row-" + stop.gameName, std::to_string(stop.level)}];
        }
        driver->see(getAppText("adventure_new_monster_title"));
        touch("#ok");
    }
    void playCourseA()
    {
        touch("#go");
        touch("#daily");
        for (int unit = 0; unit <= 10; ++unit) {
            driver->see("#hand");
            playUnit("A" + std::to_string(unit));
        }
        driver->see(getAppText("[daily]level_up_title"));
        touch("#ok");
        driver->see("#hand");
        playUnit("B1");
    }

    // --- The other ways to play

    void haveLevelSet(const std::string& letter) // by a parent: the practices aren't open to course B
    {
        goBackTo("#go");
        journey("parents_report").skipTo("tap #parents").playThrough("release");
        driver->wait(1);
        journey("parents_children").skipTo("tap #course").playUpTo("tap #level-c");
        for (int swipes = 0; swipes < 6 && !shows("#level-" + letter); ++swipes) {
            driver->drag({1024, 768}, {letter == "e" ? 624.f : 1424.f, 768}, 1);
            driver->wait(2);
        }
        touch("#level-" + letter);
        touch("OK");
        touch("#submit");
    }
    void playMission()
    {
        goBackTo("#go");
        journey("mission").skipTo("tap #go").playThrough("see \"The little woods\"");
    }
    void practise()
    {
        haveLevelSet("e");
        goBackTo("#go");
        journey("practice").skipTo("tap #go").playThrough("see #trophies3");
    }
    void practiseWithAI()
    {
        haveLevelSet("c");
        goBackTo("#go");
        journey("ai_practice").skipTo("tap #go").playThrough("see #9/15").playThrough("see #9/15");
    }
    void playBrainPower()
    {
        goBackTo("#go");
        journey("brain_power_result").skipTo("tap #go").playThrough("see \"2/12\"");
    }

    // --- What is shown of it

    void openReport()
    {
        goBackTo("#go");
        journey("parents_report").skipTo("tap #parents").playThrough("tap #report");
        driver->see("#count1");
        driver->wait(1);
    }
    void checkReport()
    {
        constexpr int kMissionGames = 3;
        int games = kMissionGames;
        for (auto& [game, times] : played) games += times;
        openReport();
        EXPECT_THAT(readTexts(driver->see("#count1")), Contains(std::to_string(games)));
        EXPECT_THAT(readTexts(driver->see("#count2")), Contains(std::to_string(games)));
        driver->see("Level B · 10% done");
        driver->see("1 of 10 caught");

        touch("#gameDetail");
        enum { kLevel = 1, kTries, kWon };
        Tally listed;
        int tries = 0;
        for (Node* row : driver->see("#games")->getChildren()) {
            Texts cells = readTexts(row);
            tries += listed[{row->getName(), cells.at(kLevel)}] = std::stoi(cells.at(kTries));
            EXPECT_EQ(cells.at(kWon), cells.at(kTries)) << row->getName();
        }
        EXPECT_EQ(tries, games);
        for (auto& [game, times] : played) EXPECT_GE(listed[game], times) << game.first << " " << game.second;
    }

    // The texts of the report and of the child's menus, a screen a line, and its stars and keys
    std::string lookAround()
    {
        std::string seen;
        auto noteScreen = [&] {
            driver->wait(3);
            Node* scene = Director::getInstance()->getRunningScene();
            Node* shuffled = Finger::findNamed(scene, "recommended");
            auto leftOut = shuffled ? Finger::findAll<Label>(shuffled) : std::vector<Label*>();
            for (Label* label : Finger::findAll<Label>(scene))
                if (std::ranges::count(leftOut, label) == 0) seen += label->getString() + " ";
            seen += "\n";
        };
        auto visit = [&](const Texts& road) {
            goBackTo("#go");
            touch("#go");
            for (const std::string& tile : road) {
                driver->wait(1);
                touch(tile);
            }
            noteScreen();
        };
        openReport();
        noteScreen();
        for (const char* page : {"#gameDetail", "#monstersTab"}) {
            touch(page);
            noteScreen();
        }
        for (const Texts& road : {Texts(), {"#daily"}, {"#brainPower"}, {"#monsters"}, {"#mission", "#mission"}})
            visit(road);

        haveLevelSet("e");
        visit({"#mission", "#challenge", "Measuring and data"});
        driver->see("#trophies3");
        haveLevelSet("c");
        visit({"#aiPractice"});
        driver->see("#9/15");
        haveLevelSet("b");
        const auto& child = UserManagerCC::getInstance()->getCurrentUserInfo()->user;
        return seen + std::to_string(child.totalStars()) + " stars, " + std::to_string(child.totalKeys()) + " keys";
    }
    void expectTheSameAsBefore()
    {
        std::ifstream before(folder / "seen");
        std::istringstream now(lookAround());
        for (std::string screen, earlier; std::getline(now, screen);) {
            std::getline(before, earlier);
            EXPECT_EQ(screen, earlier);
        }
    }

    using Tally = std::map<std::pair<std::string, std::string>, int>; // by a game's row in the report, and its level
    std::filesystem::path folder = testing::TempDir() + "davadade-way-" + std::to_string(getpid());
    Driver* driver = nullptr;
    Tally played; // in the daily plan
};

TEST_F(WholeWay, FromAnEmptyFolderIntoCourseBAndOntoASecondDevice)
{
    ASSERT_TRUE(launch("tablet", {}, [this] {
        consentAndSignIn();
        makeProfile();
        failPlacementTest();
        switchToEnglish();
        playCourseA();
        playMission();
        practise();
        practiseWithAI();
        haveLevelSet("b");
        playBrainPower();
        checkReport();
        std::ofstream(folder / "seen") << lookAround();
    }));
    EXPECT_TRUE(launch("tablet", {.seed = 2, .date = "2026-03-02 15:00"}, [this] {
        driver->see("#go");
        expectTheSameAsBefore();
    })) << "after a restart";
    EXPECT_TRUE(launch("second", {.seed = 3, .date = "2026-03-02 16:00"}, [this] {
        consentAndSignIn();
        driver->see("学习进度已保存");
        touch("进入");
        switchToEnglish();
        expectTheSameAsBefore();
    })) << "on a second device";
}
