#pragma once

#include <string>

#include "audio/play_sound.h"
#include "engine/engine.h"

namespace MultipleChoiceWP
{

inline constexpr Color kInk{87, 57, 0, 255};

inline std::string getProblemPath(const std::string& name)
{
    return "MultipleChoice_WP/" + name;
}

inline std::string getImagePath(const std::string& name)
{
    return getProblemPath("image/" + name);
}

inline std::string getSoundPath(const std::string& name)
{
    return getProblemPath("sound/" + name);
}

inline Sprite* createPicture(const std::string& name)
{
    return Sprite::create(getImagePath(name));
}

namespace Sound
{
inline constexpr char kRight[] = "Sounds/CommonSounds/Quiz_Correct.mp3";
inline constexpr char kWrong[] = "Sounds/CommonSounds/Quiz_Incorrect.mp3";
inline constexpr char kSolved[] = "Sounds/CommonSounds/Matrix_RightAnswer.mp3";
inline constexpr char kTouch[] = "Sounds/CommonSounds/Train_Slotin.mp3";
inline constexpr char kShutter[] = "Sounds/CommonSounds/Train_Pickup.mp3";
} // namespace Sound

} // namespace MultipleChoiceWP
