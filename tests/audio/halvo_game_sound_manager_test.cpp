/*
 * Checks how HalvoGameSoundManager finds, plays and ends sounds, both from single files and from
 * the events of a bank. The fixture packs half-second waves and writes a small bank as a zip file.
 * Tests start sounds with listen(), let time go by with pass(), and compare told, which keeps the
 * ids and names in the order in which the ends were reported.
 */
#include "audio/halvo_game_sound_manager.h"

#include <gmock/gmock.h>
#include <zip.h>

#include "engine/engine.h"
#include "tests/gamekit/game_files.h"

using namespace HalvoGameCommon;

class GameSoundsTest : public GameFiles
{
protected:
    GameSoundsTest()
    {
        HalvoGameSoundManager::_numberFormat = "voice/en/number/c_%03d.mp3"; // an app may have left its own
        HalvoGameSoundManager::_voiceFormat = "voice/en/%s";
        for (auto file : {"sounds/x.mp3", "Bell.mp3", "ñu.mp3", "voice/en/number/c_007.mp3", "voice/en/plus.mp3"})
            pack(file, makeWave(0.5));
        zip_t* bank = zip_open((files->getBundlePath() + "sounds/game.bank").c_str(), ZIP_CREATE, nullptr);
        // An event of two sounds, the second chosen by a parameter: num1 = 100 plays "100.mp3".
        // With the last argument 0, libzip does not take over the buffers and reads them in
        // zip_close, so described and sound have to live until then.
        std::string described = R"({"sum": {"sounds": ["sounds/effect/big_bell.mp3", "{num1}.mp3"]}})";
        std::string sound = makeWave(0.5);
        for (auto& [name, content] : {std::pair("events.json", &described),
                                      {"sounds/effect/big_bell.mp3", &sound},
                                      {"menu/deep.mp3", &sound},
                                      {"100.mp3", &sound}})
            zip_file_add(bank, name, zip_source_buffer(bank, content->data(), content->size(), 0), 0);
        EXPECT_EQ(zip_close(bank), 0);
    }

    HalvoGameSoundManager::Callback listen()
    {
        return [this](int id, const std::string& name) { told.emplace_back(id, name); };
    }
    // Ends are noticed in update(), so the clock must move first. A long step still gives the
    // engine a single update.
    void pass(double seconds)
    {
        Clock::getInstance()->advance(seconds);
        AudioEngine::getInstance()->update();
    }

    static constexpr int kNone = HalvoGameSoundManager::kNone;
    std::vector<std::pair<int, std::string>> told;
    HalvoGameSoundManager* sounds = HalvoGameSoundManager::getInstance();
};

TEST_F(GameSoundsTest, NamesBecomeFilesOrEvents)
{
    // The second search path is what lets "Deep.mp3" find "menu/deep" in the bank.
    files->setSearchPaths({"", "menu"});
    // A single file is found with its extension, a sound of the bank without it. Capitals do not
    // matter, even in "Ñ", a space in a bank name stands for an underscore, and a bare name is
    // also looked up through the voice format, as with "PLUS.mp3".
    std::pair<const char*, const char*> cases[] = {
        {"Bell.mp3", "Bell.mp3"},
        {"ÑU.mp3", "ñu.mp3"},
        {"games/PLUS.mp3", "voice/en/plus.mp3"},
        {"Sounds/Effect/Big Bell.mp3", "sounds/effect/big_bell"},
        {"Deep.mp3", "menu/deep"},
        {"sounds", ""}, // a folder
        {"bell", ""},
        {"", ""},
    };
    sounds->loadBank("Sounds/Game.bank");
    HalvoGameSoundManager::HALVO_SOUND_TYPE type;
    for (auto [name, path] : cases) EXPECT_EQ(sounds->getConvertExistPath(name, type), path) << name;
    sounds->unloadBank("Sounds/Game.bank");
    EXPECT_EQ(sounds->getConvertExistPath("Deep.mp3", type), "");
}

TEST_F(GameSoundsTest, EveryEndIsToldOnce)
{
    sounds->loadBank("sounds/game.bank");
    int effect = sounds->playEffectSound("Bell.mp3", false, 1, 1, listen());
    int voice = sounds->playVoiceSoundWithParam("sum", {{"num1", 100}}, false, 1, 1, listen());
    EXPECT_TRUE(told.empty());
    // 1.8 seconds in three steps, longer than the effect's 0.5 and than the event's two sounds of
    // 0.5 even if one follows the other.
    pass(0.6), pass(0.6), pass(0.6);
    EXPECT_EQ(told, (decltype(told){{effect, "Bell.mp3"}, {voice, "sum"}}));

    told.clear();
    EXPECT_EQ(sounds->playEffectSound("none.mp3", false, 1, 1, listen()), kNone);
    EXPECT_EQ(sounds->playVoiceSound("", false, 1, 1, listen()), kNone);
    EXPECT_EQ(sounds->playVoiceSoundWithParam("none", {{"num1", 1}}, false, 1, 1, listen()), kNone);
    EXPECT_EQ(sounds->playBGM("none.mp3", true, 1, listen()), kNone);
    EXPECT_EQ(sounds->cardinalNumber(-1, listen()), kNone);
    // What cannot start still calls back, before the call returns and with kNone as its id. The
    // name is empty except for the event with parameters, which gives the name that was asked for.
    EXPECT_EQ(told, (decltype(told){{kNone, ""}, {kNone, ""}, {kNone, "none"}, {kNone, ""}, {kNone, ""}}));
    std::vector<std::string> missing;
    eachMissing([&](auto& kind, auto& name) { missing.push_back(kind + " " + name); });
    EXPECT_THAT(missing, testing::Contains("sound none.mp3"));
}

