// The one test of all games, and of the screens that no road leads to. A game needs no line here.
//
//     build/all_games_tests --gtest_filter='Counting.*'
//     HABITS=edge build/all_games_tests --gtest_filter='*.Level*'        all with such hands (tools/play/habits.h), ""
//     with none
//     SCREEN=1280x720@320 build/all_games_tests                          all on such a screen, of so many dots an inch

#include <gtest/gtest.h>
#include <unistd.h>

#include <numeric>
#include <random>

#include "app/app_controller.h"
#include "app/davadade_application.h"
#include "app/game_controller.h"
#include "engine/base/log.h"
#include "engine/drawing/image.h"
#include "engine/drawing/renderer.h"
#include "engine/services/files.h"
#include "foundation/analytics.h"
#include "host/alert_view.h"
#include "net/network_manager_cc.h"
#include "tools/localserver/stand_in_server.h"
#include "tools/play/driver.h"
#include "tools/play/entries.h"
#include "tools/play/player.h"
#include "tools/play/solver.h"

// In turn a tablet in Chinese and a left-handed child's phone in English, each with both pads; with a robot's finger,
// with the hands of a small child and with those of an impatient one.
static Driver::Options getOptions(size_t turn, float scale)
{
    Driver::Options options;
    options.seed = unsigned(testing::GTEST_FLAG(random_seed)) + 1;
    options.keypad = turn / 2 % 2 == 0;
    options.language = "zh-Hans";
    options.consented = true;
    static constexpr const char* kHands[] = {"", "edge,sloppy,palm,slip", "eager,swift,fiddle,hesitate"};
    const char* habits = std::getenv("HABITS");
    options.habits = habits ? habits : kHands[turn % std::size(kHands)];
    options.shots = Files::getInstance()->getFullPath("data/settings.tsv");
    options.shots = options.shots.substr(0, options.shots.rfind("bundle/")) + "failed";
    if (turn % 2 == 1) {
        options.size = {2400, 1080};
        options.dpi = 420;
        options.language = "en";
        options.leftHanded = true;
    }
    if (const char* screen = std::getenv("SCREEN"))
        std::sscanf(screen, "%fx%f@%d", &options.size.width, &options.size.height, &options.dpi);
    options.size = options.size * scale;
    options.dpi = int(float(options.dpi) * scale);
    return options;
}

static std::string describe(const Driver::Options& options)
{
    return "--seed " + std::to_string(options.seed) + (options.keypad ? " --keypad" : "") +
           (options.habits.empty() ? "" : " --habits " + options.habits) +
           (options.leftHanded ? " --left-handed --language en" : "") + " --size " +
           std::to_string(int(options.size.width)) + "x" + std::to_string(int(options.size.height)) + " --dpi " +
           std::to_string(options.dpi);
}

class Run : public testing::Test
{
public:
    Run(Driver::Options options, std::function<void(Driver&)> play)
        : options_(std::move(options)), play_(std::move(play))
    {
    }

    void TestBody() override
    {
        constexpr unsigned kEndless = 600; // real seconds: a loop that no frame ends
        alarm(kEndless);
        SCOPED_TRACE("as with play " + describe(options_));
        StandInServer server;
        server.serve();
        server.offer();
        NetworkManagerCC::getInstance()->setServerAddress(server.getAddress()); // it is older than this server
        Driver driver(std::make_unique<DavaDadeApplication>(), options_);
        try {
            driver.goHome();
            Analytics::declineDataCollecting(); // its lines would bury the failures
            forgetMissing();
            play_(driver);
        } catch (const Driver::Failure& failure) {
            const auto* test = testing::UnitTest::GetInstance()->current_test_info();
            ADD_FAILURE() << failure.what() << "\nIt looks like this: "
                          << driver.shot(std::string(test->test_suite_name()) + "." + test->name());
        }
        RecordProperty("touches", driver.getSolver().getTouches());
        RecordProperty("misses", driver.getSolver().getMisses());
        RecordProperty("seconds", int(driver.getSeconds()));
        eachMissing([](const auto& kind, const auto& name) { ADD_FAILURE() << "missing " << kind << ": " << name; });
    }

private:
    Driver::Options options_;
    std::function<void(Driver&)> play_;
};

// --- Mishaps

static void solveWithBackground(Driver& driver)
{
    Solver& solver = driver.getSolver();
    solver.onTouching = [&driver, pressed = false, dragged = false](bool isDragging) mutable {
        if (std::exchange(isDragging ? dragged : pressed, true)) return false;
        driver.background();
        driver.foreground();
        return true;
    };
    solver.solve();
    solver.onTouching = nullptr;
}

static void touchAtRandom(Driver& driver)
{
    constexpr int kTouches = 60;
    std::mt19937 random(randomEngine()());
    Size area = GameController::getInstance()->playAreaSize; // below the title bar and its way back
    auto upTo = [&](float most) { return std::uniform_real_distribution<float>(0, most)(random); };
    auto anywhere = [&] { return Vec2{upTo(area.width - 1), upTo(area.height - 1)}; };
    for (int i = 0; i < kTouches && AppController::getInstance()->getIsInGame() && !driver.getSolver().isOver(); ++i) {
        Vec2 from = anywhere(), to = anywhere();
        if (i % 2)
            driver.tap(from);
        else
            driver.drag(from, to, 0.1f);
        driver.wait(upTo(0.3f));
    }
    // A speaker that was touched may tell that there is no connection.
    driver.wait(1);
    while (!AlertView::getAlerts().empty()) {
        driver.tap(AlertView::getAlerts().back().texts.buttons[0]);
        driver.wait(1);
    }
}

