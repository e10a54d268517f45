#include "ui/earlier/vesk_speech_button_v2.h"

#include "audio/tts_manager.h"

using HalvoGameCommon::TTSManager;

VeskSpeechButtonV2* VeskSpeechButtonV2::create()
{
    return make<VeskSpeechButtonV2>();
}

VeskSpeechButtonV2::~VeskSpeechButtonV2()
{
    if (lastSpeaker_ == this) lastSpeaker_ = nullptr;
    if (isPlaying()) TTSManager::getInstance()->stop();
}

void VeskSpeechButtonV2::play(bool showAlert)
{
    if (lastSpeaker_ && lastSpeaker_ != this && lastSpeaker_->isPlaying()) lastSpeaker_->end();
    lastSpeaker_ = this;
    begin();
    turnMusicDown();
    TTSManager::getInstance()->stop();
    TTSManager::getInstance()->play(getSentence(), showAlert, guard([this](bool spoken) {
                                        Ref<VeskSpeechButtonV2> keep(this);
                                        auto block = speechDoneBlock_;
                                        if (block) block(spoken);
                                        speechDone();
                                    }));
}

void VeskSpeechButtonV2::autoPlayWithStart(bool showAlert)
{
    if (canAutoPlay()) play(showAlert);
}

void VeskSpeechButtonV2::stop()
{
    TTSManager::getInstance()->stop();
    end();
}

void VeskSpeechButtonV2::speechDone()
{
    speechDoneBlock_ = nullptr;
    countReplay();
    end();
}
