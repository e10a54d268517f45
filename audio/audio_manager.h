#pragma once

#include <functional>
#include <map>
#include <set>
#include <string>
#include <utility>

namespace engine
{
class Node;
}

// The app's sounds and music under the two volumes of the settings, 0 to 10.
class AudioManager
{
public:
    static AudioManager* getInstance();

    void reset(); // to the stored volumes; voices follow that of the effects only here
    void setVolumeEffect(int volume);
    int getVolumeEffect() const { return volumeEffect_; }
    void setVolumeBGM(int volume);
    int getVolumeBGM();

    // Seconds and audio id; -1 is no sound. `finished` is called in any case, then even
    // before the call returns, unless the sound is stopped.
    std::pair<float, int> playEffect(const std::string& file, bool loop = false, float volume = 1,
                                     std::function<void()> finished = {});
    void pauseEffect(int id);
    void stopEffect(int id);
    void pauseEffectAll();
    void stopEffectAll();
    bool isEffectHeard() const { return !effects_.empty(); }
    float getDuration(int id) const; // seconds; -1 when unknown
    void preload(const std::string& file, std::function<void(bool)> loaded = {}, bool keep = false);
    void uncache(); // what was played or loaded here and isn't heard now

    // Nothing starts while the music is switched off. The music that plays goes on when it is
    // asked for again.
    bool isMusicOn() const { return musicOn_; }
    void setMusicOn(bool on) { musicOn_ = on; } // AppController stores it
    void playBGM(const std::string& file, bool loop);
    void playBGMFadeInOut(const std::string& file);
    void playBGMFadeInOutV2(engine::Node* node, const std::string& file); // one after the other, while the node runs
    void stopBGM();
    void resumeBGM();
    void fadeOut();

private:
    AudioManager();
    bool keepsPlaying(const std::string& file);
    void startFade();
    void fade(float seconds);
    void stopFaded();

    int volumeEffect_, volumeBGM_;
    bool musicOn_ = true;
    std::map<int, std::string> effects_; // heard now
    std::set<std::string> used_;         // effects and music since uncache()

    float level_ = 1; // of the current music, 0 to 1, under the volume
    struct {
        int id = -1;
        std::string file;
        float level = 0;
    } faded_; // the music that goes
};
