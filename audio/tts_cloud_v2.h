#pragma once

#include "gamekit/tts_engine_base.h"

// The app's speech.
class TTSCloudV2 : public HalvoGameCommon::TTSEngineBase
{
public:
    static TTSCloudV2* getInstance();

    void play(const std::string& text, std::function<void(bool)> done) override;
    void preloadV(const std::vector<std::string>& texts, std::function<void(bool)> done) override;
    void stop() override {}
    void setCallbackEnable(bool enable) override { callbackEnabled_ = enable; }
    bool isCached(const std::string&) const override { return false; }

private:
    TTSCloudV2() = default;
    void fail(std::function<void(bool)> done);

    bool callbackEnabled_ = true;
};
