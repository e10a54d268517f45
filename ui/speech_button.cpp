/*
 * Keeps a speaker button's look, the music volume and late callbacks in step with a spoken
 * sentence. A turn runs from begin to end; meanwhile `playing_` blocks further presses and holds
 * the pressed look. Callbacks wrapped by guard are dropped once their turn is over.
 */
#include "ui/speech_button.h"

#include <algorithm>

#include "audio/audio_manager.h"
#include "foundation/game_log_generator.h"
#include "foundation/language_manager.h"
#include "foundation/vesk_util.h"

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

// Later rows come first.
void SpeechButton::setSpeechSentence(std::string text)
{
    std::string language = LanguageManager::getInstance()->getAppLanguageCode();
    auto rows = VeskUtil::readCSV(Files::getInstance()->getString("data/tts.csv"));
    // Each replacement works on the result of the one before, so the order matters. Rows of other
    // languages or with fewer than three fields are skipped.
    for (auto row = rows.rbegin(); row != rows.rend(); ++row)
        if (row->size() >= 3 && row->front() == language) VeskUtil::replaceAll(text, (*row)[1], (*row)[2]);
    sentence_ = std::move(text);
}

void SpeechButton::hideButton()
{
    setVisible(false);
    // This comes first, because the return to the normal look is ignored while `playing_` is set.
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
    // The new token replaces the old one, so callbacks guarded in an earlier turn expire here.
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

// The volume is the stored setting, so it must come back whatever happens.
void SpeechButton::turnMusicDown()
{
    // A second call would save the lowered volume as the real one. From 7 the music goes to 4,
    // from 2 to 0, and the saved value comes back later.
    if (savedVolume_ != kNotLowered) return;
    savedVolume_ = AudioManager::getInstance()->getVolumeBGM();
    AudioManager::getInstance()->setVolumeBGM(std::max(0, savedVolume_ - 3));
}

void SpeechButton::restoreMusic()
{
    if (savedVolume_ != kNotLowered) AudioManager::getInstance()->setVolumeBGM(savedVolume_);
    savedVolume_ = kNotLowered;
}

std::function<void(bool)> SpeechButton::guard(std::function<void(bool)> done) const
{
    // The weak pointer doesn't keep the turn alive. If no turn is running when guard is called,
    // `done` will not run at all.
    return [turn = std::weak_ptr<int>(turn_), done = std::move(done)](bool spoken) {
        if (!turn.expired()) done(spoken);
    };
}

void SpeechButton::onPressStateChangedToNormal()
{
    // Lifting the finger during speech would otherwise show the normal picture too early.
    if (!playing_ && speechEnabled) VeskButtonCC::onPressStateChangedToNormal();
}

void SpeechButton::onPressStateChangedToPressed()
{
    VeskButtonCC::onPressStateChangedToPressed();
}
