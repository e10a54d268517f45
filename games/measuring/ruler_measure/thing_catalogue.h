#pragma once

#include "games/measuring/common/measured_thing.h"

namespace HalvoGameCommon::RulerMeasure
{

// For an id of the sheet; crayons and paper clips come in any colour. What is unknown is a line.
ThingLook drawLook(const std::string& id);

} // namespace HalvoGameCommon::RulerMeasure
