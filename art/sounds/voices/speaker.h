#pragma once

#include <string>

#include "art/sounds/core/signal.h"

namespace art::sound
{

// Says a text in one of the app's languages, calmly and softly. Any thread may call it.
Clip speak(const std::string& text, const std::string& language);

// What the speakers say before it is softened, at the rate that they work at.
struct RawSpeech {
    Signal sound;
    int rate = 0;
    // What brings it to the balance of a natural voice.
    double treble = 1;
    double lessBass = 0; // decibels
};
RawSpeech speakEnglish(const std::string& text);
RawSpeech speakOther(const std::string& text, const std::string& language);

// How a language other than English says it: in the international alphabet, without stress and blanks.
std::string pronounce(const std::string& text, const std::string& language);

} // namespace art::sound
