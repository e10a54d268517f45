#pragma once

#include "audio/halvo_game_sound_manager.h"
#include "gamekit/halvo_game_scene.h"

namespace HalvoGameCommon
{

// A file of the running game's effect folder, once.
inline void playEffect(const std::string& name)
{
    HalvoGameSoundManager::getInstance()->playEffectSound(getEffectPath(name));
}

// Again and again, until the sound manager is told to stop this id.
inline int loopEffect(const std::string& name)
{
    return HalvoGameSoundManager::getInstance()->playEffectSound(getEffectPath(name), true);
}

} // namespace HalvoGameCommon
