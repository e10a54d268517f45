#pragma once

#include <filesystem>
#include <string>

namespace art
{

// The installed font of that file name; empty when there is none.
std::filesystem::path findFont(const std::string& fileName);

} // namespace art
