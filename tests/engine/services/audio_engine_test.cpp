#include "engine/services/audio_engine.h"

#include <chrono>
#include <thread>
#include <zip.h>

#include "engine/base/clock.h"
#include "engine/base/log.h"
#include "tests/engine/services/writable_folder.h"
#include "tests/engine/sound/wave.h"

using namespace engine;

class AudioEngineTest : public WritableFolder
{
protected:
    AudioEngineTest()
    {
        setenv("SDL_AUDIODRIVER", "dummy", 1);
        Clock::getInstance()->simulate(0);
        pack("short.mp3", makeWave(0.5));
        pack("long.mp3", makeWave(2));
    }
    ~AudioEngineTest() override
    {
        audio->end();
        Clock::getInstance()->useRealTime();
    }

    int play(const std::string& file, bool loop = false)
    {
        int id = audio->play(file, loop);
        listen(id);
        return id;
    }
    void listen(int id)
    {
        audio->setFinishCallback(id, [this](int id, auto& file) { ended.emplace_back(id, file); });
    }
    void pass(double seconds)
    {
        Clock::getInstance()->advance(seconds);
        audio->update();
    }

    using Ends = std::vector<std::pair<int, std::string>>;
    Ends ended;
    AudioEngine* audio = AudioEngine::getInstance();
};

TEST_F(AudioEngineTest, ASoundEndsOnceAfterItsLength)
{
    int id = play("short.mp3");
    EXPECT_GE(id, 1);
    EXPECT_FLOAT_EQ(audio->getDuration(id), 0.5f);
    pass(0.4);
    EXPECT_TRUE(audio->isPlaying(id));
    EXPECT_TRUE(ended.empty());
    pass(0.2);
    pass(0.2);
    EXPECT_EQ(ended, (Ends{{id, "short.mp3"}}));
    EXPECT_FALSE(audio->isPlaying(id));
    EXPECT_EQ(audio->getDuration(id), -1);
}

TEST_F(AudioEngineTest, PausesTakeNoTime)
{
    int one = play("short.mp3"), all = play("short.mp3");
    pass(0.3);
    audio->pause(one);
    pass(0.1);
    audio->pauseAll();
    int later = play("short.mp3");
    pass(5);
    audio->resumeAll();
    EXPECT_TRUE(ended.empty());
    pass(0.15);
    EXPECT_EQ(ended, (Ends{{all, "short.mp3"}}));
    pass(5);
    EXPECT_EQ(ended.back().first, later);
    audio->resume(one);
    pass(0.15);
    EXPECT_EQ(ended.size(), 2u);
    pass(0.1);
    EXPECT_EQ(ended.back().first, one);
}

TEST_F(AudioEngineTest, ALoopEndsOnlyByStopAndSilently)
{
    int id = play("short.mp3", true);
    pass(100);
    EXPECT_TRUE(audio->isPlaying(id));
    audio->stop(id);
    pass(1);
    EXPECT_FALSE(audio->isPlaying(id));
    EXPECT_TRUE(ended.empty());
}

TEST_F(AudioEngineTest, ReportsAnEndThatCameBeforeTheCallback)
{
    int id = audio->play("short.mp3");
    pass(1);
    listen(id);
    EXPECT_TRUE(ended.empty());
    pass(0);
    pass(0);
    EXPECT_EQ(ended, (Ends{{id, "short.mp3"}}));
}

TEST_F(AudioEngineTest, CallbacksMayPlayStopAndUncache)
{
    int next = 0, first = audio->play("short.mp3"), second = play("short.mp3"), third = play("long.mp3");
    audio->setFinishCallback(first, [&](int, auto&) {
        next = play("short.mp3");
        audio->stop(second);
        audio->uncache("long.mp3");
    });
    pass(0.6);
    pass(0);
    EXPECT_EQ(ended, (Ends{{third, "long.mp3"}}));
    pass(0.6);
    EXPECT_EQ(ended.back().first, next);
}

