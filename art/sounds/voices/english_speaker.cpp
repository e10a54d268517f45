/*
 * Speaks English text with flite and hands back samples between -1 and 1 at the voice's own rate.
 */
#include <flite/flite.h>

#include <mutex>
#include <stdexcept>

#include "art/sounds/voices/speaker.h"

extern "C" cst_voice* register_cmu_us_slt(const char* data);

namespace art::sound
{

static cst_voice* startFlite()
{
    flite_init();
    cst_voice* voice = register_cmu_us_slt(nullptr);
    flite_feat_set_float(voice->features, "duration_stretch", 1.15F);
    flite_feat_set_float(voice->features, "int_f0_target_mean", 215);
    flite_feat_set_float(voice->features, "int_f0_target_stddev", 75); // a lively melody
    return voice;
}

RawSpeech speakEnglish(const std::string& text)
{
    static std::mutex oneAtATime;
    // Taken before the voice is set up, so that starting flite and speaking with the one shared
    // voice are done for one caller at a time.
    std::lock_guard lock(oneAtATime);
    static cst_voice* voice = startFlite();
    cst_wave* wave = flite_text_to_wave(text.c_str(), voice);
    if (!wave) throw std::runtime_error("flite can't say \"" + text + "\"");
    RawSpeech speech{{}, wave->sample_rate, 1.8, 12};
    // From 16 bits: 16384 becomes 0.5. The samples are copied because the wave is freed next.
    for (int i = 0; i < wave->num_samples; ++i) speech.sound.push_back(float(wave->samples[i]) / 32768);
    delete_wave(wave);
    return speech;
}

} // namespace art::sound
