#pragma once

#include <filesystem>

#include "art/sounds/synth/signal.h"

namespace art::sound
{

// Small files: Opus in Ogg, whatever the name ends in.
void writeSound(const std::filesystem::path& file, const Clip& clip, int kilobits);
Clip readSound(const std::filesystem::path& file);

} // namespace art::sound
