#pragma once

#include <map>
#include <memory>

#include "audio/tts_engine_base.h"

class SpeechStore;

// The app's speech: whatever a text is, its sound comes from the SpeechStore.
//
// Every callback comes once, and never inside the call; a speech that stop() ends has none.
// setCallbackEnable(false) forgets all that are still to come, for an owner that goes.
class TTSCloudV2 : public HalvoGameCommon::TTSEngineBase
{
public:
    static TTSCloudV2* getInstance();

    void play(const std::string& text, bool isAskedFor, std::function<void(bool)> done) override;
    void preloadV(const std::vector<std::string>& texts, std::function<void(bool)> done) override;
    void stop() override;
    void setCallbackEnable(bool enable) override;
    bool isWaiting() const override;
    bool isCached(const std::string& text) const override;

private:
    struct Speech {
        std::string text;
        std::function<void(bool)> done;
        int voice;
    };

    TTSCloudV2();
    void speak(int id);
    void end(int id, bool heard);
    std::function<void(bool)> guard(std::function<void(bool)> done) const;

    SpeechStore* store_;
    std::map<int, Speech> speeches_; // awaited or heard
    int lastId_ = 0;
    std::shared_ptr<int> owners_; // renewed when callbacks are forgotten
};
