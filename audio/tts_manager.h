#pragma once

#include <functional>
#include <string>
#include <vector>

namespace HalvoGameCommon
{

// Speaks texts for the kit, plain or SSML. Without an engine every request fails at once.
class TTSManager
{
public:
    static TTSManager* getInstance();

    // `done` hears whether it was spoken to its end. Who has asked for it waits for it, and is told of a missing
    // connection.
    void play(const std::string& text, bool isAskedFor, std::function<void(bool spoken)> done);
    void preload(const std::string& text, std::function<void(bool)> done) { preloadV({text}, std::move(done)); }
    void preloadV(const std::vector<std::string>& texts, std::function<void(bool)> done);
    void stop();
    void setCallbackEnable(bool enable);
    bool isWaiting() const; // for a text that isn't there yet
    bool isCached(const std::string& text) const;
    std::string convertToSSMLCardinal(const std::string& number) const; // read as a number

private:
    TTSManager() = default;
};

} // namespace HalvoGameCommon
