#include "ui/earlier/vesk_speech_button_cc.h"

#include "audio/earlier/tts_cloud.h"

VeskSpeechButtonCC* VeskSpeechButtonCC::current_ = nullptr;

VeskSpeechButtonCC* VeskSpeechButtonCC::create()
{
    return make<VeskSpeechButtonCC>();
}

bool VeskSpeechButtonCC::init()
{
    current_ = this;
    return SpeechButton::init();
}

VeskSpeechButtonCC::~VeskSpeechButtonCC()
{
    if (current_ == this) current_ = nullptr;
    if (isPlaying()) TTSCloud::getInstance()->stopSpeech();
}

void VeskSpeechButtonCC::speak(bool automatically)
{
    begin();
    turnMusicDown();
    auto done = guard([this](bool spoken) {
        Ref<VeskSpeechButtonCC> keep(this);
        auto block = speechDoneBlock_;
        if (spoken && block) block();
        speechDone();
    });
    if (getSentence().empty()) return done(false);
    if (automatically)
        TTSCloud::getInstance()->autoplaySpeech(getSentence(), done);
    else
        TTSCloud::getInstance()->playSpeech(getSentence(), done);
}

void VeskSpeechButtonCC::play(std::function<void()> done)
{
    speechDoneBlock_ = std::move(done);
    playSpeech();
}

void VeskSpeechButtonCC::autoPlay(std::function<void()> done)
{
    speechDoneBlock_ = std::move(done);
    autoPlaySpeech();
}

void VeskSpeechButtonCC::autoPlayWithStart(std::function<void()> done)
{
    if (canAutoPlay()) autoPlay(std::move(done));
}

void VeskSpeechButtonCC::stopSpeech()
{
    restoreMusic();
    TTSCloud::getInstance()->stopSpeech();
}

void VeskSpeechButtonCC::stopPlaying()
{
    stopSpeech();
    end();
}

void VeskSpeechButtonCC::speechDone()
{
    speechDoneBlock_ = nullptr;
    countReplay();
    end();
}
