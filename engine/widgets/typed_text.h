#pragma once

#include <string>

namespace engine
{

// What text entry does to UTF-8 text.
std::string withoutLastCharacter(const std::string& text);
std::string maskPassword(const std::string& text); // a dot for each character
std::string toHalfWidth(const std::string& text);  // Japanese keyboards write "２０１８"
std::string keepDigits(const std::string& text);
std::string withoutGaps(std::string phoneNumber); // people write it as "+86 138-0013 8000"
std::string keepOneLine(const std::string& text);

} // namespace engine
