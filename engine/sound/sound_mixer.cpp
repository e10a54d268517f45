#include "engine/sound/sound_mixer.h"

#include <SDL.h>
#include <algorithm>
#include <vector>

#include "engine/base/log.h"
#include "engine/sound/sound.h"

namespace engine
{

bool SoundMixer::open()
{
    if (tried_) return device_ != 0;
    tried_ = true;
    SDL_AudioSpec wanted{};
    wanted.freq = SoundDecoder::kRate;
    wanted.format = AUDIO_S16SYS;
    wanted.channels = 2;
    wanted.samples = 1024;
    wanted.callback = fill;
    wanted.userdata = this;
    if (SDL_InitSubSystem(SDL_INIT_AUDIO) == 0) device_ = SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0);
    if (device_)
        SDL_PauseAudioDevice(device_, 0);
    else
        log("no sound device: %s", SDL_GetError());
    return device_ != 0;
}

void SoundMixer::close()
{
    if (device_) {
        SDL_CloseAudioDevice(device_);
        SDL_QuitSubSystem(SDL_INIT_AUDIO);
    }
    device_ = 0;
    tried_ = false;
    channels_.clear();
}

void SoundMixer::start(int id, std::shared_ptr<const Sound> sound, bool loop, float volume, float pitch, bool paused)
{
    SDL_LockAudioDevice(device_);
    channels_.insert_or_assign(id, Channel{std::move(sound), loop, paused, volume, pitch});
    SDL_UnlockAudioDevice(device_);
}

void SoundMixer::stop(int id)
{
    SDL_LockAudioDevice(device_);
    channels_.erase(id);
    SDL_UnlockAudioDevice(device_);
}

template <class Change>
void SoundMixer::change(int id, Change change)
{
    SDL_LockAudioDevice(device_);
    auto found = channels_.find(id);
    if (found != channels_.end()) change(found->second);
    SDL_UnlockAudioDevice(device_);
}

void SoundMixer::setPaused(int id, bool paused)
{
    change(id, [=](Channel& channel) { channel.paused = paused; });
}

void SoundMixer::setVolume(int id, float volume)
{
    change(id, [=](Channel& channel) { channel.volume = volume; });
}

void SoundMixer::fill(void* self, unsigned char* out, int bytes)
{
    auto& channels = static_cast<SoundMixer*>(self)->channels_;
    int frames = bytes / 4;
    std::vector<int> sums(size_t(frames) * 2);
    for (auto it = channels.begin(); it != channels.end();)
        it = mix(it->second, sums.data(), frames) ? std::next(it) : channels.erase(it);
    auto samples = reinterpret_cast<int16_t*>(out);
    for (int sum : sums) *samples++ = int16_t(std::clamp(sum, -32768, 32767));
}

bool SoundMixer::mix(Channel& channel, int* sums, int frames)
{
    if (channel.paused) return true;
    const Sound& sound = *channel.sound;
    bool whole = sound.isDecoded(); // asked first: then the length below is the last one
    size_t length = sound.getReady() / 2;
    for (int i = 0; i < frames; ++i) {
        if (size_t(channel.frame) >= length) {
            if (!whole) return true; // waits for the decoder
            if (!channel.loop || length == 0) return false;
            channel.frame = 0;
        }
        const int16_t* sample = sound.getSamples() + size_t(channel.frame) * 2;
        sums[i * 2] += int(float(sample[0]) * channel.volume);
        sums[i * 2 + 1] += int(float(sample[1]) * channel.volume);
        channel.frame += channel.pitch;
    }
    return true;
}

} // namespace engine
