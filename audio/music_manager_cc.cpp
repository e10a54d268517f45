/*
 * Maps a music type to its file and asks AudioManager to play or fade it, noting the file in
 * currentBGMFile. The remembered type is separate: only setCurrentBGM() changes it, and pauseBGM()
 * and resumeBGM() depend on it, so they do nothing while it is none.
 */
#include "audio/music_manager_cc.h"

#include <iterator>

#include "audio/audio_manager.h"

MusicManagerCC* MusicManagerCC::getInstance()
{
    static MusicManagerCC manager;
    return &manager;
}

std::string MusicManagerCC::getBGMFileName(BGMTypeEnum type)
{
    // Indexed by the enum's value, so a new type needs its file at the same position: daily is 2
    // and gives "music/bgm_daily.mp3".
    static constexpr const char* kFiles[] = {
        "",
        "music/bgm_title.mp3",
        "music/bgm_daily.mp3",
        "music/bgm_mission.mp3",
        "music/bgm_freechioce.mp3",
        "music/bgm_think_mode_select_screen.mp3",
        "music/bgm_monster_collection.mp3",
        "music/bgm_game1.mp3",
        "music/bgm_game2.mp3",
        "music/bgm_think_mode_category.mp3",
        "music/Monster_Level.mp3",
        "music/Farm_Music_M2D.mp3",
        "music/Challenge_BGM_ModeSelect.mp3",
        "music/Challenge_BGM_Lab.mp3",
        "music/Challenge_BGM_Regular.mp3",
        "music/Challenge_BGM_Timed.mp3",
        "music/Challenge_BGM_TrueFalse.mp3",
        "CommonSounds/SFX_LEVELCOMPLETE.mp3",
        "music/lockscreen_bgm.mp3",
    };
    // The cast turns a negative value into a huge one, so this single check catches both ends.
    return size_t(type) < std::size(kFiles) ? kFiles[size_t(type)] : "";
}

void MusicManagerCC::playBGM(BGMTypeEnum type)
{
    currentBGMFile = getBGMFileName(type);
    AudioManager::getInstance()->playBGM(currentBGMFile, true);
}

void MusicManagerCC::playBGMV2(Node* node, BGMTypeEnum type)
{
    currentBGMFile = getBGMFileName(type);
    AudioManager::getInstance()->playBGMFadeInOutV2(node, currentBGMFile);
}

void MusicManagerCC::fadeInBGM(BGMTypeEnum type)
{
    fadeInBGM(getBGMFileName(type));
}

void MusicManagerCC::fadeInBGM(const std::string& file)
{
    currentBGMFile = file;
    AudioManager::getInstance()->playBGMFadeInOut(file);
}

void MusicManagerCC::fadeOutBGM()
{
    AudioManager::getInstance()->fadeOut();
}

void MusicManagerCC::pauseBGM()
{
    if (currentBGM_ != BGMTypeEnum::none) fadeOutBGM();
}

// Asks for the file again with playBGM(), which also sets currentBGMFile back to it.
void MusicManagerCC::resumeBGM()
{
    if (currentBGM_ != BGMTypeEnum::none) playBGM(currentBGM_);
}
