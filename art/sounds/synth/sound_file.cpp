/*
 * Writes and reads sound through libsndfile, with one Signal per channel in memory and interleaved
 * samples on the library's side. Both writers go through write and differ in codec and
 * compression. open gives a handle that closes itself, and failures to open or to write throw with
 * the path and the library's message.
 */
#include "art/sounds/synth/sound_file.h"

#include <memory>
#include <sndfile.h>
#include <stdexcept>

namespace art::sound
{

using File = std::unique_ptr<SNDFILE, int (*)(SNDFILE*)>;

static File open(const std::filesystem::path& path, int mode, SF_INFO& info)
{
    File file(sf_open(path.c_str(), mode, &info), sf_close);
    if (!file) throw std::runtime_error(path.string() + ": " + sf_strerror(nullptr));
    return file;
}

static void write(const std::filesystem::path& path, const Clip& clip, int codec, double compression)
{
    SF_INFO info{};
    info.samplerate = kRate;
    info.channels = static_cast<int>(clip.size());
    info.format = SF_FORMAT_OGG | codec;
    File file = open(path, SFM_WRITE, info);
    // Set before the first samples, as the encoder takes it up when writing starts.
    sf_command(file.get(), SFC_SET_COMPRESSION_LEVEL, &compression, sizeof compression);

    // Sized by the first channel, so no other may be longer. In stereo, sample 3 of the right goes
    // to 3 * 2 + 1 = 7.
    Signal both(clip[0].size() * clip.size());
    for (size_t side = 0; side < clip.size(); ++side)
        for (size_t i = 0; i < clip[side].size(); ++i) both[i * clip.size() + side] = clip[side][i];
    auto frames = static_cast<sf_count_t>(clip[0].size());
    if (sf_writef_float(file.get(), both.data(), frames) != frames)
        throw std::runtime_error(path.string() + ": " + sf_strerror(file.get()));
}

// The kilobits are for all channels together: 64 in stereo is 32 each, and (256 - 32) / 250 =
// 0.896 on the library's scale from 0 to 1.
void writeSound(const std::filesystem::path& path, const Clip& clip, int kilobits)
{
    // The library counts from 256 down to 6 kilobits a channel.
    write(path, clip, SF_FORMAT_OPUS, (256 - double(kilobits) / clip.size()) / 250);
}

void writeLoop(const std::filesystem::path& path, const Clip& clip)
{
    write(path, clip, SF_FORMAT_VORBIS, 0.75);
}

Clip readSound(const std::filesystem::path& path)
{
    SF_INFO info{};
    File file = open(path, SFM_READ, info);
    Clip clip(info.channels);
    Signal block(size_t(4096) * info.channels);
    // Zero frames end the loop; the last block may be shorter, so frames sets how much is copied.
    while (sf_count_t frames = sf_readf_float(file.get(), block.data(), 4096))
        for (sf_count_t i = 0; i < frames * info.channels; ++i) clip[i % info.channels].push_back(block[i]);
    return clip;
}

} // namespace art::sound
