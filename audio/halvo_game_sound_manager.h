#pragma once

#include <functional>
#include <map>
#include <set>
#include <string>
#include <vector>

namespace HalvoGameCommon
{

// Every sound of the app: music, effects and voices, each kind with its own volume.
//
// A name is a file, with or without its folder if it is one of the language's voices, or an
// event of a loaded bank: "Big Bell.mp3" is found as "event:/big_bell".
//
// `done` hears once that the sound has ended or, with the id -1 and before the call returns,
// that nothing plays. Only a sound that is stopped ends silently.
class HalvoGameSoundManager
{
public:
    using Callback = std::function<void(int id, const std::string& name)>;
    static constexpr int kNone = -1;

    static HalvoGameSoundManager* getInstance();

    // --- Playing. The result is the sound's id, or kNone. An effect from a file keeps its own pitch.
    int playEffectSound(const std::string& name, bool loop = false, float volume = 1, float pitch = 1,
                        Callback done = {});
    int playVoiceSound(const std::string& name, bool loop = false, float volume = 1, float pitch = 1,
                       Callback done = {});
    // An event that chooses what it says by its parameters.
    int playVoiceSoundWithParam(const std::string& name, const std::map<std::string, float>& parameters,
                                bool loop = false, float volume = 1, float pitch = 1, Callback done = {});
    int cardinalNumber(int number, Callback done = {}); // says it in the child's language
    int soundForLetterName(const std::string& letter, bool loop = false, float volume = 1, float pitch = 1,
                           Callback done = {});
    // Nothing happens for the music that was started last, until stopBGM().
    int playBGM(const std::string& name, bool loop, float volume = 1, Callback done = {});

    void stopEffectSound(int id) { stop(effects_, id); }
    void stopVoice(int id) { stop(voices_, id); }
    void stopBGM(int id);
    void stopAllEffects() { stopAll(effects_); }
    void stopAllVoice() { stopAll(voices_); }
    void cutAllVoice(); // for another one; here `done` hears of it
    void stopBGM();
    void pauseEffect(int id) { pause(id); }
    void resumeEffect(int id) { resume(id); }
    void pauseBGM() { pause(bgmId_); }
    void resumeBGM() { resume(bgmId_); }
    float getDuration(int id) const; // seconds; -1 when unknown

    // The music that was started last.
    const std::string& getCurrentBGMName() const { return bgmName_; }
    int getCurrentBGMId() const { return bgmId_; }

    // --- Volumes, 0 to 1, of what plays and of what will
    float getBGMSoundVolume() const { return music_.volume; }
    float getEffectSoundVolume() const { return effects_.volume; }
    float getVoiceSoundVolume() const { return voices_.volume; }
    void setBGMSoundVolume(float volume) { setVolume(music_, volume); }
    void setEffectSoundVolume(float volume) { setVolume(effects_, volume); }
    void setVoiceSoundVolume(float volume) { setVolume(voices_, volume); }

    // --- Memory
    void preloadEffect(const std::string& name, std::function<void(bool loaded)> done = {}, bool keep = false);
    void unloadSound(const std::string& path);
    void unloadAllEffect(); // but those to keep

    // --- A game's own bank, from its scene's init() to its onExit()
    void loadBank(const std::string& name);
    void unloadBank(const std::string& name);

    // --- Names
    enum HALVO_SOUND_TYPE { SOUND_TYPE_NONE, SOUND_TYPE_FILE, SOUND_TYPE_EVENT };
    std::string getConvertExistPath(const std::string& name, HALVO_SOUND_TYPE& type) const; // "" when there is none
    bool isSoundFileExistByFileName(const std::string& name) const;

    static std::string getNumberFile(int number);
    static std::string _numberFormat, _letterFormat, _voiceFormat; // printf patterns; "" for no such voices

private:
    struct Channel {
        float volume = 1;
        std::map<int, Callback> playing;
    };

    HalvoGameSoundManager();
    std::string findEvent(std::string name) const;
    int play(Channel& channel, const std::string& name, bool loop, float volume, float pitch, Callback done);
    int follow(Channel& channel, int id, const std::string& path, Callback done);
    void stop(Channel& channel, int id);
    void stopAll(Channel& channel);
    void pause(int id);
    void resume(int id);
    void setVolume(Channel& channel, float volume);

    Channel music_, effects_, voices_;
    std::string bgmName_;
    int bgmId_ = kNone;
    std::set<std::string> loaded_, kept_;
    std::map<std::string, std::vector<std::string>> banks_; // events by bank file
};

} // namespace HalvoGameCommon
