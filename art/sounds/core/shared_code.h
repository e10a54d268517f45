#pragma once

#include <filesystem>
#include <string>
#include <vector>

namespace art::sound
{

// The source files in these folders of art/sounds: when they change, what they helped to make is made anew.
std::vector<std::filesystem::path> codeIn(const std::filesystem::path& project,
                                          const std::vector<std::string>& folders);

} // namespace art::sound
