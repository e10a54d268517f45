#pragma once

#include <string>
#include <vector>

// printf into a string; for patterns in the code.
[[gnu::format(printf, 1, 2)]] std::string formatText(const char* pattern, ...);

// For patterns from files: each "%s" and "%d" takes the next text, "%%" is a percent
// sign, and anything else stays as it is.
std::string fillText(const std::string& pattern, const std::vector<std::string>& texts);
