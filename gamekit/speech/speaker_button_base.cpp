#include "gamekit/speech/speaker_button_base.h"

#include "audio/halvo_game_sound_manager.h"
#include "audio/tts_manager.h"
#include "engine/engine.h"
#include "gamekit/speech/spoken_texts.h"
#include "ui/phone_scale.h"

namespace HalvoGameCommon
{

static constexpr char kWaiting[] = "waiting";

SpeakerButtonBase* SpeakerButtonBase::speaking_ = nullptr;

bool SpeakerButtonBase::init()
{
    if (!Widget::init()) return false;
    setTouchEnabled(true);
    setLeastTouchSize(getLeastTouchSize());
    setTouchEventListener([this](Widget*, TouchEvent event) {
        if (event != TouchEvent::began || playing_) return;
        auto clicked = onClicked_;
        if (clicked) clicked();
        start(true);
    });
    return true;
}

SpeakerButtonBase::~SpeakerButtonBase()
{
    silence();
}

void SpeakerButtonBase::onExit()
{
    if (playing_) {
        silence();
        reset();
    }
    Widget::onExit();
}

// --- What to say

void SpeakerButtonBase::setTTSInfo(const std::string& text)
{
    info_.ttsText = text;
    clips_ = getTextClips(text);
    source_ = clips_.empty() ? Source::tts : Source::clips;
}

void SpeakerButtonBase::setTTSCardinalNumber(int number)
{
    setTTSInfo(TTSManager::getInstance()->convertToSSMLCardinal(std::to_string(number)));
}

void SpeakerButtonBase::setVoiceSoundInfo(const std::string& name, const std::map<std::string, float>& parameters)
{
    source_ = parameters.empty() ? Source::clips : Source::event;
    info_.voiceName = name;
    info_.voiceParams = parameters;
    if (parameters.empty()) clips_ = {name};
}

void SpeakerButtonBase::setVoiceSoundChain(const std::vector<std::string>& clips)
{
    setVoiceSoundInfo(clips.empty() ? "" : clips.front());
    if (!clips.empty()) clips_ = clips;
}

void SpeakerButtonBase::setVoiceSoundCardinalNumber(int number)
{
    if (number >= 0) setVoiceSoundInfo(HalvoGameSoundManager::getNumberFile(number));
}

// --- Look

void SpeakerButtonBase::change(Look look)
{
    if (look == look_) return;
    look_ = look;
    show(look);
}

void SpeakerButtonBase::onPressStateChangedToNormal()
{
    change(playing_ ? Look::pressed : Look::normal);
}

void SpeakerButtonBase::onPressStateChangedToPressed()
{
    change(Look::pressed);
}

void SpeakerButtonBase::onPressStateChangedToDisabled()
{
    change(Look::disabled);
}

// --- Sound

void SpeakerButtonBase::autoPlayWithStart()
{
    if (autoPlayWithStart_ && !playing_) start(false);
}

void SpeakerButtonBase::start(bool alertOnFailure)
{
    if (auto* other = speaking_; other && other != this) {
        other->silence();
        other->finish(false);
    }
    speaking_ = this;
    playing_ = true;
    autoPlayWithStart_ = false;
    if (isEnabled()) change(Look::pressed);
    turnMusicDown();

    turn_ = std::make_shared<int>();
    auto done = [this, turn = std::weak_ptr<int>(turn_)](bool spoken) {
        if (!turn.expired()) finish(spoken);
    };
    const std::string& first = source_ == Source::tts     ? info_.ttsText
                               : source_ == Source::clips ? clips_.front()
                                                          : info_.voiceName;
    if (first.empty())
        scheduleOnce([done](float) { done(false); }, 0.2f, "nothing to say");
    else if (source_ == Source::tts)
        speak(alertOnFailure, done);
    else
        playVoice(done);
}

void SpeakerButtonBase::speak(bool alertOnFailure, std::function<void(bool)> done)
{
    TTSManager::getInstance()->stop();
    schedule([this](float) { showWaiting(TTSManager::getInstance()->isWaiting()); }, kWaiting, 0.3f);
    TTSManager::getInstance()->play(info_.ttsText, alertOnFailure, std::move(done));
}

// Three dots that light up in turn, on a plate that covers the picture.
void SpeakerButtonBase::showWaiting(bool isWaiting)
{
    constexpr float kBeat = 0.3f;
    constexpr int kDots = 3, kDim = 70;
    if (!isWaiting && !waitingSign_) return;
    if (!waitingSign_) {
        auto [width, height] = getContentSize();
        float radius = 0.42f * std::min(width, height);
        auto* plate = DrawNode::create();
        plate->drawSolidCircle({}, radius, Color::white);
        plate->setPosition(width / 2, height / 2);
        addInternalChild(waitingSign_ = plate, kTitleZ);
        for (int i = 0; i < kDots; ++i) {
            auto* dot = DrawNode::create();
            dot->drawSolidCircle({0.55f * radius * float(i - 1), 0}, 0.19f * radius, Color::black);
            dot->setOpacity(kDim);
            dot->runAction(act::repeatForever(
                act::sequence({act::delay(kBeat * float(i)), act::fadeTo(kBeat, 255), act::fadeTo(kBeat, kDim),
                               act::delay(kBeat * float(kDots - 1 - i))})));
            plate->addChild(dot);
        }
    }
    waitingSign_->setVisible(isWaiting);
}

void SpeakerButtonBase::playVoice(std::function<void(bool)> done)
{
    auto* sounds = HalvoGameSoundManager::getInstance();
    chain_->stop();
    sounds->cutAllVoice(); // games may wait for their end
    if (source_ == Source::clips) return chain_->play(clips_, [done] { done(true); });
    voiceId_ = sounds->playVoiceSoundWithParam(info_.voiceName, info_.voiceParams, false, 1, 1,
                                               [done](int, const std::string&) { done(true); });
}

void SpeakerButtonBase::finish(bool spoken)
{
    Ref<SpeakerButtonBase> keep(this);
    reset();
    auto finished = onSoundFinished_;
    if (finished) finished(spoken);
}

void SpeakerButtonBase::silence()
{
    turn_ = nullptr;
    if (speaking_ == this) speaking_ = nullptr;
    chain_->stop();
    if (playing_ && source_ == Source::tts) TTSManager::getInstance()->stop();
    if (playing_ && source_ != Source::tts) HalvoGameSoundManager::getInstance()->stopVoice(voiceId_);
    restoreMusic();
}

void SpeakerButtonBase::stop()
{
    silence();
    auto stopped = onStopped_;
    if (stopped) stopped();
    reset();
}

void SpeakerButtonBase::reset()
{
    turn_ = nullptr;
    if (speaking_ == this) speaking_ = nullptr;
    playing_ = autoPlayWithStart_ = false;
    unschedule(kWaiting);
    showWaiting(false);
    restoreMusic();
    if (isEnabled()) change(Look::normal);
}

void SpeakerButtonBase::turnMusicDown()
{
    if (!turnsMusicDown_ || musicIsDown_) return;
    auto* sounds = HalvoGameSoundManager::getInstance();
    musicIsDown_ = true;
    savedVolume_ = sounds->getBGMSoundVolume();
    sounds->setBGMSoundVolume(0.7f * savedVolume_);
}

void SpeakerButtonBase::restoreMusic()
{
    if (musicIsDown_) HalvoGameSoundManager::getInstance()->setBGMSoundVolume(savedVolume_);
    musicIsDown_ = false;
}

} // namespace HalvoGameCommon
