#pragma once

#include <string>

#include "engine/engine.h"

namespace HalvoGameCommon
{

// Colours the first place where `part` stands in a label's text; call it once the text is set.
// False when it isn't there, or when the label is in the device's own font, which has no letters.
bool colorPart(Label* label, const std::string& part, Color color);

} // namespace HalvoGameCommon
