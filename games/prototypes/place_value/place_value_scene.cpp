/*
 * Adds up the problems of the chosen level, then paces the round: a solve leads, after two pauses,
 * to the next problem or to the end.
 */
#include "games/prototypes/place_value/place_value_scene.h"

#include "app/app_game.h"
#include "games/prototypes/place_value/place_value_problem_bank.h"
#include "ui/run_after.h"

namespace PlaceValue
{

static const AppGame<PlaceValueScene, PlaceValue_ProblemBank> placeValue("PlaceValue");

bool PlaceValueScene::init()
{
    if (!initScreen("PlaceValueScene")) return false;
    setContentSize({2048, 1440});
    addChild(ColorLayer::create({9, 148, 191}));
    return true;
}

void PlaceValueScene::prepareNewGameWithLevel(const Json::Value& parameters)
{
    // Entries of other levels are here too. Two of this level, with 3 and 4 problems, add 7.
    for (const Json::Value& entry : parameters["answers"])
        if (entry["level"] == parameters["level"]) total_ += entry["num_of_problems"].asInt();
}

void PlaceValueScene::handleStart()
{
    // A negative total would become a huge size_t.
    if (beginWithProblems(size_t(std::max(total_, 0)))) responder()->onReady();
}

void PlaceValueScene::onSolved()
{
    runAfter(this, 0.3f, [this] {
        ++solved_;
        responder()->onSolve();
        runAfter(this, 1, [this] { goToNextOrFinish(); });
    });
}

void PlaceValueScene::goToNextOrFinish()
{
    if (solved_ < total_)
        responder()->onReady();
    else
        responder()->onGameComplete();
}

} // namespace PlaceValue