static void meetMishaps(Driver& driver, const std::string& game, int level)
{
    Solver& solver = driver.getSolver();
    driver.startGame(game, level);
    solver.solveWrong();
    solver.finish();

    driver.startGame(game, level);
    solveWithBackground(driver);
    solver.finish();

    driver.startGame(game, level);
    solver.step();
    driver.pressBack();
    driver.wait(3);

    driver.startGame(game, level);
    solver.solveAll();

    driver.startGame(game, level);
    touchAtRandom(driver);
    if (AppController::getInstance()->getIsInGame()) solver.finish();
}

// --- Drawing. Only what has changed is drawn anew, and yet each picture is as if it had been drawn at once.

static Ref<Image> capture()
{
    return Director::getInstance()->getRenderer()->capture();
}

static void expectWholePicture(const char* moment)
{
    constexpr int kRounding = 2;
    while (!Director::getInstance()->drawIfChanged()) {
    } // waits for large pictures
    Ref<Image> seen = capture();
    Director::getInstance()->drawNow();
    Ref<Image> whole = capture();
    int size = whole->getWidth() * whole->getHeight() * 4, most = 0, place = 0;
    for (int i = 0; i < size; ++i) {
        int difference = std::abs(seen->getPixels()[i] - whole->getPixels()[i]);
        if (difference > most) place = i / 4;
        most = std::max(most, difference);
    }
    EXPECT_LE(most, kRounding) << moment << ", at " << place % whole->getWidth() << ", " << place / whole->getWidth()
                               << " from the top left";
}

static void watchDrawing(Driver& driver, const std::string& game, int level)
{
    constexpr int kMoments = 5;
    driver.startGame(game, level);
    Director::getInstance()->setDrawing(true);
    driver.wait(0.7f);
    expectWholePicture("at the start");
    driver.getSolver().step();
    for (int i = 0; i < kMoments; ++i) {
        driver.wait(0.4f);
        expectWholePicture("after a step");
    }
}

// --- The list

static void add(std::string suite, const std::string& name, size_t turn, const std::function<void(Driver&)>& play,
                float scale = 1)
{
    std::replace_if(
        suite.begin(), suite.end(), [](unsigned char c) { return !std::isalnum(c); }, '_');
    testing::RegisterTest(suite.c_str(), name.c_str(), nullptr, nullptr, __FILE__, __LINE__,
                          [=]() -> testing::Test* { return new Run(getOptions(turn, scale), play); });
}

static void addGame(const GameEntry& game)
{
    constexpr float kResult = 3;
    size_t turn = std::accumulate(game.name.begin(), game.name.end(), size_t(0));
    for (int level : game.levels)
        add(game.name, "Level" + std::to_string(level), turn++, [name = game.name, level](Driver& driver) {
            constexpr float kAtOnce = 1;
            driver.startGame(name, level);
            bool isTouchedToTheEnd = driver.getSolver().getPlayer().mayFidget();
            driver.getSolver().solveAll();
            EXPECT_EQ(driver.getSolver().getMisses(), 0) << "a miss that nobody made";
            if (isTouchedToTheEnd && AppController::getInstance()->getCurrentGameMode() != GameModeEnum::aiPractice) {
                EXPECT_LT(driver.getSolver().getSlowestAnswer(), kAtOnce)
                    << "who leaves before that loses the game: gamekit/right_answer.h";
            }
            driver.wait(kResult);
        });
    constexpr float kSmall = 0.25f; // drawing takes long
    if (game.meetsMishaps && !game.levels.empty())
        add(
            game.name, "Drawing", turn,
            [name = game.name, level = game.levels[game.levels.size() / 2]](Driver& driver) {
                watchDrawing(driver, name, level);
            },
            kSmall);
    if (game.meetsMishaps && !game.levels.empty())
        add(game.name, "Mishaps", turn,
            [name = game.name, level = game.levels[game.levels.size() / 2]](Driver& driver) {
                SCOPED_TRACE("level " + std::to_string(level));
                meetMishaps(driver, name, level);
            });
}

static void addScene(const SceneEntry& scene)
{
    for (size_t turn : {0, 1})
        add(scene.name, turn ? "OpensOnAPhone" : "OpensOnATablet", turn, [name = scene.name](Driver& driver) {
            driver.openScene(name);
            driver.wait(3);
        });
}

int main(int count, char** words)
{
    testing::InitGoogleTest(&count, words);
    {
        Driver driver(std::make_unique<DavaDadeApplication>(), {});
        for (const GameEntry& game : getGameEntries()) addGame(game);
        for (const SceneEntry& scene : getSceneEntries()) addScene(scene);
    }
    return RUN_ALL_TESTS();
}
