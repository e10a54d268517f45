#include "art/sounds/voices/speaker.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include "art/sounds/core/loudness.h"
#include "art/sounds/voices/softener.h"
#include "art/sounds/voices/spelling.h"

namespace art::sound
{

constexpr double kLoudness = -17; // LUFS of the loudest part
constexpr double kQuiet = 0.01;   // of the highest peak
constexpr double kMargin = 0.03;  // seconds before and after

static void cutSilence(Signal& sound)
{
    float quiet = static_cast<float>(highestPeak({sound}) * kQuiet);
    auto heard = [quiet](float sample) { return std::abs(sample) > quiet; };
    auto last = std::find_if(sound.rbegin(), sound.rend(), heard).base();
    sound.erase(last, sound.end());
    sound.erase(sound.begin(), std::find_if(sound.begin(), sound.end(), heard));
    sound.insert(sound.begin(), samples(kMargin), 0);
    sound.resize(sound.size() + samples(2 * kMargin));
}

Clip speak(const std::string& text, const std::string& language)
{
    std::string spelt = spell(text, language);
    RawSpeech speech = language == "en" ? speakEnglish(spelt) : speakOther(spelt, language);
    Clip clip(1, soften(speech.sound, speech.rate));
    balance(clip[0], speech.treble);
    lowerBass(clip[0], speech.lessBass);
    cutSilence(clip[0]);
    if (clip[0].size() < samples(0.15)) throw std::runtime_error("nothing can be heard of \"" + text + "\"");
    fadeIn(clip[0], kMargin);
    fadeOut(clip[0], 2 * kMargin);
    makeAsLoudAs(clip, kLoudness, loudestPart(clip));
    return clip;
}

} // namespace art::sound
