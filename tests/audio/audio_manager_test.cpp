/*
 * Plays music and effects through AudioManager and asks the sound managers and the engine what can
 * be heard. The managers are single instances that the tests share, so the fixture resets
 * AudioManager at the start and stops its sounds at the end. Time passes only where a test lets
 * it: frames() moves the clock and the director together, and fades and ends are checked between
 * such steps.
 */
#include "audio/audio_manager.h"

#include "app/app_controller.h"
#include "audio/game_sound_manager.h"
#include "audio/halvo_game_sound_manager.h"
#include "audio/music_manager_cc.h"
#include "engine/services/audio_engine.h"
#include "foundation/language_manager.h"
#include "tests/engine/sound/wave.h"
#include "tests/foundation/device.h"

using HalvoGameCommon::HalvoGameSoundManager;

class AudioManagerTest : public Device
{
protected:
    AudioManagerTest()
    {
        // SDL's dummy driver needs no sound card.
        setenv("SDL_AUDIODRIVER", "dummy", 1);
        for (auto file : {"a.mp3", "b.mp3", "c.mp3", "ding.mp3"}) pack(file, makeWave(1));
        audio->reset();
    }
    ~AudioManagerTest() override
    {
        audio->stopBGM();
        audio->stopEffectAll();
    }

    void frames(double seconds)
    {
        // The 0.5 rounds to the nearest frame, so a product just below a whole number loses none:
        // 0.7 seconds are 42 frames.
        for (int i = 0; i < int(seconds * 60 + 0.5); ++i) {
            wait(1 / 60.);
            Director::getInstance()->runFrame(1 / 60.f);
        }
    }
    int getMusic() const { return HalvoGameSoundManager::getInstance()->getCurrentBGMId(); }
    static bool isHeard(int id) { return AudioEngine::getInstance()->isPlaying(id); }

    AudioManager* audio = AudioManager::getInstance();
};

TEST_F(AudioManagerTest, OneMusicGivesWayToTheNext)
{
    // The musics overlap while one fades: half a second after the change both are heard, after 0.7
    // seconds the old one is gone.
    audio->playBGMFadeInOut("a.mp3");
    int a = getMusic();
    frames(2);
    audio->playBGMFadeInOut("b.mp3");
    int b = getMusic();
    frames(0.5);
    EXPECT_TRUE(isHeard(a) && isHeard(b));
    frames(0.2);
    EXPECT_FALSE(isHeard(a));

    audio->playBGMFadeInOut("c.mp3");
    audio->playBGMFadeInOut("a.mp3"); // before anything has gone
    int last = getMusic();
    // "b" was still sounding when two more musics were asked for without a frame between. It has
    // to go at once, not at the end of its fade.
    EXPECT_FALSE(isHeard(b));
    frames(1);
    EXPECT_TRUE(isHeard(last));
    EXPECT_EQ(HalvoGameSoundManager::getInstance()->getCurrentBGMName(), "a.mp3");

    audio->playBGM("b.mp3", true);
    EXPECT_FALSE(isHeard(last));
    EXPECT_TRUE(isHeard(getMusic()));
}

TEST_F(AudioManagerTest, MusicThatIsWantedAgainGoesOn)
{
    // Both ways of starting must pick up a music that is fading out, with the same id, instead of
    // starting it anew.
    const std::function<void()> waysToPlay[] = {[this] { audio->playBGM("a.mp3", true); },
                                                [this] { audio->playBGMFadeInOut("a.mp3"); }};
    for (auto& play : waysToPlay) {
        play();
        int music = getMusic();
        frames(1.5);
        audio->fadeOut();
        frames(0.3);
        play();
        // Long enough for the broken-off fade to have ended the music, had it gone on: below, one
        // second is enough for a whole fade.
        frames(2);
        EXPECT_EQ(getMusic(), music);
        EXPECT_TRUE(isHeard(music));
        audio->fadeOut();
        frames(1);
        EXPECT_FALSE(isHeard(music));
        EXPECT_EQ(getMusic(), HalvoGameSoundManager::kNone);
    }
}

TEST_F(AudioManagerTest, NoMusicStartsWhileItIsSwitchedOff)
{
    Ref<Node> node = Node::create();
    AppController::getInstance()->setBGMOn(false);
    audio->playBGM("a.mp3", true);
    audio->playBGMFadeInOut("a.mp3");
    audio->playBGMFadeInOutV2(node, "a.mp3");
    EXPECT_EQ(getMusic(), HalvoGameSoundManager::kNone);
    AppController::getInstance()->setBGMOn(true);
}

TEST_F(AudioManagerTest, WhatIsHeardStaysInMemory)
{
    audio->playBGM("a.mp3", true);
    int effect = audio->playEffect("ding.mp3").second, music = getMusic();
    // Both sounds are still playing here, so emptying the cache must leave them alone.
    audio->uncache();
    EXPECT_TRUE(isHeard(effect) && isHeard(music));
}

TEST_F(AudioManagerTest, EffectsEndOnceOrAreStopped)
{
    int ends = 0;
    auto count = [&] { ++ends; };
    auto [seconds, id] = audio->playEffect("ding.mp3", false, 1, count);
    EXPECT_FLOAT_EQ(seconds, 1);
    // A file that is missing calls back too, before playEffect returns, so the count is 1 before a
    // frame has run. The sound that plays adds the second end after its one second.
    EXPECT_EQ(audio->playEffect("missing.mp3", false, 1, count).second, -1);
    EXPECT_EQ(ends, 1);
    frames(1.1);
    EXPECT_EQ(ends, 2);

    int loop = GameSoundManager::shared()->playEffectSound("ding.mp3", true);
    audio->playEffect("ding.mp3", false, 1, count);
    // Stops the loop and the single effect. A stopped effect does not call back, so the count
    // stays at 2.
    GameSoundManager::shared()->stopAllEffects();
    frames(2);
    EXPECT_FALSE(isHeard(loop));
    EXPECT_EQ(ends, 2);
}

TEST_F(AudioManagerTest, VolumesAreKept)
{
    auto* sounds = HalvoGameSoundManager::getInstance();
    // Volumes are set in tenths: 3 becomes 0.3. The music takes its volume at once, the voices
    // keep 0.5 until the restart and then have 0.8.
    audio->setVolumeBGM(3);
    audio->setVolumeEffect(8);
    EXPECT_FLOAT_EQ(sounds->getBGMSoundVolume(), 0.3f);
    EXPECT_FLOAT_EQ(sounds->getVoiceSoundVolume(), 0.5f) << "until the next start";
    restart();
    audio->reset();
    EXPECT_EQ(audio->getVolumeBGM(), 3);
    EXPECT_FLOAT_EQ(sounds->getVoiceSoundVolume(), 0.8f);
    // 12 is out of range, and reading it gives 5 instead.
    store->setInt("volume_bgm", 12);
    audio->reset();
    EXPECT_EQ(audio->getVolumeBGM(), 5);
}

TEST_F(AudioManagerTest, SoundsOfALanguage)
{
    // The folder of the language goes right before the file name, behind any folders the path
    // already has.
    LanguageManager::getInstance()->applyLanguage(1);
    EXPECT_EQ(GameSoundManager::getSoundPath("Sounds/help.mp3"), "Sounds/zh_Hans.lproj/help.mp3");
    EXPECT_EQ(GameSoundManager::getSoundPath("help.mp3"), "zh_Hans.lproj/help.mp3");
}
