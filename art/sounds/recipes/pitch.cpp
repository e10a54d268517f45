#include "art/sounds/recipes/pitch.h"

#include <cmath>

namespace art::sound
{

std::optional<int> readPitch(const std::string& name)
{
    const std::string letters = "C D EF G A B";
    if (name.size() < 2 || name[0] == ' ') return {};
    size_t step = letters.find(name[0]);
    bool sharp = name[1] == '#', flat = name[1] == 'b';
    std::string octave = name.substr(sharp || flat ? 2 : 1);
    if (step == std::string::npos || octave.size() != 1 || octave[0] < '0' || octave[0] > '9') return {};
    return static_cast<int>(step) + sharp - flat + 12 * (octave[0] - '4');
}

double hertz(double semitones)
{
    return 440 * std::pow(2, (semitones - 9) / 12);
}

} // namespace art::sound
