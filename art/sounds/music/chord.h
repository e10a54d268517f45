#pragma once

#include <string>

namespace art::sound
{

// A chord by its name: C, Am, G7, Fmaj7, Dm7, Gsus, C6, Bb.
class Chord
{
public:
    explicit Chord(const std::string& name); // throws when there is none of the name

    // Its notes counted as players do: 1 is the root, 3 and 5 stand above it, 8 is the root again, 10 the next third.
    // In semitones from middle C, the root in the given octave.
    int note(int degree, int octave) const;

    // The same note, moved to where it lies in the octave.
    int closeNote(int degree, int octave) const;

private:
    int root_ = 0, third_ = 4, fifth_ = 7, seventh_ = 12;
};

} // namespace art::sound
