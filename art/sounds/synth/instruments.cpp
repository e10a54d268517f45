/*
 * Builds the set of named instruments, each a kind of synthesis with its own numbers. The five add
 * functions fill one map, so a name used twice would replace the earlier entry. band builds the
 * map at the first request and keeps it, and findInstrument and instrumentNames read from it. As
 * each name has one object, the loudness that it measures at its first play serves later notes
 * too.
 */
#include <map>
#include <memory>

#include "art/sounds/synth/creature.h"
#include "art/sounds/synth/drop.h"
#include "art/sounds/synth/held.h"
#include "art/sounds/synth/noise.h"
#include "art/sounds/synth/struck.h"

namespace art::sound
{

using Band = std::map<std::string, std::unique_ptr<Instrument>>;

// A partial has its ratio to the tone's pitch, its level and its ring in seconds at 440 Hz. For
// the marimba at 440 Hz the second one sounds at 3.93 * 440, about 1729 Hz, and has faded after
// 0.25 seconds; the third is skipped above about 978 Hz, where 9.2 times the pitch passes 9000.
static void addStruck(Band& band)
{
    auto add = [&](const char* name, std::vector<Struck::Partial> partials, double attack, double knock) {
        band[name] = std::make_unique<Struck>(std::move(partials), attack, knock);
    };
    add("marimba", {{1, 1, 0.9}, {3.93, 0.16, 0.25}, {9.2, 0.04, 0.08}}, 0.003, 0.5);
    add("kalimba", {{1, 1, 1.2}, {2, 0.08, 0.7}, {5.8, 0.1, 0.12}}, 0.002, 0.3);
    add("musicbox", {{1, 1, 1.8}, {2, 0.12, 1}, {5.2, 0.08, 0.3}}, 0.002, 0.1);
    add("bell", {{1, 1, 1.8}, {2.76, 0.18, 0.8}, {5.4, 0.06, 0.3}}, 0.002, 0.1);
    add("chime", {{1, 0.9, 2.6}, {2, 0.3, 1.9}, {3.01, 0.16, 1.2}, {4.2, 0.06, 0.7}}, 0.003, 0);
    add("glass", {{1, 1, 1.1}, {2.32, 0.3, 0.9}, {4.25, 0.12, 0.5}}, 0.002, 0.2);
    // Whole ratios from here to the bass line up as harmonics of one pitch, unlike the bell's
    // 2.76.
    add("harp", {{1, 1, 2}, {2, 0.4, 1.3}, {3, 0.2, 0.9}, {4, 0.1, 0.7}, {5, 0.05, 0.5}}, 0.003, 0.4);
    add("guitar", {{1, 1, 1.4}, {2, 0.5, 0.8}, {3, 0.25, 0.5}, {4, 0.12, 0.35}, {5, 0.08, 0.25}}, 0.004, 0.8);
    add("piano", {{1, 1, 2.6}, {2, 0.3, 1.6}, {3, 0.12, 1.1}, {4, 0.05, 0.7}}, 0.006, 0.4);
    add("bass", {{1, 1, 1.8}, {2, 0.4, 1}, {3, 0.1, 0.5}}, 0.008, 0.3);
    add("wood", {{1, 1, 0.16}, {2.6, 0.3, 0.08}, {4.1, 0.1, 0.05}}, 0.002, 0.6);
    add("cup", {{1, 1, 0.3}, {2.4, 0.4, 0.25}, {3.9, 0.15, 0.15}}, 0.002, 0.6);
}

// Fields left out keep the defaults of the manner. It is moved because it holds a vector; those of
// noises, drops and creatures are plain numbers and are copied.
static void addHeld(Band& band)
{
    auto add = [&](const char* name, Held::Manner manner) { band[name] = std::make_unique<Held>(std::move(manner)); };
    add("flute", {.harmonics = {1, 0.14, 0.06}, .attack = 0.06, .release = 0.12, .vibrato = 0.2, .breath = 0.12});
    add("whistle", {.harmonics = {1, 0.03}, .attack = 0.03, .release = 0.06, .vibrato = 0.1, .breath = 0.05});
    add("reed", {.harmonics = {1, 0.08, 0.4, 0.05, 0.15}, .attack = 0.04, .release = 0.08, .vibrato = 0.1});
    add("horn", {.harmonics = {1, 0.6, 0.35, 0.18, 0.08}, .attack = 0.05, .release = 0.12});
    // With no length in the tone it lasts 0.3 + 0.9 = 1.2 seconds, 0.5 of them fading in.
    add("pad", {.harmonics = {1, 0.4, 0.15, 0.06}, .attack = 0.5, .release = 0.9, .players = 3});
    add("strings",
        {.harmonics = {1, 0.5, 0.3, 0.2, 0.1, 0.06}, .attack = 0.25, .release = 0.5, .vibrato = 0.1, .players = 4});
    add("hum", {.harmonics = {1, 0.3, 0.1}, .attack = 0.08, .release = 0.15, .vibrato = 0.15, .players = 2});
    add("engine", {.harmonics = {1, 0.7, 0.5, 0.4, 0.2}, .attack = 0.1, .release = 0.2, .breath = 0.5, .players = 3});
}

// The peak is a part of the length: the clap is loudest after 0.04 * 0.1 seconds, 4 milliseconds.
// Grains count per second, so paper gets about 260 * 0.3 = 78 of them, while 0 leaves the noise
// smooth.
static void addNoise(Band& band)
{
    auto add = [&](const char* name, Noise::Manner manner) { band[name] = std::make_unique<Noise>(manner); };
    add("whoosh", {.sharpness = 1.6, .peak = 0.55, .length = 0.35});
    add("air", {.sharpness = 0.7, .peak = 0.4, .length = 0.6});
    add("brush", {.sharpness = 1.2, .peak = 0.2, .length = 0.12});
    add("shaker", {.sharpness = 1.5, .peak = 0.25, .length = 0.07});
    add("clap", {.sharpness = 1.4, .peak = 0.04, .length = 0.1});
    add("paper", {.sharpness = 0.8, .peak = 0.35, .grains = 260, .length = 0.3});
    add("pencil", {.sharpness = 1.3, .peak = 0.5, .grains = 500, .length = 0.25});
    add("water", {.sharpness = 2.5, .peak = 0.3, .grains = 90, .length = 0.6});
}

// With from below 1 the pitch leaps up, above 1 it falls: for middle A pop starts at 0.4 * 440 =
// 176 Hz, and drum an octave above its tone.
static void addDrops(Band& band)
{
    auto add = [&](const char* name, Drop::Manner manner) { band[name] = std::make_unique<Drop>(manner); };
    add("pop", {.from = 0.4, .leap = 0.03, .ring = 0.11});
    add("bubble", {.from = 0.55, .leap = 0.09, .ring = 0.16});
    add("blip", {.from = 0.97, .leap = 0.02, .ring = 0.13, .edge = 0.08});
    add("drum", {.from = 2, .leap = 0.05, .ring = 0.3, .edge = 0.05});
    add("thud", {.from = 1.6, .leap = 0.03, .ring = 0.16, .edge = 0.15});
    add("boing", {.from = 0.6, .leap = 0.06, .ring = 0.6, .wobble = 3, .edge = 0.2});
}

// The mouth moves from the first three pitches to the second three. Wolf and lion go downwards,
// the others upwards.
static void addCreatures(Band& band)
{
    auto add = [&](const char* name, Creature::Manner manner) { band[name] = std::make_unique<Creature>(manner); };
    add("cow", {.from = {250, 700, 2200}, .to = {380, 800, 2300}, .rise = 3, .length = 1.0});
    add("sheep", {.from = {450, 1300, 2500}, .to = {780, 1500, 2600}, .rise = 1, .tremble = 0.7, .length = 0.8});
    add("pig", {.from = {350, 800, 2300}, .to = {480, 1900, 2700}, .rise = 4, .rough = 0.4, .length = 0.35});
    add("dog", {.from = {300, 600, 2200}, .to = {700, 1200, 2500}, .rise = 6, .rough = 0.2, .length = 0.28});
    add("wolf", {.from = {700, 1100, 2400}, .to = {330, 700, 2300}, .rise = 7, .length = 1.1});
    add("lion", {.from = {600, 1000, 2400}, .to = {480, 850, 2300}, .rise = 2, .rough = 0.35, .length = 0.9});
    add("chicken", {.from = {600, 1500, 2700}, .to = {850, 1900, 2900}, .rise = 5, .length = 0.26});
    add("frog", {.from = {400, 900, 2200}, .to = {700, 1300, 2400}, .rise = 3, .tremble = 1.5, .length = 0.4});
    add("imp", {.from = {350, 900, 2600}, .to = {750, 1700, 3000}, .rise = 4, .length = 0.25});
}

// Built at the first call, which the language guards against several threads at once, and
// unchanged after that, so pointers into it stay good until the program ends.
static const Band& band()
{
    static const Band all = [] {
        Band band;
        addStruck(band);
        addHeld(band);
        addNoise(band);
        addDrops(band);
        addCreatures(band);
        return band;
    }();
    return all;
}

const Instrument* findInstrument(const std::string& name)
{
    auto found = band().find(name);
    return found == band().end() ? nullptr : found->second.get();
}

// The map keeps its names sorted, so the list starts with air, bass, bell.
std::string instrumentNames()
{
    std::string names;
    for (const auto& [name, instrument] : band()) names += (names.empty() ? "" : ", ") + name;
    return names;
}

} // namespace art::sound
