#pragma once

#include <cstdint>
#include <string>

namespace art
{

// Font files hold their numbers with the highest byte first. Throws past the end.
uint32_t readNumber(const std::string& font, size_t at, int length = 4);
void writeNumber(std::string& font, size_t at, uint32_t value, int length = 4);

} // namespace art
