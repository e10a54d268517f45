#include "engine/sound/sound_mixer.h"

#include <SDL.h>
#include <algorithm>
#include <set>
#include <tuple>

#include "engine/base/log.h"
#include "engine/sound/sound.h"

namespace engine
{

static constexpr float kFadeStep = 1 / (0.008f * SoundDecoder::kRate);
static constexpr uint64_t kLookEvery = 2000; // milliseconds

bool SoundMixer::open()
{
    if (tried_) return device_ != 0;
    tried_ = true;
    // Talking to PipeWire itself, Debian 14's SDL doesn't notice that it was restarted, and Debian 12's waits for ever
    // when it has nothing to play on.
    SDL_SetHint(SDL_HINT_AUDIODRIVER, "pulseaudio,alsa");
    if (connect(nullptr))
        driver_ = SDL_GetCurrentAudioDriver();
    else
        log("no sound device: %s", SDL_GetError());
    return device_ != 0;
}

bool SoundMixer::connect(const char* driver)
{
    SDL_AudioSpec wanted{};
    wanted.freq = SoundDecoder::kRate;
    wanted.format = AUDIO_S16SYS;
    wanted.channels = 2;
    wanted.samples = 1024;
    wanted.callback = fill;
    wanted.userdata = this;
    device_ = SDL_AudioInit(driver) == 0 ? SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0) : 0;
    isListed_ = SDL_GetNumAudioDevices(0) > 0;
    if (device_) SDL_PauseAudioDevice(device_, paused_);
    return device_ != 0;
}

// Debian 14's SDL takes a lost device off its list, but says that it plays.
bool SoundMixer::isStopped() const
{
    return SDL_GetAudioDeviceStatus(device_) == SDL_AUDIO_STOPPED || (isListed_ && SDL_GetNumAudioDevices(0) == 0);
}

void SoundMixer::recover()
{
    uint64_t now = SDL_GetTicks64();
    if (!device_ || now < nextLook_) return;
    if (isLost_ || isStopped()) {
        isLost_ = !connect(driver_.c_str()); // another driver could keep the sound card from the server
        if (isLost_) connect("dummy");
    }
    // A server that is only half there holds the app up for half a minute: it is asked seldom.
    uint64_t after = SDL_GetTicks64();
    nextLook_ = after + std::max(kLookEvery, 20 * (after - now));
}

void SoundMixer::close()
{
    SDL_AudioQuit();
    device_ = 0;
    tried_ = isLost_ = paused_ = false;
    channels_.clear();
    ending_.clear();
}

void SoundMixer::setAllPaused(bool paused)
{
    paused_ = paused;
    SDL_PauseAudioDevice(device_, paused);
}

void SoundMixer::start(int id, std::shared_ptr<const Sound> sound, bool loop, float volume, float pitch, bool paused)
{
    Channel channel{std::move(sound), loop, paused, volume, pitch};
    SDL_LockAudioDevice(device_);
    end(id);
    channels_.insert({id, std::move(channel)});
    SDL_UnlockAudioDevice(device_);
}

void SoundMixer::stop(int id)
{
    SDL_LockAudioDevice(device_);
    end(id);
    SDL_UnlockAudioDevice(device_);
}

void SoundMixer::end(int id)
{
    auto channel = channels_.extract(id);
    if (!channel) return;
    channel.mapped().paused = true;
    ending_.push_back(std::move(channel.mapped()));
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
    auto mixer = static_cast<SoundMixer*>(self);
    int frames = bytes / 4;
    std::vector<int> sums(size_t(frames) * 2);
    auto& channels = mixer->channels_;
    std::set<std::tuple<const Sound*, float, float>> starting;
    for (auto it = channels.begin(); it != channels.end();) {
        const Channel& channel = it->second;
        bool isStarting = channel.frame == 0 && !channel.loop && !channel.paused;
        bool isCopy = isStarting && !starting.insert({channel.sound.get(), channel.volume, channel.pitch}).second;
        it = !isCopy && mix(it->second, sums.data(), frames) ? std::next(it) : channels.erase(it);
    }
    std::erase_if(mixer->ending_,
                  [&](Channel& channel) { return !mix(channel, sums.data(), frames) || channel.fade == 0; });
    auto samples = reinterpret_cast<int16_t*>(out);
    for (int sum : sums) *samples++ = int16_t(std::clamp(sum, -32768, 32767));
}

bool SoundMixer::Channel::readPiece()
{
    do {
        frame -= double(piece.size() / 2);
        if (decoder->read(piece)) continue;
        if (loop) decoder = sound->openDecoder();
        if (!loop || !decoder || !decoder->read(piece)) return false;
    } while (size_t(frame) >= piece.size() / 2);
    return true;
}

bool SoundMixer::mix(Channel& channel, int* sums, int frames)
{
    const Sound& sound = *channel.sound;
    bool whole = sound.isDecoded(); // asked first: then the length below is the last one
    size_t length = (channel.decoder ? channel.piece.size() : sound.getReady()) / 2;
    for (int i = 0; i < frames; ++i) {
        channel.fade = std::clamp(channel.fade + (channel.paused ? -kFadeStep : kFadeStep), 0.f, 1.f);
        if (channel.fade == 0) return true;
        if (size_t(channel.frame) >= length) {
            if (channel.decoder) {
                if (!channel.readPiece()) return false;
                length = channel.piece.size() / 2;
            } else {
                if (!whole) return true; // waits for the worker
                if (!channel.loop || length == 0) return false;
                channel.frame = 0;
            }
        }
        const int16_t* samples = channel.decoder ? channel.piece.data() : sound.getSamples();
        const int16_t* sample = samples + size_t(channel.frame) * 2;
        sums[i * 2] += int(float(sample[0]) * channel.volume * channel.fade);
        sums[i * 2 + 1] += int(float(sample[1]) * channel.volume * channel.fade);
        channel.frame += channel.pitch;
    }
    return true;
}

} // namespace engine
