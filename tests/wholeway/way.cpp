#include "tests/wholeway/way.h"

#include <sys/wait.h>
#include <unistd.h>

#include "app/app_controller.h"
#include "app/davadade_application.h"
#include "app/vesk_game_info_cc.h"
#include "daily/daily_v2_manager.h"
#include "foundation/localization_manager.h"
#include "tools/localserver/stand_in_server.h"
#include "tools/play/finger.h"
#include "tools/play/solver.h"
#include "users/user_info_cc.h"
#include "users/user_manager_cc.h"

// --- Launching

static std::string getTestName()
{
    const auto* test = testing::UnitTest::GetInstance()->current_test_info();
    std::string name = std::string(test->test_suite_name()) + "." + test->name();
    std::ranges::replace(name, '/', '-');
    return name;
}

bool Way::launch(const std::string& device, Driver::Options options, const std::function<void()>& way)
{
    std::fflush(nullptr);
    pid_t process = fork();
    if (process == 0) {
        options.home = folder / device;
        options.shots = "build/failed/" + getTestName(); // several may run at once
        std::filesystem::create_directory(options.home);
        run(options, way);
        std::exit(HasFailure());
    }
    int status = 0;
    return process > 0 && waitpid(process, &status, 0) == process && status == 0;
}

void Way::run(const Driver::Options& options, const std::function<void()>& way)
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
        ADD_FAILURE() << failure.what() << "\nIt looks like this: " << running.shot("failed");
    }
}

// --- Getting around

void Way::touch(const std::string& what)
{
    driver->see(what, 20);
    driver->wait(1);
    driver->tap(what);
    driver->wait(1);
}

bool Way::shows(const std::string& what)
{
    std::string reason;
    return StageView().find(what, reason);
}

Way::Texts Way::readTexts(Node* root)
{
    Texts texts;
    for (Label* label : Finger::findAll<Label>(root)) texts.push_back(label->getString());
    return texts;
}

void Way::goBackTo(const std::string& what)
{
    driver->wait(3);
    for (int keys = 0; keys < 5 && !shows(what); ++keys) {
        driver->pressBack();
        driver->wait(3);
    }
    driver->see(what);
}

void Way::openReport()
{
    goBackTo("#go");
    journey("parents_report").skipTo("tap #parents").playThrough("tap #report");
    driver->see("#count1");
    driver->wait(1);
}

// --- The daily plan

void Way::acceptPrizes() // until the hand shows the way on
{
    for (int seconds = 0; seconds < 30 && (shows("#ok") || !shows("#hand")); ++seconds)
        shows("#ok") ? touch("#ok") : driver->wait(1);
    driver->see("#hand");
}

void Way::winStop()
{
    const auto& child = UserManagerCC::getInstance()->getCurrentUserInfo()->user;
    int stars = child.totalStars();
    Node* hand = driver->see("#hand"); // points beside the stop's middle, which a vehicle may hide
    driver->tap(hand->getParent()->convertToWorldSpace(hand->getPosition()));
    driver->wait(2);
    driver->getSolver().solveAll();
    driver->see("#done", 20);
    auto* app = AppController::getInstance();
    if (!app->currentGameInfo->isMonsterGame) stars += app->getStarsCollected();
    touch("#done");
    EXPECT_EQ(child.totalStars(), stars);
}

void Way::playUnit(const std::string& label)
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
