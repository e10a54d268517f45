#pragma once

#include <filesystem>

#include "art/sounds/core/signal.h"

namespace art::sound
{

// Small files, Ogg with Opus in it whatever their name ends in. They keep their length and both ends, so that a
// loop goes round without a step.
void writeMusic(const std::filesystem::path& file, const Clip& clip);
void writeEffect(const std::filesystem::path& file, const Clip& clip);
void writeSpeech(const std::filesystem::path& file, const Clip& clip);

struct Recording {
    Clip clip;
    int rate = 0; // samples a second
};
Recording readSound(const std::filesystem::path& file);

} // namespace art::sound
