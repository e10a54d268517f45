/*
 * Passes speech requests to a single engine, which is made on first need and then kept. Each
 * request asks getEngine first; without an engine it does nothing, and a given callback hears
 * false.
 */
#include "gamekit/tts_manager.h"

#include "app/halvo_game_controller.h"
#include "foundation/native_alert.h"
#include "gamekit/tts_engine_base.h"

namespace HalvoGameCommon
{

// Empty until a creator is set. getEngine tests it, as calling an empty std::function throws.
std::function<TTSEngineBase*()> TTSEngineBase::_ttsEngineCreator;

TTSManager* TTSManager::getInstance()
{
    static TTSManager manager;
    return &manager;
}

TTSEngineBase* TTSManager::getEngine()
{
    HalvoGameController::getInstance(); // chooses the engine
    // With no creator yet, engine_ stays null and the next request tries again.
    if (!engine_ && TTSEngineBase::_ttsEngineCreator) engine_ = TTSEngineBase::_ttsEngineCreator();
    return engine_;
}

static void showConnectionAlert()
{
    auto* texts = HalvoGameController::getInstance();
    NativeAlert::show(texts->getStringForKey("alert_internet_connection_title"),
                      texts->getStringForKey("alert_internet_connection_desc"), texts->getStringForKey("OK"));
}

void TTSManager::play(const std::string& text, bool showAlert, std::function<void(bool)> done)
{
    if (!getEngine()) {
        if (done) done(false);
        return;
    }
    // The lambda owns done, so the callback doesn't depend on this call's arguments still being
    // there.
    engine_->play(text, [showAlert, done = std::move(done)](bool spoken) {
        if (!spoken && showAlert) showConnectionAlert();
        if (done) done(spoken);
    });
}

void TTSManager::preloadV(const std::vector<std::string>& texts, std::function<void(bool)> done)
{
    if (getEngine())
        engine_->preloadV(texts, std::move(done));
    else if (done)
        done(false);
}

void TTSManager::stop()
{
    if (getEngine()) engine_->stop();
}

void TTSManager::setCallbackEnable(bool enable)
{
    if (getEngine()) engine_->setCallbackEnable(enable);
}

bool TTSManager::isCached(const std::string& text)
{
    // Without an engine, no text counts as cached.
    return getEngine() && engine_->isCached(text);
}

std::string TTSManager::convertToSSMLCardinal(const std::string& number) const
{
    // The number goes in unchanged, so it must be valid XML text.
    return "<speak><say-as interpret-as=\"cardinal\">" + number + "</say-as></speak>";
}

} // namespace HalvoGameCommon
