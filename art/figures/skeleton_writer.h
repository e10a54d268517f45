#pragma once

#include <string>

#include "art/figures/figure.h"
#include "art/figures/sheet.h"

namespace art
{

// The skeleton's file in the engine's format (engine/animation/FORMATS.md). Its pictures go onto the sheet.
std::string writeSkeleton(const Figure& figure, Sheet& sheet);

} // namespace art
