#pragma once

#include <string>
#include <string_view>

namespace engine
{

// Lower-case hexadecimal digits.
std::string md5(std::string_view bytes);
std::string sha256(std::string_view bytes);

} // namespace engine
