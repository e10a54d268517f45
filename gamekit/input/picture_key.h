#pragma once

#include <string>

#include "engine/engine.h"

class RoundedButton;

namespace HalvoGameCommon
{

// A key for a NumberKeypad that shows one picture, and another while it is held.
RoundedButton* createPictureKey(Size size, const std::string& normal, const std::string& pressed);

} // namespace HalvoGameCommon
