/*
 * Declares the one shared player for effects and voices; the private constructor leaves
 * getInstance as the way to reach it. Playing gives back an id, which is what stopVoice takes
 * later, so a caller that wants to stop a voice has to keep it.
 */
#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

namespace HalvoGameCommon
{

// The kit's sounds.
class HalvoGameSoundManager
{
public:
    using Callback = std::function<void(int id, const std::string& name)>;

    static HalvoGameSoundManager* getInstance();

    // The audio id. When nothing plays, -1, and `done` has heard so.
    int playEffectSound(const std::string& name, bool loop = false, float volume = 1, float pitch = 1,
                        Callback done = {});
    int playVoiceSound(const std::string& name, bool loop = false, float volume = 1, float pitch = 1,
                       Callback done = {});
    int playVoiceSoundWithParam(const std::string& name, const std::map<std::string, float>& parameters,
                                bool loop = false, float volume = 1, float pitch = 1, Callback done = {});
    void stopVoice(int id); // `done` isn't called any more
    void stopAllVoice();

    float getBGMSoundVolume() const { return bgmVolume_; }
    // Only stores the number: it isn't held to a range here, and no sound is touched.
    void setBGMSoundVolume(float volume) { bgmVolume_ = volume; }

    static std::string getNumberFile(int number);
    // In printf's terms "%03d" writes 7 as 007 and leaves 1234 at four digits.
    static std::string _numberFormat; // with "%03d"

private:
    HalvoGameSoundManager() = default;
    int follow(int id, const std::string& name, Callback done);

    float bgmVolume_ = 1;
    std::vector<int> voices_;
};

} // namespace HalvoGameCommon
