/*
 * Checks speech by the device and the lengths of recorded voices. For the first, a host that
 * answers at once stands behind TTSEngine, so the callbacks can be counted without waiting. For
 * the second, TellTime reads a packed list of lengths that belongs to one language.
 */
#include <cstdlib>

#include "audio/earlier/tell_time.h"
#include "audio/earlier/tts_engine.h"
#include "foundation/language_manager.h"
#include "tests/foundation/device.h"

class DeviceVoicesTest : public Device
{
protected:
    struct SpeakingHost : TestHost {
        void initSpeech(const std::string&, std::function<void(int)> ready, std::function<void()> done) override
        {
            ready(1);
            spoken = std::move(done);
        }
        void speak(const std::string& text) override
        {
            texts.push_back(text);
            // Reports the end before speak() returns. initSpeech() must have run first, since it
            // stores this callback.
            spoken();
        }
        // Ends the whole test run if it is called in this process, so destroy() below must not get
        // here.
        void shutdownSpeech() override { std::abort(); }

        std::vector<std::string> texts;
        std::function<void()> spoken;
    };
};

TEST_F(DeviceVoicesTest, TheDevicesSpeechReportsAndMayAbortAtItsEnd)
{
    auto own = std::make_unique<SpeakingHost>();
    // Kept because the host takes ownership on the next line; it is valid while that host is in
    // place.
    auto* device = own.get();
    Host::setInstance(std::move(own));
    TTSEngine::init("en");
    // No callbacks are set yet. The text still reaches the device, which makes two texts but one
    // counted end.
    TTSEngine::speech("nobody listens");
    int status = 0, done = 0;
    TTSEngine::setInitCallback([&](int value) { status = value; });
    TTSEngine::setDoneCallback([&] { ++done; });
    TTSEngine::init("en");
    TTSEngine::speech("one");
    TTSEngine::stop();
    TTSEngine::destroy();
    EXPECT_EQ(status, 1);
    EXPECT_EQ(done, 1);
    EXPECT_EQ(device->texts.size(), 2u);
    // The callbacks refer to local variables and must not outlive them.
    TTSEngine::setInitCallback(nullptr);
    TTSEngine::setDoneCallback(nullptr);
}

TEST_F(DeviceVoicesTest, LengthsOfVoicesAreThoseOfTheLanguage)
{
    auto* lengths = TellTime::getInstance();
    pack("ko.lproj/audiofileinfo.json", R"({"seven.mp3": 1.5, "eight.mp3": 2, "nine.mp3": "long"})");
    EXPECT_EQ(lengths->getDuration("seven.mp3"), 0);
    LanguageManager::getInstance()->applyLanguage(8);
    lengths->refresh();
    // The name behind the last slash or backslash decides. A length that is no number counts as 0,
    // like an empty path.
    for (auto [path, length] : {std::pair("seven.mp3", 1.5), {"voice/ko/eight.mp3", 2}, {"a\\nine.mp3", 0}, {"", 0}})
        EXPECT_EQ(lengths->getDuration(path), length) << path;
    LanguageManager::getInstance()->applyLanguage(0);
    lengths->refresh();
    EXPECT_EQ(lengths->getDuration("seven.mp3"), 0);
}
