/*
 * Plays effects and music under two stored volumes and fades from one piece of music to the next.
 * The outgoing music moves into faded_ and sinks to silence; only then does the current one rise
 * by level_. One update callback drives both directions and takes itself off the scheduler when
 * the current music is at full level. Beside this, effects_ holds the effects being played, and
 * used_ the files that uncache() may unload.
 */
#include "audio/audio_manager.h"

#include <algorithm>

#include "audio/halvo_game_sound_manager.h"
#include "engine/services/audio_engine.h"
#include "engine/services/key_value_store.h"

using HalvoGameCommon::HalvoGameSoundManager;

// Volumes are whole steps from 0 to kFull; kHalf serves until the user has chosen one.
static constexpr int kNone = HalvoGameSoundManager::kNone, kHalf = 5, kFull = 10;
static constexpr float kFadeOutSeconds = 0.6f, kFadeInSeconds = 1;
static constexpr char kEffectKey[] = "volume_effect", kMusicKey[] = "volume_bgm";

static HalvoGameSoundManager* sounds()
{
    return HalvoGameSoundManager::getInstance();
}

AudioManager* AudioManager::getInstance()
{
    static AudioManager manager;
    return &manager;
}

AudioManager::AudioManager()
{
    reset();
}

// --- Volumes

static float toFraction(int volume)
{
    // Step 7 becomes 0.7 for the sound manager.
    return float(volume) / kFull;
}

void AudioManager::reset()
{
    volumeEffect_ = KeyValueStore::getInstance()->getInt(kEffectKey, kHalf);
    volumeBGM_ = KeyValueStore::getInstance()->getInt(kMusicKey, kHalf);
    sounds()->setBGMSoundVolume(toFraction(volumeBGM_));
    sounds()->setEffectSoundVolume(toFraction(volumeEffect_));
    sounds()->setVoiceSoundVolume(toFraction(volumeEffect_));
    uncache();
}

void AudioManager::setVolumeEffect(int volume)
{
    if (volume == volumeEffect_) return;
    volumeEffect_ = volume;
    KeyValueStore::getInstance()->setInt(kEffectKey, volume);
    sounds()->setEffectSoundVolume(toFraction(volume));
}

void AudioManager::setVolumeBGM(int volume)
{
    if (volume == volumeBGM_) return;
    volumeBGM_ = volume;
    KeyValueStore::getInstance()->setInt(kMusicKey, volume);
    sounds()->setBGMSoundVolume(toFraction(volume));
}

int AudioManager::getVolumeBGM()
{
    // A stored value outside 0 to 10 is shown as 5.
    if (volumeBGM_ < 0 || volumeBGM_ > kFull) volumeBGM_ = kHalf;
    return volumeBGM_;
}

// --- Effects

std::pair<float, int> AudioManager::playEffect(const std::string& file, bool loop, float volume,
                                               std::function<void()> finished)
{
    // If the sound can't start, the callback may run before this call returns. Erasing an unknown
    // id does nothing, and the check for kNone below keeps the failed sound out of effects_.
    int id = sounds()->playEffectSound(file, loop, volume, 1,
                                       [this, finished = std::move(finished)](int ended, const std::string&) {
                                           effects_.erase(ended);
                                           if (finished) finished();
                                       });
    if (id != kNone) {
        effects_[id] = file;
        used_.insert(file);
    }
    return {getDuration(id), id};
}

void AudioManager::pauseEffect(int id)
{
    sounds()->pauseEffect(id);
}

void AudioManager::stopEffect(int id)
{
    sounds()->stopEffectSound(id);
    // A stopped sound doesn't call back, so its id has to be taken out here.
    effects_.erase(id);
}

void AudioManager::pauseEffectAll()
{
    for (auto& [id, file] : effects_) pauseEffect(id);
}

// Starts from the first entry each time, because stopEffect() erases it and would break a range
// loop over the map.
void AudioManager::stopEffectAll()
{
    while (!effects_.empty()) stopEffect(effects_.begin()->first);
}

float AudioManager::getDuration(int id) const
{
    return sounds()->getDuration(id);
}

void AudioManager::preload(const std::string& file, std::function<void(bool)> loaded, bool keep)
{
    // A file to keep isn't noted in used_, so preloading alone doesn't expose it to uncache().
    if (!keep) used_.insert(file);
    sounds()->preloadEffect(file, std::move(loaded), keep);
}

