#pragma once

#include <filesystem>

#include "art/sounds/synth/signal.h"

namespace art::sound
{

// Small files, whatever their name ends in: Ogg with Opus in it.
void writeSound(const std::filesystem::path& file, const Clip& clip, int kilobits);

// Ogg with Vorbis in it, which keeps both ends exact, so that they meet when the sound goes round.
void writeLoop(const std::filesystem::path& file, const Clip& clip);

Clip readSound(const std::filesystem::path& file);

} // namespace art::sound
