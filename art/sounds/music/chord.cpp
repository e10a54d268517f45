/*
 * Splits a chord's name into root and kind, and counts its notes in semitones from middle C.
 */
#include "art/sounds/music/chord.h"

#include <map>
#include <stdexcept>

#include "art/sounds/recipes/pitch.h"

namespace art::sound
{

Chord::Chord(const std::string& name)
{
    struct Kind {
        int third, seventh;
    };
    // Where a kind has no seventh, 12 puts the root an octave higher in its place.
    static const std::map<std::string, Kind> kinds = {
        {"", {4, 12}},   {"m", {3, 12}}, {"7", {4, 10}},   {"maj7", {4, 11}},
        {"m7", {3, 10}}, {"6", {4, 9}},  {"sus", {5, 12}}, {"sus2", {2, 12}},
    };
    // "Bbmaj7" splits into "Bb" and "maj7", "Am" into "A" and "m".
    size_t letters = name.size() > 1 && (name[1] == '#' || name[1] == 'b') ? 2 : 1;
    auto root = readPitch(name.substr(0, letters) + "4");
    auto kind = kinds.find(name.size() > letters ? name.substr(letters) : "");
    if (!root || kind == kinds.end()) throw std::invalid_argument("\"" + name + "\" is not a chord");
    root_ = *root;
    third_ = kind->second.third;
    seventh_ = kind->second.seventh;
}

int Chord::note(int degree, int octave) const
{
    int above = 0;
    switch ((degree - 1) % 7) {
    case 0:
        break;
    case 2:
        above = third_;
        break;
    case 4:
        above = fifth_;
        break;
    case 6:
        above = seventh_;
        break;
    default:
        throw std::invalid_argument("a chord has the notes 1, 3, 5, 7, 8, 10 and so on, but no " +
                                    std::to_string(degree));
    }
    // Seven degrees make an octave. For Am, degree 10 in octave 3 is 9 + 3 + 12 * (1 + 3 - 4) =
    // 12, the C above middle C.
    return root_ + above + 12 * ((degree - 1) / 7 + octave - 4);
}

int Chord::closeNote(int degree, int octave) const
{
    // Drops the octave, then adds the wanted one: degree 3 of Am in octave 4 is 12, which becomes
    // 0, middle C.
    return (note(degree, 4) % 12 + 12) % 12 + 12 * (octave - 4);
}

} // namespace art::sound
