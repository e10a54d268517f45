#pragma once

#include <functional>
#include <string>
#include <utility>
#include <vector>

// The app's sounds and music under the two volumes of the settings, 0 to 10.
class AudioManager
{
public:
    static AudioManager* getInstance();

    void setVolumeEffect(int volume);
    int getVolumeEffect() const { return volumeEffect_; }
    void setVolumeBGM(int volume);
    int getVolumeBGM() const { return volumeBGM_; }

    // Seconds and audio id; -1 is no sound.
    std::pair<float, int> playEffect(const std::string& file, bool loop = false, float volume = 1,
                                     std::function<void()> finished = {});
    void stopEffect(int id);
    void stopEffectAll();
    void preload(const std::string& file, std::function<void(bool)> loaded = {}, bool keep = false);
    void uncache();

    // Nothing starts while the app's music is switched off.
    void playBGM(const std::string& file, bool loop);
    void playBGMFadeInOut(const std::string& file, bool loop);
    void stopBGM();
    void resumeBGM();
    void fadeOut();

private:
    AudioManager();

    int volumeEffect_, volumeBGM_, music_;
    std::string musicFile_;
    std::vector<int> effects_;
};
