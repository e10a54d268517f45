#include <espeak-ng/speak_lib.h>
#include <map>
#include <mutex>
#include <regex>
#include <stdexcept>

#include "art/sounds/voices/speaker.h"
#include "art/sounds/voices/spelling.h"

namespace art::sound
{

static Signal spoken;

static int listen(short* samples, int count, espeak_EVENT*)
{
    for (int i = 0; samples && i < count; ++i) spoken.push_back(float(samples[i]) / 32768);
    return 0;
}

static int startEspeak()
{
    int rate = espeak_Initialize(AUDIO_OUTPUT_SYNCHRONOUS, 0, nullptr, 0);
    if (rate <= 0) throw std::runtime_error("the speaker's data is missing");
    espeak_SetSynthCallback(listen);
    return rate;
}

static std::mutex espeakTurn; // it says one thing at a time

static int prepareEspeak(const std::string& language)
{
    // The plain Chinese voice reads characters out in English.
    static const std::map<std::string, const char*> voices = {
        {"zh", "cmn-latn-pinyin+Annie"},
        {"ko", "ko+Annie"},
        {"ja", "ja+Annie"},
        {"fr", "fr+Annie"},
        {"de", "de+Annie"},
        {"es", "es+Annie"},
        {"pt", "pt-br+Annie"},
    };
    static int rate = startEspeak();
    if (espeak_SetVoiceByName(voices.at(language)) != EE_OK) throw std::runtime_error("nobody speaks " + language);
    return rate;
}

RawSpeech speakOther(const std::string& text, const std::string& language)
{
    std::lock_guard lock(espeakTurn);
    int rate = prepareEspeak(language);
    espeak_SetParameter(espeakRATE, 125, 0);
    espeak_SetParameter(espeakPITCH, 55, 0);
    spoken.clear();
    espeak_Synth(text.c_str(), text.size() + 1, 0, POS_CHARACTER, 0, espeakCHARS_UTF8 | espeakPHONEMES, nullptr,
                 nullptr);
    return {spoken, rate, 0.4};
}

std::string pronounce(const std::string& text, const std::string& language)
{
    std::lock_guard lock(espeakTurn);
    prepareEspeak(language);
    std::string spelt = spell(text, language), sounds;
    for (const void* rest = spelt.c_str(); rest;)
        sounds += espeak_TextToPhonemes(&rest, espeakCHARS_UTF8, espeakPHONEMES_IPA);
    return std::regex_replace(sounds, std::regex("ˈ|ˌ| "), "");
}

} // namespace art::sound
