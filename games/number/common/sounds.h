#pragma once

#include "audio/play_sound.h"

namespace NumberGames
{

inline constexpr char kPickUpSound[] = "Sounds/CommonSounds/Matrix_ClickBlock.mp3";
inline constexpr char kRightSound[] = "Sounds/CommonSounds/Matrix_RightAnswer.mp3";
inline constexpr char kWrongSound[] = "Sounds/CommonSounds/Matrix_WrongMove.mp3";

} // namespace NumberGames
