#pragma once

#include <filesystem>
#include <vector>

namespace art::sound
{

// The code behind all kinds of sounds: when it changes, they are made anew.
std::vector<std::filesystem::path> sharedCode(const std::filesystem::path& project);

} // namespace art::sound
