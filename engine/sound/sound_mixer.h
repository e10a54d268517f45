#pragma once

#include <SDL_audio.h>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/sound/sound.h"

namespace engine
{

// Mixes the playing sounds into the device. It only makes them heard: when a sound
// ends is the audio engine's business. A sound that starts several times at the same
// moment is heard once: eight balls that bump would frighten a child with headphones.
class SoundMixer
{
public:
    SoundMixer() = default;
    SoundMixer(const SoundMixer&) = delete;
    SoundMixer& operator=(const SoundMixer&) = delete;
    ~SoundMixer() { close(); }

    bool open(); // false: there is no device; asked for once
    void close();
    void recover(); // now and then looks for a lost device; until it is back the sounds go on unheard

    void start(int id, std::shared_ptr<const Sound> sound, bool loop, float volume, float pitch, bool paused);
    void stop(int id); // fades out at once, as one that pauses, so that nothing clicks
    void setPaused(int id, bool paused);
    void setVolume(int id, float volume);
    void setAllPaused(bool paused);

private:
    struct Channel {
        std::shared_ptr<const Sound> sound;
        bool loop, paused;
        float volume, pitch;
        float fade = paused ? 0.f : 1.f;
        double frame = 0; // in the sound, or in a long one's piece
        std::unique_ptr<SoundDecoder> decoder = sound->isLong() ? sound->openDecoder() : nullptr;
        std::vector<int16_t> piece{};

        bool readPiece(); // false at the end
    };
    bool connect(const char* driver); // in place of the device before
    bool isStopped() const;
    static void fill(void* self, unsigned char* out, int bytes);
    static bool mix(Channel& channel, int* sums, int frames); // false at its end
    void end(int id);
    template <class Change>
    void change(int id, Change change);

    std::map<int, Channel> channels_;
    std::vector<Channel> ending_;
    SDL_AudioDeviceID device_ = 0;
    std::string driver_; // of the first device
    bool tried_ = false, isListed_ = false, isLost_ = false, paused_ = false;
    uint64_t nextLook_ = 0;
};

} // namespace engine
