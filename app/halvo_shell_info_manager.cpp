/*
 * Answers from AppController's present state; the type of the fallback picks the overload, and
 * gameName gets the fallback while no game is current.
 */
#include "app/halvo_shell_info_manager.h"

#include "app/app_controller.h"
#include "app/vesk_game_info_cc.h"

std::string HalvoShellInfoManager::getValue(ShellCommand command, const std::string& fallback)
{
    const VeskGameInfoCC* game = AppController::getInstance()->currentGameInfo;
    return command == ShellCommand::gameName && game ? game->gameName : fallback;
}

int HalvoShellInfoManager::getValue(ShellCommand command, int fallback)
{
    return command == ShellCommand::titleBarHeight ? int(AppController::getInstance()->titleBarHeight) : fallback;
}
