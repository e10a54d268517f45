#pragma once

#include <string>

namespace engine
{

std::string getScheme(const std::string& address);   // "https", "mailto", ...; "" for a file's name
bool isWebAddress(const std::string& address);       // http or https
bool isWithinMachine(const std::string& webAddress); // this one

// Where a page's link leads. The page is on the network or a file.
std::string resolveLink(const std::string& page, const std::string& link);

} // namespace engine
