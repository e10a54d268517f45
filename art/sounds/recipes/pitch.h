#pragma once

#include <optional>
#include <string>

namespace art::sound
{

// Semitones from middle C: "C4" is 0, "F#4" 6, "Bb3" -2. None when it isn't a note.
std::optional<int> readPitch(const std::string& name);
double hertz(double semitones);

} // namespace art::sound
