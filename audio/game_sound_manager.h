#pragma once

#include <string>

// The sounds that every screen shares. Each call gives the audio id, -1 when nothing plays.
class GameSoundManager
{
public:
    static GameSoundManager* shared();

    int playButtonEffect();
    int playGeneralSelectEffect();
    int playMenuBackEffect();
    int playHelpSound();
    int playFlyingStartEffectSound();
    int playMissEffectSound();

    int playEffectSound(const std::string& file, bool loop = false);
    void stopEffectSound(int id);
    void stopAllEffects();
    void preloadEffect(const std::string& file);
    void preloadGameEffect(); // what every game needs

    static std::string getSoundPath(const std::string& file); // the language's own: "Sounds/ko.lproj/help.mp3"

private:
    GameSoundManager() = default;
};
