/*
 * Encodes clips as Ogg Opus and reads recordings into clips. The three public writers differ in
 * bit rate, effort and treatment of speech, and all end in write, which sets up the encoder,
 * interleaves the channels and drains the rest into the file. Failures become exceptions that name
 * the path, and the smart pointers free the library's objects then too.
 */
#include "art/sounds/core/sound_file.h"

#include <memory>
#include <opusenc.h>
#include <random>
#include <sndfile.h>
#include <stdexcept>

namespace art::sound
{

struct Quality {
    int bitsASecond;
    int effort; // of the encoder, 0 to 10
    bool speech = false;
};

static void check(int error, const std::filesystem::path& path)
{
    if (error != OPE_OK) throw std::runtime_error(path.string() + ": " + ope_strerror(error));
}

static void write(const std::filesystem::path& path, const Clip& clip, const Quality& quality)
{
    int channels = static_cast<int>(clip.size()), error = OPE_OK;
    // Declared before the encoder and therefore destroyed after it.
    std::unique_ptr<OggOpusComments, void (*)(OggOpusComments*)> noComments(ope_comments_create(),
                                                                            ope_comments_destroy);
    std::unique_ptr<OggOpusEnc, void (*)(OggOpusEnc*)> encoder(
        ope_encoder_create_file(path.c_str(), noComments.get(), kRate, channels, 0, &error), ope_encoder_destroy);
    // The settings below need an encoder, so a failed creation has to end here.
    check(error, path);
    ope_encoder_ctl(encoder.get(), OPE_SET_SERIALNO(1)); // the same sound makes the same file
    ope_encoder_ctl(encoder.get(), OPE_SET_COMMENT_PADDING(0));
    ope_encoder_ctl(encoder.get(), OPUS_SET_BITRATE(quality.bitsASecond));
    ope_encoder_ctl(encoder.get(), OPUS_SET_COMPLEXITY(quality.effort));
    // Speech gives up the highest frequencies and uses long frames, which spend fewer bits on
    // overhead at a low bit rate.
    if (quality.speech) {
        ope_encoder_ctl(encoder.get(), OPUS_SET_SIGNAL(OPUS_SIGNAL_VOICE));
        ope_encoder_ctl(encoder.get(), OPUS_SET_MAX_BANDWIDTH(OPUS_BANDWIDTH_WIDEBAND));
        ope_encoder_ctl(encoder.get(), OPUS_SET_EXPERT_FRAME_DURATION(OPUS_FRAMESIZE_60_MS));
    }

    // The encoder wants the channels interleaved: with two of them, sample 5 of the second lands
    // at 5 * 2 + 1 = 11. The size comes from the first channel, so the clip needs at least one,
    // and all must be of equal length.
    Signal both(clip[0].size() * clip.size());
    for (size_t side = 0; side < clip.size(); ++side)
        for (size_t i = 0; i < clip[side].size(); ++i) both[i * clip.size() + side] = clip[side][i];
    // The count is in samples per channel, not in floats.
    check(ope_encoder_write_float(encoder.get(), both.data(), static_cast<int>(clip[0].size())), path);
    check(ope_encoder_drain(encoder.get()), path);
}

void writeMusic(const std::filesystem::path& path, const Clip& clip)
{
    write(path, clip, {64000, 7});
}

void writeEffect(const std::filesystem::path& path, const Clip& clip)
{
    write(path, clip, {48000, 7});
}

void writeSpeech(const std::filesystem::path& path, const Clip& clip)
{
    // After perfect silence the encoder may answer the next word with a bang. Noise that nobody hears prevents that.
    constexpr float kNoise = 2e-4F;
    Clip noisy = clip;
    // Starts from its default seed each time, so the same speech gets the same noise and the same
    // file.
    std::minstd_rand chance;
    for (Signal& sound : noisy)
        for (float& sample : sound) sample += kNoise * (2 * float(chance()) / float(chance.max()) - 1);
    write(path, noisy, {16000, 1, true});
}

Recording readSound(const std::filesystem::path& path)
{
    SF_INFO info{};
    std::unique_ptr<SNDFILE, int (*)(SNDFILE*)> file(sf_open(path.c_str(), SFM_READ, &info), sf_close);
    // There is no handle to ask after a failed open; with a null one the library tells its latest
    // error.
    if (!file) throw std::runtime_error(path.string() + ": " + sf_strerror(nullptr));
    Recording recording{Clip(info.channels), info.samplerate};
    Signal block(size_t(4096) * info.channels);
    // Reads up to 4096 frames at a time until none are left, and deals the interleaved samples out
    // to their channels.
    while (sf_count_t frames = sf_readf_float(file.get(), block.data(), 4096))
        for (sf_count_t i = 0; i < frames * info.channels; ++i) recording.clip[i % info.channels].push_back(block[i]);
    return recording;
}

} // namespace art::sound
