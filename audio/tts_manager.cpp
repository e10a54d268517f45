/*
 * Passes requests on to the engine that the creator function supplies and adds the alert about the
 * connection. The engine is asked for anew on each call and not kept here. Without one, play() and
 * preloadV() call `done` with false before they return, while the engine's own answers come later.
 */
#include "audio/tts_manager.h"

#include "audio/tts_cloud_v2.h"
#include "foundation/localization_manager.h"
#include "foundation/native_alert.h"

namespace HalvoGameCommon
{

// Other code may set another creator; an empty function means that there is no engine.
std::function<TTSEngineBase*()> TTSEngineBase::_ttsEngineCreator = [] { return TTSCloudV2::getInstance(); };

TTSManager* TTSManager::getInstance()
{
    static TTSManager manager;
    return &manager;
}

static TTSEngineBase* getEngine()
{
    return TTSEngineBase::_ttsEngineCreator ? TTSEngineBase::_ttsEngineCreator() : nullptr;
}

static void showConnectionAlert()
{
    NativeAlert::show(getAppText("alert_internet_connection_title"), getAppText("alert_internet_connection_desc"),
                      getAppText("OK"));
}

void TTSManager::play(const std::string& text, bool isAskedFor, std::function<void(bool)> done)
{
    TTSEngineBase* engine = getEngine();
    if (!engine) {
        if (done) done(false);
        return;
    }
    // The alert is part of the callback, so with TTSCloudV2 setCallbackEnable(false) silences it
    // together with `done`.
    engine->play(text, isAskedFor, [isAskedFor, done = std::move(done)](bool spoken) {
        if (!spoken && isAskedFor) showConnectionAlert();
        if (done) done(spoken);
    });
}

void TTSManager::preloadV(const std::vector<std::string>& texts, std::function<void(bool)> done)
{
    if (auto* engine = getEngine())
        engine->preloadV(texts, std::move(done));
    else if (done)
        done(false);
}

void TTSManager::stop()
{
    if (auto* engine = getEngine()) engine->stop();
}

void TTSManager::setCallbackEnable(bool enable)
{
    if (auto* engine = getEngine()) engine->setCallbackEnable(enable);
}

bool TTSManager::isWaiting() const
{
    auto* engine = getEngine();
    return engine && engine->isWaiting();
}

bool TTSManager::isCached(const std::string& text) const
{
    auto* engine = getEngine();
    return engine && engine->isCached(text);
}

std::string TTSManager::convertToSSMLCardinal(const std::string& number) const
{
    // The speak tag makes the SpeechStore take the text as SSML: it neither tunes nor escapes it,
    // so the number must be fit for XML as it is.
    return "<speak><say-as interpret-as=\"cardinal\">" + number + "</say-as></speak>";
}

} // namespace HalvoGameCommon
