#include "gamekit/tts_manager.h"

#include "app/halvo_game_controller.h"
#include "audio/tts_cloud_v2.h"
#include "foundation/native_alert.h"

namespace HalvoGameCommon
{

TTSManager* TTSManager::getInstance()
{
    static TTSManager manager;
    return &manager;
}

static void showConnectionAlert()
{
    auto* texts = HalvoGameController::getInstance();
    NativeAlert::show(texts->getStringForKey("alert_internet_connection_title"),
                      texts->getStringForKey("alert_internet_connection_desc"), texts->getStringForKey("OK"));
}

void TTSManager::play(const std::string& text, bool showAlert, std::function<void(bool)> done)
{
    TTSCloudV2::getInstance()->play(text, [showAlert, done = std::move(done)](bool spoken) {
        if (!spoken && showAlert) showConnectionAlert();
        if (done) done(spoken);
    });
}

void TTSManager::stop()
{
    TTSCloudV2::getInstance()->stop();
}

std::string TTSManager::convertToSSMLCardinal(const std::string& number) const
{
    return "<speak><say-as interpret-as=\"cardinal\">" + number + "</say-as></speak>";
}

} // namespace HalvoGameCommon
