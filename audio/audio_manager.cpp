#include "audio/audio_manager.h"

#include <algorithm>

#include "app/app_controller.h"
#include "engine/services/audio_engine.h"
#include "engine/services/key_value_store.h"

static AudioEngine* engineSound()
{
    return AudioEngine::getInstance();
}

static int readVolume(const char* key)
{
    constexpr int kHalf = 5;
    int volume = KeyValueStore::getInstance()->getInt(key, kHalf);
    return volume < 0 || volume > 10 ? kHalf : volume;
}

AudioManager* AudioManager::getInstance()
{
    static AudioManager manager;
    return &manager;
}

AudioManager::AudioManager()
    : volumeEffect_(readVolume("volume_effect")), volumeBGM_(readVolume("volume_bgm")), music_(AudioEngine::kNone)
{
}

void AudioManager::setVolumeEffect(int volume)
{
    if (volume == volumeEffect_) return;
    volumeEffect_ = volume;
    KeyValueStore::getInstance()->setInt("volume_effect", volume);
}

void AudioManager::setVolumeBGM(int volume)
{
    if (volume == volumeBGM_) return;
    volumeBGM_ = volume;
    KeyValueStore::getInstance()->setInt("volume_bgm", volume);
    engineSound()->setVolume(music_, float(volume) / 10);
}

std::pair<float, int> AudioManager::playEffect(const std::string& file, bool loop, float volume,
                                               std::function<void()> finished)
{
    int id = engineSound()->play(file, loop, volume * float(volumeEffect_) / 10);
    if (id == AudioEngine::kNone) {
        if (finished && !file.empty()) finished();
        return {-1.f, id};
    }
    effects_.push_back(id);
    engineSound()->setFinishCallback(id, [this, finished = std::move(finished)](int ended, const std::string&) {
        std::erase(effects_, ended);
        if (finished) finished();
    });
    return {engineSound()->getDuration(id), id};
}

void AudioManager::stopEffect(int id)
{
    engineSound()->stop(id);
    std::erase(effects_, id);
}

void AudioManager::stopEffectAll()
{
    while (!effects_.empty()) stopEffect(effects_.back());
}

void AudioManager::preload(const std::string& file, std::function<void(bool)> loaded, bool)
{
    engineSound()->preload(file, std::move(loaded));
}

void AudioManager::uncache() {}

void AudioManager::playBGM(const std::string& file, bool loop)
{
    if (!AppController::getInstance()->getBGMOn() || file == musicFile_) return;
    stopBGM();
    music_ = engineSound()->play(file, loop, float(volumeBGM_) / 10);
    if (music_ != AudioEngine::kNone) musicFile_ = file;
}

void AudioManager::playBGMFadeInOut(const std::string& file, bool loop)
{
    playBGM(file, loop);
}

void AudioManager::stopBGM()
{
    engineSound()->stop(music_);
    music_ = AudioEngine::kNone;
    musicFile_ = "";
}

void AudioManager::resumeBGM()
{
    engineSound()->resume(music_);
}

void AudioManager::fadeOut()
{
    stopBGM();
}
