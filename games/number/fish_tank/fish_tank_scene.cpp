#include "games/number/fish_tank/fish_tank_scene.h"

#include <json/value.h>

#include "app/app_game.h"
#include "foundation/vesk_util.h"
#include "games/number/fish_tank/fish_tank_problem_bank.h"

namespace FishTank
{

static Level readLevel(const Json::Value& parameters)
{
    std::string type = VeskUtil::stringToLower(parameters["questionType"].asString());
    return {.layout = type.starts_with("minus")      ? Layout::minus
                      : type.starts_with("plus_1x2") ? Layout::split
                                                     : Layout::join,
            .hidesAPart = type == "plus_1x2_hide",
            .skipStep2 = parameters["skipStep2"].asBool(),
            .slotType = parameters["slotType"].asString(),
            .optionCount = parameters["optionCount"].asInt()};
}

bool FishTankScene::init()
{
    return initScreen("FishTankScene");
}

void FishTankScene::prepareNewGameWithLevel(const Json::Value& parameters)
{
    level_ = readLevel(parameters);
    for (const Json::Value& problem : parameters["problems"]) {
        if (problem["op"] != (level_.layout == Layout::minus ? "-" : "+")) continue; // the tanks couldn't be filled
        problems_.push_back({VeskUtil::stoi(problem["lhs"].asString()), VeskUtil::stoi(problem["rhs"].asString()),
                             problem["answer"].asInt(), randomInt(0, 1) == 0});
    }
    addChild(aquarium_ = Aquarium::create(getContentSize(), level_));
    aquarium_->onFilled = [this] { runAfter(this, Aquarium::kSlideSeconds, [this] { drawPhase2Problem(); }); };
}

void FishTankScene::handleStart()
{
    if (beginWithProblems(problems_.size())) runAfter(this, 1.3f, [this] { setProblem(); });
}

void FishTankScene::handleQuit()
{
    cleanup();
}

void FishTankScene::setProblem()
{
    aquarium_->setProblem(problems_[index_]);
    runAfter(this, 0.3f, [this] {
        responder()->onReady();
        aquarium_->open();
    });
}

void FishTankScene::drawPhase2Problem()
{
    addChild(board_ = EquationBoard::create(getContentSize(), Equation(level_, problems_[index_])));
    board_->onMiss = [] { responder()->onMiss(); };
    board_->onRead = [this] {
        responder()->onSolve();
        runAfter(this, 1.3f, [this] { checkLevelClear(); });
    };
}

void FishTankScene::checkLevelClear()
{
    if (++index_ == problems_.size()) return responder()->onGameComplete();
    std::exchange(board_, nullptr)
        ->runAction(act::sequence({act::fadeOut(Aquarium::kGoingSeconds), act::removeSelf()}));
    aquarium_->slideBack();
    runAfter(this, 0.5f, [this] { setProblem(); });
}

bool FishTankScene::showHint()
{
    return board_ && board_->showHint();
}

void FishTankScene::hideHint()
{
    if (board_) board_->hideHint();
}

static const AppGame<FishTankScene, FishTankProblemBank> fishTank("FishTank");

} // namespace FishTank
