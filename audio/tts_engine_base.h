#pragma once

#include <functional>
#include <string>
#include <vector>

namespace HalvoGameCommon
{

// What speaks for the TTSManager. Texts may be SSML.
class TTSEngineBase
{
public:
    virtual ~TTSEngineBase() = default;

    // `done` hears later whether that went well, while callbacks are enabled. A text that somebody asked for may take
    // its time; one that comes by itself is given up after some seconds.
    virtual void play(const std::string& text, bool isAskedFor, std::function<void(bool)> done) = 0;
    virtual bool isWaiting() const = 0; // for a text that isn't there yet
    virtual void preloadV(const std::vector<std::string>& texts, std::function<void(bool)> done) = 0;
    virtual void stop() = 0;
    virtual void setCallbackEnable(bool enable) = 0;
    virtual bool isCached(const std::string& text) const = 0;

    static std::function<TTSEngineBase*()> _ttsEngineCreator;
};

} // namespace HalvoGameCommon
