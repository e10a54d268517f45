#pragma once

#include <string>

#include "audio/game_sound_manager.h"

inline void playSound(const std::string& file)
{
    GameSoundManager::shared()->playEffectSound(file);
}
