#include "audio/tts_manager.h"

#include "audio/tts_engine_base.h"
#include "host/alert_view.h"
#include "tests/foundation/device.h"

using namespace HalvoGameCommon;

// Speaks when the test says so.
class TestSpeech : public TTSEngineBase
{
public:
    void play(const std::string&, bool, std::function<void(bool)> done) override { ended = std::move(done); }
    void preloadV(const std::vector<std::string>&, std::function<void(bool)> done) override { done(true); }
    void stop() override {}
    void setCallbackEnable(bool) override {}
    bool isWaiting() const override { return bool(ended); }
    bool isCached(const std::string& text) const override { return text == "one"; }

    std::function<void(bool)> ended;
};

class TTSManagerTest : public Device
{
protected:
    TTSManagerTest() { std::swap(choice, TTSEngineBase::_ttsEngineCreator); }
    ~TTSManagerTest() override { std::swap(choice, TTSEngineBase::_ttsEngineCreator); }

    TTSManager* speaker = TTSManager::getInstance();
    TestSpeech speech;
    std::function<TTSEngineBase*()> choice = [this] { return &speech; };
};

TEST_F(TTSManagerTest, AFailureIsShownBeforeItIsTold)
{
    for (bool showAlert : {false, true}) {
        size_t alerts = 100;
        speaker->play("one", showAlert, [&](bool spoken) {
            EXPECT_FALSE(spoken);
            alerts = AlertView::getAlerts().size();
        });
        speech.ended(false);
        EXPECT_EQ(alerts, showAlert ? 1u : 0u);
    }
}

TEST_F(TTSManagerTest, WithoutAnEngineNothingWaits)
{
    TTSEngineBase::_ttsEngineCreator = nullptr;
    std::string told;
    speaker->play("one", true, [&](bool spoken) { told += spoken ? "+" : "-"; });
    speaker->preload("one", [&](bool loaded) { told += loaded ? "+" : "-"; });
    EXPECT_EQ(told, "--");
    EXPECT_FALSE(speaker->isCached("one"));
    TTSEngineBase::_ttsEngineCreator = [this] { return &speech; };
    EXPECT_TRUE(speaker->isCached("one"));
}
