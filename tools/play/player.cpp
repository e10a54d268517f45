#include "tools/play/player.h"

#include "app/game_controller.h"

std::vector<PlayerMaker>& getPlayerMakers()
{
    static std::vector<PlayerMaker> makers;
    return makers;
}

const VeskGameStateCC& Player::getState()
{
    return *GameController::getInstance()->responder->gameState;
}

bool Player::isReady() const
{
    return GameController::getInstance()->responder->problemReady;
}

bool Player::isWon() const
{
    const auto& problems = getState().problemStates;
    return !problems.empty() && std::all_of(problems.begin(), problems.end(), [](auto& one) { return one->solved; });
}

void Player::awaitVerdict()
{
    waitUntil(isJudged_, "its answer is judged");
}
