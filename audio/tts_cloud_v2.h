#pragma once

#include <functional>
#include <string>
#include <vector>

// Speaks texts. `done` hears later whether that went well, while callbacks are enabled.
class TTSCloudV2
{
public:
    static TTSCloudV2* getInstance();

    void play(const std::string& text, std::function<void(bool)> done);
    void preloadV(const std::vector<std::string>& texts, std::function<void(bool)> done);
    void stop() {}
    void setCallbackEnable(bool enable) { callbackEnabled_ = enable; }
    bool isCached(const std::string&) const { return false; }

private:
    TTSCloudV2() = default;
    void fail(std::function<void(bool)> done);

    bool callbackEnabled_ = true;
};
