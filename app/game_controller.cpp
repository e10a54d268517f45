#include "app/game_controller.h"

GameController* GameController::getInstance()
{
    static GameController controller;
    return &controller;
}
