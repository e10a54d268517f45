#pragma once

#include <string>

#include "audio/game_sound_manager.h"

inline void playSound(const std::string& file)
{
    GameSoundManager::shared()->playEffectSound(file);
}

// One of those that games share, by its name alone: "Quiz_Correct".
inline void playCommonSound(const std::string& name)
{
    playSound("Sounds/CommonSounds/" + name + ".mp3");
}
