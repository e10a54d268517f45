#pragma once

#include <functional>
#include <string>

// Opens an address in the program that the desktop has for it. `failed` comes once it turns out that there is none.
void openOutside(
    const std::string& address, std::function<void()> failed = [] {});

// mailto:... with everything escaped.
std::string makeMailAddress(const std::string& to, const std::string& subject, const std::string& body);
