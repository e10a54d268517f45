#pragma once

#include <string>

enum class ShellCommand { gameName = 1, titleBarHeight = 2 };

// What kit games ask about the app around them. The fallback is for all that isn't known.
class HalvoShellInfoManager
{
public:
    static std::string getValue(ShellCommand command, const std::string& fallback);
    static int getValue(ShellCommand command, int fallback);
};
