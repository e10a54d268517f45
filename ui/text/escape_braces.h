#pragma once

#include <string>

// For a VeskLabelV2 that shows what somebody has typed: its braces are letters, not marks.
inline std::string escapeBraces(const std::string& typed)
{
    std::string text;
    for (char letter : typed) text += letter == '{' ? "{{}" : std::string(1, letter);
    return text;
}
