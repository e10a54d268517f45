/*
 * Gives tests the whole app with two tiny games in its catalogue. The games and OpenResponder add
 * a word to the shared string told for the calls they get, so a test can compare the order of
 * calls as one text, such as " init prepare3 start". AppRun starts the app in a Driver, swaps the
 * small games into the catalogue and resets the catalogue at the end. OpenResponder is optional: a
 * test creates it when it also wants to see what the games report.
 */
#pragma once

#include "app/app_controller.h"
#include "app/davadade_application.h"
#include "app/game_manager_cc.h"
#include "app/vesk_game_scene.h"
#include "gamekit/halvo_game_info_manager.h"
#include "gamekit/halvo_game_scene.h"
#include "rewards/davadade_game_responder.h"
#include "tools/play/driver.h"

#include <gtest/gtest.h>
#include <json/value.h>

// What the small games hear, one after the other.
inline std::string told;
// Empties told as it returns it, so the next call gives only what has happened since.
inline std::string takeTold()
{
    return std::exchange(told, "");
}

// One of the app's own: two problems, which a test solves.
class ApplesScene : public VeskGameScene
{
public:
    bool init() override
    {
        told += " init";
        // Goes straight to Layer, so VeskGameScene::init doesn't run for the apples.
        return Layer::init();
    }
    void prepareNewGameWithLevel(const Json::Value& parameters) override
    {
        // The parameters are a bare number here, as ApplesBank makes them: level 3 is told as "
        // prepare3".
        told += " prepare" + std::to_string(parameters.asInt());
    }
    void handleStart() override
    {
        told += " start";
        responder()->onBeginWithTotalProblems(2);
    }
    void onEnter() override
    {
        VeskGameScene::onEnter();
        // Written after the base class has done its work, so words that this work causes come
        // before " enter".
        told += " enter";
    }
    void onEnterTransitionDidFinish() override
    {
        VeskGameScene::onEnterTransitionDidFinish();
        told += " seen";
        // The apples are ready only once the transition is over, so " seen" stands before the
        // responder's " ready".
        responder()->onReady();
    }
    void onExit() override
    {
        VeskGameScene::onExit();
        told += " exit";
    }
    void handlePause() override { told += " pause"; }
    void handleResume() override { told += " resume"; }
    void handleQuit() override { told += " quit"; }
    void handleAnswerEntered(std::string& answer) override { told += " answer" + answer; }
    bool showHint() override
    {
        told += " hint";
        return true;
    }

    // Set while the scene is constructed, so it keeps the size of that moment even if the
    // controller's changes later.
    const Size room = GameController::getInstance()->playAreaSize; // as it was built
};

struct ApplesBank : ProblemBank {
    // The level itself serves as the parameters and turns into a Json::Value on return.
    Json::Value generateParameters(int level) override { return level; }
    Json::Value generateParametersWithFileName(const std::string& file) override
    {
        // The file's name is told here, and the 0 then shows as " prepare0" if it reaches the
        // scene.
        told += " " + file;
        return 0;
    }
};

// A kit game, likewise.
class PearsScene : public HalvoGameCommon::HalvoGameScene
{
public:
    bool init() override
    {
        // Tells the level before the base class's init, so it must be set on the scene by then.
        told += " init" + std::to_string(getLevel());
        return HalvoGameScene::init();
    }
    void prepareStart() override
    {
        told += " prepare";
        // The pears give their total while they prepare, the apples only when they start.
        setTotalProblems(2);
    }
    void handleStart() override
    {
        told += " start";
        controlReady();
    }
    void handlePause() override { told += " pause"; }
    void handleResume() override { told += " resume"; }
    void handleQuit() override { told += " quit"; }
};

// Tells what the games say as well, for as long as it lives.
class OpenResponder : public DavaDadeGameResponder
{
public:
    // silent_ holds this object until the swap, which makes it the controller's responder and
    // leaves the former one in silent_ for the destructor. If two of these overlap, the later one
    // has to go first, or the wrong responder is put back.
    OpenResponder() { std::swap(GameController::getInstance()->responder, silent_); }
    ~OpenResponder() override { GameController::getInstance()->responder = silent_; }

    void onStartNewGame() override
    {
        // The word comes before the base class's work, so whatever that sets off is told after it.
        // The other overrides keep the same order.
        told += " new";
        DavaDadeGameResponder::onStartNewGame();
    }
    void onBeginWithTotalProblems(int count) override
    {
        told += " total" + std::to_string(count);
        DavaDadeGameResponder::onBeginWithTotalProblems(count);
    }
    void onReady() override
    {
        told += " ready";
        DavaDadeGameResponder::onReady();
    }
    void onMiss() override
    {
        told += " miss";
        DavaDadeGameResponder::onMiss();
    }
    int onSolve() override
    {
        told += " solve";
        return DavaDadeGameResponder::onSolve();
    }
    void onGameComplete() override
    {
        told += " complete";
        DavaDadeGameResponder::onGameComplete();
    }

private:
    GameControllerResponder* silent_ = this;
};

// The whole app with the two games in the catalogue: "FishTank" is the apples, "Counting" and
// "Sudoku" are the pears. Each has twelve levels.
class AppRun : public testing::Test
{
protected:
    explicit AppRun(Driver::Options options = {})
    {
        // A test may choose another language, but consent is given in any case.
        if (options.language.empty()) options.language = "en";
        options.consented = true;
        driver = std::make_unique<Driver>(std::make_unique<DavaDadeApplication>(), options);
        // The reset comes before the entries are looked up, so the pointers and the changes below
        // belong to the catalogue that the test will use.
        games->reset();
        apples = games->getGameInfo("FishTank");
        pears = games->getGameInfo("Counting");
        sudoku = games->getGameInfo("Sudoku");
        apples->sceneFactory = [] { return make<ApplesScene>(); };
        apples->problemBankFactory = [] { return new ApplesBank; };
        // Both kit entries share one variant, whose game info leads to PearsScene.
        pears->variantInfo = sudoku->variantInfo = &variant_;
        for (auto* info : {apples, pears, sudoku}) info->totalLevels = 12;
        // Drops what was told during the start, so a test begins with an empty text.
        told.clear();
    }
    ~AppRun() override
    {
        // The driver goes first, while the small games are still in the catalogue. The reset must
        // happen in this body, because the entries point to variant_, which dies with the fixture
        // right after it.
        driver = nullptr;
        app->init();
        games->reset();
    }

    static GameControllerResponder* responder() { return GameController::getInstance()->responder; }
    // The name of the scene that stands when all transitions are over
    std::string settle()
    {
        driver->wait(2);
        return director->getRunningScene()->getName();
    }
    static Scene* createScene(const std::string& name)
    {
        auto* scene = Scene::create();
        scene->setName(name);
        return scene;
    }

    std::unique_ptr<Driver> driver;
    Director* director = Director::getInstance();
    AppController* app = AppController::getInstance();
    GameManagerCC* games = GameManagerCC::shared();
    VeskGameInfoCC *apples, *pears, *sudoku;

private:
    HalvoGameCommon::GameInfo<PearsScene> pearsInfo_{"Pears"};
    // Holds the address of pearsInfo_, so the two must live equally long; as members of the
    // fixture they do.
    HalvoGameCommon::HalvoGameVariantInfo variant_{"pears", "davadade", "Pears", "", "", "", &pearsInfo_};
};
