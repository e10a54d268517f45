#pragma once

#include <string>

// Opens an address in the program that the desktop has for it. True unless that
// fails within `patience` seconds.
bool openOutside(const std::string& address, double patience);

// mailto:... with everything escaped.
std::string makeMailAddress(const std::string& to, const std::string& subject, const std::string& body);
