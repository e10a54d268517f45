// One child's way by finger, from an empty folder into course B, and what its parents then read on two devices.

#include "daily/daily_v2_manager.h"
#include "foundation/localization_manager.h"
#include "tests/wholeway/way.h"
#include "tools/play/finger.h"
#include "tools/play/solver.h"
#include "users/user_info_cc.h"
#include "users/user_manager_cc.h"

using testing::Contains;

class WholeWay : public Way
{
protected:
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
    void loseGame()
    {
        goBackTo("#go");
        journey("parents_report")
            .skipTo("tap #go")
            .playThrough("tap #freeChoice")
            .playThrough("wait 3") // the games run in
            .skipTo("tap #CountingMC")
            .playThrough("tap #done");
    }

    // --- Without a connection, and on another device

    void openUnit(const std::string& label)
    {
        goBackTo("#go");
        for (const std::string& where : {std::string("#go"), std::string("#daily"), "#" + label}) touch(where);
        driver->see("#hand");
    }
    void winStopOffline()
    {
        journey("home_offline").skipTo("offline").playThrough("see #cleared");
        goBackTo("#go");
        driver->see("#saveFailed");
    }
    static auto countWonStops()
    {
        auto nodes = Finger::findAll<Node>(Director::getInstance()->getRunningScene());
        return std::ranges::count(nodes, "cleared", &Node::getName);
    }

    // --- What is shown of it

    void checkReport()
    {
        constexpr int kMissionGames = 3, kLostGames = 1;
        int games = kMissionGames + kLostGames;
        for (auto& [game, times] : played) games += times;
        openReport();
        EXPECT_THAT(readTexts(driver->see("#count1")), Contains(std::to_string(games)));
        EXPECT_THAT(readTexts(driver->see("#count2")), Contains(std::to_string(games)));
        driver->see("Level B · 10% done");
        driver->see("1 of 10 caught");

        touch("#gameDetail");
        enum { kLevel = 1, kTries, kWon, kLost };
        Tally listed, lost;
        int tries = 0;
        for (Node* row : driver->see("#games")->getChildren()) {
            Texts cells = readTexts(row);
            tries += listed[{row->getName(), cells.at(kLevel)}] = std::stoi(cells.at(kTries));
            if (cells.at(kLost) != "0") lost[{row->getName(), cells.at(kLevel)}] = std::stoi(cells.at(kLost));
        }
        EXPECT_EQ(tries, games);
        EXPECT_EQ(lost, (Tally{{{"row-CountingMC", "1"}, kLostGames}}));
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
};

TEST_F(WholeWay, FromAnEmptyFolderIntoCourseBAndOntoASecondDevice)
{
    auto noteAll = [this] { std::ofstream(folder / "seen") << lookAround(); };
    ASSERT_TRUE(launch("tablet", {}, [&] {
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
        loseGame();
        checkReport();
        noteAll();
    }));
    EXPECT_TRUE(launch("tablet", {.seed = 2, .date = "2026-03-02 15:00"}, [this] {
        driver->see("#go");
        expectTheSameAsBefore();
        openUnit("B2");
        winStopOffline();
    })) << "after a restart";
    EXPECT_TRUE(launch("tablet", {.seed = 3, .date = "2026-03-02 15:30"}, [&] {
        driver->see("#go");
        noteAll();
    })) << "with a connection again";
    EXPECT_TRUE(launch("second", {.seed = 4, .date = "2026-03-02 16:00"}, [this] {
        consentAndSignIn();
        driver->see("学习进度已保存");
        touch("进入");
        switchToEnglish();
        expectTheSameAsBefore();
        openUnit("B2");
        EXPECT_EQ(countWonStops(), 1);
        winStop();
        goBackTo("#go");
    })) << "on a second device";
    EXPECT_TRUE(launch("tablet", {.seed = 5, .date = "2026-03-02 17:00"}, [this] {
        openUnit("B2");
        EXPECT_EQ(countWonStops(), 2);
    })) << "back on the first";
}
