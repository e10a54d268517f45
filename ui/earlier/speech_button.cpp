#include "ui/earlier/speech_button.h"

#include <algorithm>

#include "audio/audio_manager.h"
#include "audio/speech_store.h"
#include "foundation/game_log_generator.h"

bool SpeechButton::init()
{
    if (!VeskButtonCC::init()) return false;
    loadTextures("Common/speaker_normal.png", "Common/speaker_play.png", "");
    setTouchEventListener([this](Widget*, TouchEvent event) {
        if (event == TouchEvent::began && speechEnabled && !playing_) onSpeechPressed();
    });
    return true;
}

SpeechButton::~SpeechButton()
{
    restoreMusic();
}

void SpeechButton::setSpeechSentence(const std::string& text)
{
    sentence_ = SpeechStore::getInstance()->tune(text);
}

void SpeechButton::hideButton()
{
    setVisible(false);
    playing_ = false;
    onPressStateChangedToNormal();
}

void SpeechButton::showButton()
{
    setVisible(true);
    onPressStateChangedToNormal();
}

void SpeechButton::begin()
{
    turn_ = std::make_shared<int>();
    playing_ = true;
    autoPlayOnStart_ = false;
    onPressStateChangedToPressed();
}

void SpeechButton::end()
{
    turn_ = nullptr;
    playing_ = autoPlayOnStart_ = false;
    restoreMusic();
    onPressStateChangedToNormal();
}

void SpeechButton::countReplay()
{
    GameLogGenerator::getInstance()->soundPlay();
}

// The volume is the stored setting, so it must come back whatever happens, and also when
// one button speaks before the other has ended.
static int lowering = 0, savedVolume = 0;

void SpeechButton::turnMusicDown()
{
    if (std::exchange(musicIsDown_, true) || ++lowering > 1) return;
    savedVolume = AudioManager::getInstance()->getVolumeBGM();
    AudioManager::getInstance()->setVolumeBGM(std::max(0, savedVolume - 3));
}

void SpeechButton::restoreMusic()
{
    if (std::exchange(musicIsDown_, false) && --lowering == 0) AudioManager::getInstance()->setVolumeBGM(savedVolume);
}

std::function<void(bool)> SpeechButton::guard(std::function<void(bool)> done) const
{
    return [turn = std::weak_ptr<int>(turn_), done = std::move(done)](bool spoken) {
        if (!turn.expired()) done(spoken);
    };
}

void SpeechButton::onPressStateChangedToNormal()
{
    if (!playing_ && speechEnabled) VeskButtonCC::onPressStateChangedToNormal();
}

void SpeechButton::onPressStateChangedToPressed()
{
    VeskButtonCC::onPressStateChangedToPressed();
}
