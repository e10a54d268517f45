/*
 * Plays the short sounds that screens share by handing file names to AudioManager, which does the
 * playing, stopping and preloading. The named play methods all go through playEffectSound(), whose
 * id is the one that stopEffectSound() takes. The object keeps no state of its own.
 */
#include "audio/game_sound_manager.h"

#include "audio/audio_manager.h"
#include "foundation/language_manager.h"

GameSoundManager* GameSoundManager::shared()
{
    static GameSoundManager manager;
    return &manager;
}

int GameSoundManager::playButtonEffect()
{
    return playEffectSound("button.mp3");
}

int GameSoundManager::playGeneralSelectEffect()
{
    return playEffectSound("GeneralSelect.mp3");
}

int GameSoundManager::playMenuBackEffect()
{
    return playEffectSound("Vesk_MenuBack.mp3");
}

int GameSoundManager::playHelpSound()
{
    return playEffectSound("help.mp3");
}

int GameSoundManager::playFlyingStartEffectSound()
{
    return playEffectSound("UI_Star_Collected.mp3");
}

int GameSoundManager::playMissEffectSound()
{
    return playEffectSound("Game_WrongAnswer_SlideBack1.mp3");
}

// playEffect() returns a pair, and only its second part, the id, is passed on.
int GameSoundManager::playEffectSound(const std::string& file, bool loop)
{
    return AudioManager::getInstance()->playEffect(file, loop).second;
}

void GameSoundManager::stopEffectSound(int id)
{
    AudioManager::getInstance()->stopEffect(id);
}

void GameSoundManager::stopAllEffects()
{
    AudioManager::getInstance()->stopEffectAll();
}

void GameSoundManager::preloadEffect(const std::string& file)
{
    AudioManager::getInstance()->preload(file);
}

void GameSoundManager::preloadGameEffect()
{
    preloadEffect("CommonSounds/SFX_LEVELCOMPLETE.mp3");
    preloadEffect("Game_WrongAnswer_SlideBack1.mp3");
    preloadEffect("UI_Star_Collected.mp3");
}

std::string GameSoundManager::getSoundPath(const std::string& file)
{
    std::string path = file;
    // Without a slash rfind() gives npos, and adding 1 wraps it to 0, so the folder goes in front:
    // "help.mp3" becomes "ko.lproj/help.mp3".
    size_t name = file.rfind('/') + 1; // 0 without a folder
    return path.insert(name, LanguageManager::getInstance()->getBundleFolderName() + "/");
}
