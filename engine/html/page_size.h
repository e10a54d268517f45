#pragma once

#include <string>

#include "engine/html/page_time.h"

namespace engine
{

// Throws PageTime::Over for what is too much to be set: tags too deep within each other, too many words and tags.
void checkPageSize(const std::string& html, PageTime& time);

} // namespace engine
