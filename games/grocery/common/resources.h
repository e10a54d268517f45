#pragma once

#include <string>

#include "audio/play_sound.h"
#include "engine/engine.h"

namespace Grocery
{

inline const std::string kArtFolder = "exp_DezoRurozir/Arts/", kSoundFolder = "exp_DezoRurozir/Sounds/",
                         kStageFolder = "exp_DezoRurozir/stage/";

inline const std::string kPickUpSound = "Sounds/CommonSounds/Train_Slotin.mp3",
                         kSlideBackSound = "Sounds/CommonSounds/Matrix_WrongMoveSlideback2.mp3",
                         kCartSound = kSoundFolder + "shoppingcart.mp3";

// From back to front.
enum Depth { kShelfZ = 1, kCustomerZ, kCartBackZ, kGoodsZ, kBackRowZ, kMiddleRowZ, kFrontRowZ, kHeldZ, kCartFrontZ };

inline Sprite* createPicture(const std::string& name)
{
    return Sprite::create(kArtFolder + name);
}

} // namespace Grocery
