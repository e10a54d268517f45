#pragma once

#include <string>

#include "engine/html/page_time.h"

namespace engine
{

// How many tags lie within each other at most. Throws PageTime::Over.
int measureDepth(const std::string& html, PageTime& time);

} // namespace engine
