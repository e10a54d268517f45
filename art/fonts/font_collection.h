#pragma once

#include <string>

namespace art
{

// One face of a font collection as a font of its own; a plain font stays as it is.
std::string singleFont(const std::string& font, size_t face);

} // namespace art
