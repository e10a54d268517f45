#pragma once

#include <string>
#include <vector>

namespace HalvoGameCommon
{

// The clips that say a text in the child's language without a network: its words and its numbers, one after another.
// None when the bundle lacks one of them.
std::vector<std::string> getTextClips(const std::string& text);

} // namespace HalvoGameCommon
