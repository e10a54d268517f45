#pragma once

#include <string>

#include "audio/game_sound_manager.h"

namespace NumberGames
{

inline constexpr char kPickUpSound[] = "Sounds/CommonSounds/Matrix_ClickBlock.mp3";
inline constexpr char kRightSound[] = "Sounds/CommonSounds/Matrix_RightAnswer.mp3";
inline constexpr char kWrongSound[] = "Sounds/CommonSounds/Matrix_WrongMove.mp3";

inline void playSound(const std::string& file)
{
    GameSoundManager::shared()->playEffectSound(file);
}

} // namespace NumberGames
