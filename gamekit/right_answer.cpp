#include "gamekit/right_answer.h"

#include "app/halvo_game_controller.h"

void HalvoGameCommon::keepRightAnswer()
{
    HalvoGameController::getInstance()->handleRightAnswer();
}