void AudioManager::uncache()
{
    std::erase_if(effects_, [this](auto& effect) { return getDuration(effect.first) < 0; }); // a game stopped them all
    std::set<std::string> heard = {sounds()->getCurrentBGMName(), faded_.file};
    for (auto& [id, file] : effects_) heard.insert(file);
    for (const std::string& file : used_)
        if (!heard.contains(file)) sounds()->unloadSound(file);
    // What is still heard stays noted, so that a later call can unload it once it is silent.
    used_ = std::move(heard);
}

// --- Music

// Also takes back a fade-out that has begun.
bool AudioManager::keepsPlaying(const std::string& file)
{
    if (file != sounds()->getCurrentBGMName()) return false;
    // The music asked for is the one fading out. It keeps its level and rises from there: at 0.4
    // it is full again after 0.6 seconds, since the update is still running.
    if (faded_.id != kNone && faded_.id == sounds()->getCurrentBGMId()) {
        level_ = faded_.level;
        faded_ = {};
    }
    return true;
}

void AudioManager::playBGM(const std::string& file, bool loop)
{
    if (!musicOn_) return;
    if (keepsPlaying(file)) return sounds()->setBGMSoundVolume(toFraction(volumeBGM_));
    stopBGM();
    sounds()->playBGM(file, loop);
    // Noted under the sound manager's own name for it, the one uncache() compares with.
    used_.insert(sounds()->getCurrentBGMName());
}

void AudioManager::playBGMFadeInOut(const std::string& file)
{
    if (!musicOn_) return;
    if (keepsPlaying(file)) {
        sounds()->setBGMSoundVolume(toFraction(volumeBGM_));
        return sounds()->resumeBGM();
    }
    // Must come before playBGM(), as it takes down the id and level of the music that is about to
    // be replaced.
    fadeOut();
    sounds()->playBGM(file, true, 0);
    used_.insert(sounds()->getCurrentBGMName());
    // The new music runs silently while the old one fades. After music at full level it is full
    // itself after 0.6 + 1 seconds.
    level_ = 0;
    startFade();
}

void AudioManager::playBGMFadeInOutV2(Node* node, const std::string& file)
{
    if (!musicOn_) return;
    if (sounds()->getCurrentBGMId() == kNone) return playBGM(file, true);
    // For the same file there is nothing to wait for, so it goes on at once.
    if (keepsPlaying(file)) return playBGMFadeInOut(file);
    fadeOut();
    // Here the next file isn't started until the fade-out is over. The node carries the delay, so
    // if the node goes before that, the music doesn't start.
    node->runAction(act::sequence({act::delay(kFadeOutSeconds), act::call([this, file] { playBGMFadeInOut(file); })}));
}

void AudioManager::stopBGM()
{
    sounds()->stopBGM();
    faded_ = {};
    // Otherwise music started after a broken-off fade would take over its low level. An update
    // still scheduled finds level 1 and ends itself.
    level_ = 1;
}

void AudioManager::resumeBGM()
{
    sounds()->resumeBGM();
}

// --- Fading, by the music's own level: the volume may change meanwhile

void AudioManager::fadeOut()
{
    int id = sounds()->getCurrentBGMId();
    // A second call during the fade-out changes nothing, so the fade isn't begun again.
    if (id == kNone || id == faded_.id) return;
    // Only one piece can fade at a time; an earlier one is cut off.
    stopFaded();
    // Starts from the present level, so music still rising doesn't jump: from 0.3 it is silent
    // after 0.18 seconds.
    faded_ = {id, sounds()->getCurrentBGMName(), level_};
    startFade();
}

void AudioManager::startFade()
{
    Director::getInstance()->getScheduler()->scheduleUpdate([this](float seconds) { fade(seconds); }, this);
}

void AudioManager::stopFaded()
{
    sounds()->stopBGM(faded_.id);
    faded_ = {};
}

void AudioManager::fade(float seconds)
{
    int current = sounds()->getCurrentBGMId();
    float volume = sounds()->getBGMSoundVolume();
    if (faded_.id != kNone) {
        // A frame of 0.06 seconds takes away 0.1 of the level.
        faded_.level -= seconds / kFadeOutSeconds;
        AudioEngine::getInstance()->setVolume(faded_.id, volume * std::max(0.f, faded_.level));
        if (faded_.level <= 0) stopFaded();
    } else {
        level_ = std::min(1.f, level_ + seconds / kFadeInSeconds);
        if (level_ == 1) Director::getInstance()->getScheduler()->unscheduleUpdate(this);
    }
    // Music that is itself fading out got its volume above. For the rest, volume 0.5 at level 0.5
    // gives 0.25.
    if (current != faded_.id) AudioEngine::getInstance()->setVolume(current, volume * level_);
}
