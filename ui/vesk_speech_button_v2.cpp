#include "ui/vesk_speech_button_v2.h"

#include "audio/tts_cloud_v2.h"
#include "foundation/localization_manager.h"
#include "foundation/native_alert.h"

VeskSpeechButtonV2* VeskSpeechButtonV2::create()
{
    return make<VeskSpeechButtonV2>();
}

VeskSpeechButtonV2::~VeskSpeechButtonV2()
{
    if (isPlaying()) TTSCloudV2::getInstance()->stop();
}

static void showConnectionAlert()
{
    auto* texts = LocalizationManager::getInstance();
    NativeAlert::show(texts->getStringForKey("alert_internet_connection_title"),
                      texts->getStringForKey("alert_internet_connection_desc"), texts->getStringForKey("OK"));
}

void VeskSpeechButtonV2::play(bool showAlert)
{
    begin();
    turnMusicDown();
    TTSCloudV2::getInstance()->stop();
    TTSCloudV2::getInstance()->play(getSentence(), guard([this, showAlert](bool spoken) {
                                        Ref<VeskSpeechButtonV2> keep(this);
                                        auto block = speechDoneBlock_;
                                        if (block) block(spoken);
                                        if (!spoken && showAlert) showConnectionAlert();
                                        speechDone();
                                    }));
}

void VeskSpeechButtonV2::autoPlayWithStart(bool showAlert)
{
    if (canAutoPlay()) play(showAlert);
}

void VeskSpeechButtonV2::stop()
{
    TTSCloudV2::getInstance()->stop();
    end();
}

void VeskSpeechButtonV2::speechDone()
{
    speechDoneBlock_ = nullptr;
    countReplay();
    end();
}
