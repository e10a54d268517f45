#include "app/halvo_game_controller.h"

#include "foundation/localization_manager.h"

HalvoGameController* HalvoGameController::getInstance()
{
    static HalvoGameController controller;
    return &controller;
}

std::string HalvoGameController::getStringForKey(const std::string& key) const
{
    return LocalizationManager::getInstance()->getStringForKey(key);
}

std::string HalvoGameController::getStringWithFormat(const std::string& key,
                                                     const std::vector<std::string>& arguments) const
{
    auto* texts = LocalizationManager::getInstance();
    if (arguments.size() == 1) return texts->getStringForKey(key, arguments[0]);
    if (arguments.size() == 2) return texts->getStringForKey(key, arguments[0], arguments[1]);
    return key;
}
