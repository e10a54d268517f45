#pragma once

#include <string>

namespace art
{

// The font with lines that reach so many ems above and below the baseline.
std::string withLine(std::string font, double above, double below);

} // namespace art
