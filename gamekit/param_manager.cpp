#include "gamekit/param_manager.h"

#include "app/halvo_game_controller.h"
#include "audio/halvo_game_sound_manager.h"

namespace HalvoGameCommon
{

ParamManager* ParamManager::getInstance()
{
    static ParamManager manager;
    return &manager;
}

void ParamManager::setupDavaDade()
{
    productId = "davadade";
    setupDavaDadeOptions({});
}

void ParamManager::setupDavaDadeOptions(const DavaDadeOptions& child)
{
    options = child;
    HalvoGameController::getInstance()->setupHalvoFont();
    std::string voices = "voice/" + (child.language == "zh-Hans" ? "zh_Hans" : child.language);
    HalvoGameSoundManager::_numberFormat = voices + "/number/c_%03d.mp3";
    HalvoGameSoundManager::_voiceFormat = voices + "/%s";
}

} // namespace HalvoGameCommon
