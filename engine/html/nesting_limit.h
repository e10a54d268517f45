#pragma once

#include <string>

namespace engine
{

// The page without the tags that lie too deep in it: the layout library follows each of them into its depth, and lays
// out a table within a table many times. What stands in them stays.
std::string limitNesting(const std::string& html);

} // namespace engine
