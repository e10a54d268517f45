#include "gamekit/halvo_game_sound_manager.h"

#include "engine/services/audio_engine.h"
#include "foundation/format_text.h"
#include "foundation/vesk_util.h"

namespace HalvoGameCommon
{

std::string HalvoGameSoundManager::_numberFormat = "voice/en/number/c_%03d.mp3";

HalvoGameSoundManager* HalvoGameSoundManager::getInstance()
{
    static HalvoGameSoundManager manager;
    return &manager;
}

int HalvoGameSoundManager::follow(int id, const std::string& name, Callback done)
{
    if (id == AudioEngine::kNone) {
        if (done) done(id, name);
        return id;
    }
    AudioEngine::getInstance()->setFinishCallback(id,
                                                  [this, done = std::move(done)](int ended, const std::string& file) {
                                                      std::erase(voices_, ended);
                                                      if (done) done(ended, file);
                                                  });
    return id;
}

int HalvoGameSoundManager::playEffectSound(const std::string& name, bool loop, float volume, float pitch, Callback done)
{
    return follow(AudioEngine::getInstance()->play(name, loop, volume, pitch), name, std::move(done));
}

int HalvoGameSoundManager::playVoiceSound(const std::string& name, bool loop, float volume, float pitch, Callback done)
{
    int id = playEffectSound(name, loop, volume, pitch, std::move(done));
    if (id != AudioEngine::kNone) voices_.push_back(id);
    return id;
}

int HalvoGameSoundManager::playVoiceSoundWithParam(const std::string& name,
                                                   const std::map<std::string, float>& parameters, bool, float volume,
                                                   float pitch, Callback done)
{
    int id = follow(AudioEngine::getInstance()->playEvent(name, volume, pitch, parameters), name, std::move(done));
    if (id != AudioEngine::kNone) voices_.push_back(id);
    return id;
}

void HalvoGameSoundManager::stopVoice(int id)
{
    if (std::erase(voices_, id)) AudioEngine::getInstance()->stop(id);
}

void HalvoGameSoundManager::stopAllVoice()
{
    for (int id : std::exchange(voices_, {})) AudioEngine::getInstance()->stop(id);
}

std::string HalvoGameSoundManager::getNumberFile(int number)
{
    std::string file = _numberFormat;
    VeskUtil::replaceAll(file, "%03d", formatText("%03d", number));
    return file;
}

} // namespace HalvoGameCommon
