#include "engine/sound/sound_mixer.h"

#include <SDL.h>
#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <chrono>
#include <csignal>
#include <thread>

#include "engine/sound/sound.h"
#include "tests/engine/services/writable_folder.h"
#include "tests/engine/sound/wave.h"

using namespace engine;

// The device is a file, so what would be heard can be read.
class SoundMixerTest : public WritableFolder
{
protected:
    SoundMixerTest()
    {
        SDL_setenv("SDL_AUDIODRIVER", "disk", 1);
        SDL_setenv("SDL_DISKAUDIOFILE", writable("heard").c_str(), 1);
        SDL_setenv("SDL_DISKAUDIODELAY", "1", 1);
    }
    ~SoundMixerTest() override { SDL_setenv("SDL_AUDIODRIVER", "dummy", 1); }

    std::shared_ptr<Sound> makeSound(double seconds, int16_t sample)
    {
        auto sound = Sound::create(makeWave(seconds, sample));
        sound->prepareSamples();
        while (sound->decodeMore()) {
        }
        return sound;
    }
    void play(double seconds)
    {
        uintmax_t end = std::filesystem::file_size(writable("heard")) + uintmax_t(seconds * SoundDecoder::kRate) * 4;
        while (std::filesystem::file_size(writable("heard")) < end)
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    std::vector<int> record(double seconds = 0.5) // what the left side plays
    {
        play(seconds);
        std::string bytes = files->getString(writable("heard"));
        mixer.close(); // may still write silence
        std::vector<int> heard;
        for (size_t i = 0; i + 4 <= bytes.size(); i += 4) heard.push_back(*reinterpret_cast<const int16_t*>(&bytes[i]));
        return heard;
    }
    // How many frames had each loudness, silence left out.
    std::map<int, int> listen()
    {
        std::map<int, int> heard;
        for (int sample : record()) ++heard[sample];
        heard.erase(0);
        return heard;
    }
    SoundMixer mixer;
};

TEST_F(SoundMixerTest, AddsUpWhatPlays)
{
    ASSERT_TRUE(mixer.open());
    mixer.setAllPaused(true);
    mixer.start(1, makeSound(0.1, 1000), false, 1, 1, false);
    mixer.start(2, makeSound(0.2, 3000), false, 0.5f, 1, false);
    mixer.start(3, makeSound(0.1, 7000), false, 1, 1, true);
    mixer.setAllPaused(false);
    EXPECT_EQ(listen(), (std::map<int, int>{{2500, 4800}, {1500, 4800}}));
}

TEST_F(SoundMixerTest, ASoundStartedTwiceAtOneMomentIsHeardOnce)
{
    auto bump = makeSound(10, 3000);
    constexpr float kSlowly = 0.1f; // it still plays when the last one starts
    ASSERT_TRUE(mixer.open());
    mixer.setAllPaused(true);
    for (int id = 1; id <= 8; ++id) mixer.start(id, bump, false, 1, kSlowly, false);
    mixer.start(9, bump, false, 0.5f, kSlowly, false);
    mixer.setAllPaused(false);
    play(0.2);
    mixer.start(10, bump, false, 1, kSlowly, false);
    auto heard = record();
    EXPECT_EQ(*std::ranges::find_if(heard, [](int sample) { return sample != 0; }), 4500);
    EXPECT_EQ(heard.back(), 7500);
}

TEST_F(SoundMixerTest, LoopsAndClips)
{
    ASSERT_TRUE(mixer.open());
    mixer.setAllPaused(true);
    mixer.start(1, makeSound(0.01, 20000), true, 1, 1, false);
    mixer.start(2, makeSound(0.1, 20000), false, 1, 2, false);
    mixer.setAllPaused(false);
    auto heard = listen();
    EXPECT_EQ(heard[32767], 2400);
    EXPECT_GT(heard[20000], 2400);
    EXPECT_EQ(heard.size(), 2u);
}

TEST_F(SoundMixerTest, ACutSoundFadesAtOnce)
{
    const std::pair<const char*, std::function<void()>> cuts[] = {
        {"stopped", [this] { mixer.stop(1); }},
        {"paused", [this] { mixer.setPaused(1, true); }},
        {"replaced", [this] { mixer.start(1, makeSound(0.1, 0), false, 1, 1, false); }},
    };
    for (auto& [how, cut] : cuts) {
        SCOPED_TRACE(how);
        ASSERT_TRUE(mixer.open());
        mixer.start(1, makeSound(0.1, 12000), true, 1, 1, false);
        play(0.2);
        cut();
        std::vector<int> heard = record();
        // From the end: silence, the fade, the sound.
        auto last = std::find_if(heard.rbegin(), heard.rend(), [](int sample) { return sample != 0; });
        auto loud = std::find(last, heard.rend(), 12000);
        ASSERT_NE(loud, heard.rend());
        ASSERT_NE(last, heard.rbegin());
        EXPECT_GT(loud - last, SoundDecoder::kRate * 5 / 1000);
        EXPECT_LT(loud - last, SoundDecoder::kRate / 100);
        for (auto sample = last; sample < loud; ++sample) EXPECT_LT(sample[1] - sample[0], 60);
    }
}

TEST_F(SoundMixerTest, SoundsGoOnUnheardUntilALostDeviceIsBack)
{
    auto wait = [this](auto isDone) {
        for (int i = 0; i < 3000 && !isDone(); ++i) {
            std::this_thread::sleep_for(std::chrono::milliseconds(10));
            mixer.recover();
        }
        return isDone();
    };
    std::signal(SIGPIPE, SIG_IGN);
    std::string pipe = writable("pipe"), heard = writable("heard");
    ASSERT_EQ(mkfifo(pipe.c_str(), 0600), 0);
    int reader = open(pipe.c_str(), O_RDONLY | O_NONBLOCK);
    SDL_setenv("SDL_DISKAUDIOFILE", pipe.c_str(), 1);
    ASSERT_TRUE(mixer.open());
    close(reader);
    SDL_setenv("SDL_DISKAUDIOFILE", writable("no/folder").c_str(), 1);
    SDL_setenv("SDL_AUDIODRIVER", "dummy", 1); // what else can be opened isn't where it is heard
    ASSERT_TRUE(wait([] { return SDL_GetCurrentAudioDriver() == std::string("dummy"); }));

    mixer.start(1, makeSound(0.1, 1000), true, 1, 1, false);
    mixer.start(2, makeSound(0.01, 5000), false, 1, 1, false);
    std::this_thread::sleep_for(std::chrono::seconds(1)); // the second ends
    mixer.setAllPaused(true);
    SDL_setenv("SDL_DISKAUDIOFILE", heard.c_str(), 1);
    ASSERT_TRUE(wait([&] { return std::filesystem::exists(heard) && std::filesystem::file_size(heard) > 40000; }));
    mixer.setAllPaused(false);
    std::vector<int> samples = record();
    EXPECT_EQ(samples[9000], 0);
    EXPECT_EQ(samples.back(), 1000);
    EXPECT_EQ(std::ranges::max(samples), 1000);
}

TEST_F(SoundMixerTest, ALongSoundIsDecodedAsItPlaysAndGoesRoundWithoutAGap)
{
    auto music = Sound::create(makeWave(21, 1000, SoundDecoder::kRate));
    ASSERT_TRUE(music->isLong());
    ASSERT_TRUE(mixer.open());
    mixer.start(1, music, true, 1, 10, false);
    std::vector<int> heard = record(5);
    auto first = std::ranges::find(heard, 1000);
    EXPECT_GT(heard.end() - first, 4 * SoundDecoder::kRate);
    EXPECT_EQ(std::count(first, heard.end(), 1000), heard.end() - first);
    EXPECT_EQ(music->getReady(), 0U);
}