TEST_F(AudioEngineTest, WhatCantPlayGivesNone)
{
    forgetMissing();
    pack("broken.mp3", "<html>");
    EXPECT_EQ(audio->play("none.mp3"), AudioEngine::kNone);
    EXPECT_EQ(audio->play("broken.mp3"), AudioEngine::kNone);
    int missing = 0;
    eachMissing([&](auto& kind, auto&) { missing += kind == "sound"; });
    EXPECT_EQ(missing, 2);

    for (int i = 0; i < 32; ++i) EXPECT_NE(play("short.mp3"), AudioEngine::kNone);
    EXPECT_EQ(play("short.mp3"), AudioEngine::kNone);
    pass(1);
    EXPECT_NE(play("short.mp3"), AudioEngine::kNone);
}

TEST_F(AudioEngineTest, AFileWrittenAnewIsReadAnew)
{
    std::string speech = writable("speech.mp3");
    ASSERT_TRUE(files->writeString(makeWave(1), speech));
    EXPECT_FLOAT_EQ(audio->getDuration(audio->play(speech)), 1);
    ASSERT_TRUE(files->writeString(makeWave(3), speech));
    EXPECT_FLOAT_EQ(audio->getDuration(audio->play(speech)), 3);
}

TEST_F(AudioEngineTest, PreloadingReportsLater)
{
    std::vector<bool> loaded;
    for (auto file : {"short.mp3", "event/name", ""}) audio->preload(file, [&](bool ok) { loaded.push_back(ok); });
    audio->preload("short.mp3");
    EXPECT_TRUE(loaded.empty());
    pass(0);
    EXPECT_EQ(loaded, (std::vector<bool>{true, false, false}));
}

TEST_F(AudioEngineTest, ADeviceChangesNothingAboutTheEnd)
{
    Clock::getInstance()->useRealTime();
    auto start = std::chrono::steady_clock::now();
    int id = play("short.mp3");
    std::chrono::duration<double> passed{};
    while (ended.empty() && passed.count() < 5) {
        std::this_thread::sleep_for(std::chrono::milliseconds(5));
        audio->update();
        passed = std::chrono::steady_clock::now() - start;
    }
    EXPECT_EQ(ended, (Ends{{id, "short.mp3"}}));
    EXPECT_GE(passed.count(), 0.49);
}

class SoundBankTest : public AudioEngineTest
{
protected:
    SoundBankTest()
    {
        std::string one = makeWave(1), plus = makeWave(0.25);
        std::string described = R"({"Voice/Sum": {"sounds": ["n/{num1}.mp3", "Plus Sign.mp3", "n/{num2}.mp3"]},
                                    "song": {"sounds": ["n/100.mp3"], "loop": true}, "odd": 3})";
        zip_t* bank = zip_open((files->getBundlePath() + "game.bank").c_str(), ZIP_CREATE, nullptr);
        for (auto& [name, content] :
             {std::pair("events.json", &described), {"n/100.mp3", &one}, {"n/23.mp3", &one}, {"Plus Sign.mp3", &plus}})
            zip_file_add(bank, name, zip_source_buffer(bank, content->data(), content->size(), 0), 0);
        EXPECT_EQ(zip_close(bank), 0);
        audio->loadBank("game.bank");
    }
};

TEST_F(SoundBankTest, ListsAndForgetsItsEvents)
{
    EXPECT_EQ(audio->getBankEvents(files->getBundlePath() + "game.bank"),
              (std::vector<std::string>{"event:/n/100", "event:/n/23", "event:/plus_sign", "event:/song",
                                        "event:/voice/sum"}));
    int id = audio->playEvent("song");
    listen(id);
    pass(50);
    EXPECT_TRUE(audio->isPlaying(id));
    audio->unloadBank("game.bank");
    pass(0);
    EXPECT_EQ(ended, (Ends{{id, "song"}}));
    EXPECT_TRUE(audio->getBankEvents("game.bank").empty());
    EXPECT_EQ(audio->playEvent("song"), AudioEngine::kNone);
}

TEST_F(SoundBankTest, ParametersChooseTheSounds)
{
    int id = audio->playEvent("Voice/SUM", 1, 1, {{"num1", 100}, {"num2", 23}});
    listen(id);
    EXPECT_FLOAT_EQ(audio->getDuration(id), 2.25f);
    pass(1.1);
    pass(1.1);
    EXPECT_TRUE(ended.empty());
    pass(0.1);
    EXPECT_EQ(ended, (Ends{{id, "Voice/SUM"}}));
    EXPECT_FLOAT_EQ(audio->getDuration(audio->playEvent("voice/sum", 1, 1, {{"num1", 7}, {"num2", 23}})), 1.25f);
}
