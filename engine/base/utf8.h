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

// Where the letter begins that goes on at a byte of the text: accents, vowel signs and what is joined
// to one emoji belong to the letter before them. What cuts a text cuts it there.
size_t findLetterStart(std::string_view utf8, size_t byte);

} // namespace engine