TEST_F(GameSoundsTest, WhatIsStoppedEndsSilently)
{
    auto startAll = [this] {
        return std::vector{sounds->playEffectSound("Bell.mp3", false, 1, 1, listen()),
                           sounds->cardinalNumber(7, listen()), sounds->playBGM("ñu.mp3", true, 1, listen())};
    };
    auto ids = startAll();
    // The id belongs to an effect, so stopVoice() must not touch it.
    sounds->stopVoice(ids[0]); // of another kind
    EXPECT_TRUE(AudioEngine::getInstance()->isPlaying(ids[0]));
    sounds->stopEffectSound(ids[0]), sounds->stopVoice(ids[1]), sounds->stopBGM(ids[2]);
    startAll();
    sounds->stopAllEffects(), sounds->stopAllVoice(), sounds->stopBGM();
    // Longer than the sounds last, so an end that was merely delayed would show up in told.
    pass(1), pass(1);
    EXPECT_TRUE(told.empty());
}

TEST_F(GameSoundsTest, VoicesGiveWayToAnother)
{
    sounds->loadBank("sounds/game.bank");
    int clip = sounds->cardinalNumber(7, listen());
    int event = sounds->playVoiceSoundWithParam("sum", {{"num1", 100}}, false, 1, 1, listen());
    int stopped = sounds->cardinalNumber(7, listen());
    // Cutting ends the voices as if they had finished, but their callbacks wait for the next
    // update. That leaves time for stopVoice() to silence one that is already cut, and for a new
    // voice to start without being cut.
    sounds->cutAllVoice();
    sounds->stopVoice(stopped);
    int next = sounds->cardinalNumber(7, listen());
    EXPECT_TRUE(told.empty());
    // Shorter than a clip, so these ends can come from nothing but the cut.
    pass(0.1);
    EXPECT_EQ(told, (decltype(told){{clip, "voice/en/number/c_007.mp3"}, {event, "sum"}}));
    EXPECT_TRUE(AudioEngine::getInstance()->isPlaying(next));
    sounds->stopAllVoice();
}

TEST_F(GameSoundsTest, TheSameMusicStartsOnce)
{
    int id = sounds->playBGM("Bell.mp3", false);
    // The music is already playing, so nothing starts and kNone comes back.
    EXPECT_EQ(sounds->playBGM("Bell.mp3", false), kNone);
    int other = sounds->playBGM("ñu.mp3", true);
    EXPECT_EQ(sounds->getCurrentBGMId(), other);
    // An old id must not stop or forget the music that has taken its place.
    sounds->stopBGM(id);
    EXPECT_EQ(sounds->getCurrentBGMName(), "ñu.mp3");
    sounds->stopBGM(other);
    EXPECT_EQ(sounds->getCurrentBGMName(), "");
    EXPECT_NE(sounds->playBGM("ñu.mp3", true), kNone);
    sounds->stopBGM();
}

TEST_F(GameSoundsTest, AnEndMayStartTheNextSound)
{
    int left = 3;
    // Runs inside update(), from the callback of the voice that has just ended. left goes 3, 2, 1,
    // 0 while three voices start; the fourth call finds 0, lowers it to -1 and starts nothing.
    std::function<void()> next = [&] {
        if (left-- > 0) sounds->playVoiceSound("plus.mp3", false, 1, 1, [&](int, const std::string&) { next(); });
    };
    next();
    for (int i = 0; i < 4; ++i) pass(0.6);
    EXPECT_EQ(left, -1);
}

TEST_F(GameSoundsTest, AnEffectFileKeepsItsPitch)
{
    sounds->loadBank("Sounds/Game.bank");
    // A pitch of 2 would halve the length. The single effect file stays at 0.5 seconds, while the
    // bank's effect and the voice shrink to 0.25.
    EXPECT_NEAR(sounds->getDuration(sounds->playEffectSound("Bell.mp3", false, 1, 2)), 0.5, 0.01);
    EXPECT_NEAR(sounds->getDuration(sounds->playEffectSound("Sounds/Effect/Big Bell.mp3", false, 1, 2)), 0.25, 0.01);
    EXPECT_NEAR(sounds->getDuration(sounds->playVoiceSound("Bell.mp3", false, 1, 2)), 0.25, 0.01);
    sounds->stopAllEffects();
    sounds->stopAllVoice();
    sounds->unloadBank("Sounds/Game.bank");
}
