#pragma once

#include <filesystem>
#include <string>

namespace art
{

// The first installed font of those file names, "New.ttf|Old.ttf"; empty when there is none.
std::filesystem::path findFont(const std::string& fileNames);

} // namespace art
