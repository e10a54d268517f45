#pragma once

namespace engine
{

// How documents look that say nothing about it themselves.
extern const char* const kHtmlStyle;

} // namespace engine
