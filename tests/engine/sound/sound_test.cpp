#include "engine/sound/sound.h"

#include <algorithm>
#include <filesystem>
#include <gtest/gtest.h>

#include "engine/services/files.h"
#include "tests/engine/sound/wave.h"

using namespace engine;

static std::string sample(const char* name)
{
    return Files::getInstance()->getString(std::filesystem::absolute("tests/engine/sound") / name);
}

TEST(Sound, KnowsItsLengthAndDecodesAllOfIt)
{
    // The MP3 has no length of its own, and its bit rate changes.
    for (auto& [kind, bytes, seconds] : {std::tuple("wav", makeWave(0.25, 900, 8000), 0.25),
                                         {"opus", sample("tone.opus"), 0.5},
                                         {"ogg", sample("tone.ogg"), 0.5},
                                         {"mp3", sample("hush.mp3"), 2.06}}) {
        SCOPED_TRACE(kind);
        auto sound = Sound::create(bytes);
        ASSERT_TRUE(sound);
        EXPECT_NEAR(sound->getSeconds(), seconds, 0.03);
        EXPECT_TRUE(sound->prepareSamples());
        while (sound->decodeMore()) {
        }
        EXPECT_TRUE(sound->isDecoded());
        EXPECT_NEAR(double(sound->getReady()) / 2 / SoundDecoder::kRate, seconds, 0.06);
        auto [low, high] = std::minmax_element(sound->getSamples(), sound->getSamples() + sound->getReady());
        EXPECT_GT(*high, 800);
    }
}

// Or a loop would stumble each time it begins anew.
TEST(Sound, KeepsItsLastSamplesThroughAChangeOfRate)
{
    auto sound = Sound::create(makeWave(0.5, 900, 44100));
    sound->prepareSamples();
    while (sound->decodeMore()) {
    }
    EXPECT_NEAR(double(sound->getReady()) / 2, SoundDecoder::kRate / 2, 1);
}

TEST(Sound, RefusesWhatIsNoSound)
{
    for (auto& bytes : {std::string(), std::string("{\"result\":false}"), std::string(5000, '\0'), makeWave(0),
                        sample("tone.ogg").substr(0, 40)})
        EXPECT_FALSE(Sound::create(bytes));
}
