#pragma once

#include <string>
#include <string_view>

namespace engine
{

// Broken bytes become U+FFFD.
std::u32string toUtf32(std::string_view utf8);
std::u16string toUtf16(std::string_view utf8);
std::string toUtf8(std::u32string_view text);
std::string toUtf8(std::u16string_view text);
std::string toUtf8(char32_t character);

} // namespace engine
