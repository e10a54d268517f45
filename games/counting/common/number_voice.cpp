#include "games/counting/common/number_voice.h"

#include "audio/tts_manager.h"
#include "gamekit/halvo_game_scene.h"
#include "gamekit/speech/speaker_button.h"

namespace HalvoGameCommon
{

static bool needsSpeech(int number)
{
    constexpr int kLastClip = 999;
    return number > kLastClip || isSettingOn("useTTS");
}

static std::string getSpeech(int number)
{
    return TTSManager::getInstance()->convertToSSMLCardinal(std::to_string(number));
}

bool NumberVoice::init()
{
    speaker_ = SpeakerButton::create("", "");
    speaker_->setVisible(false);
    addChild(speaker_);
    return true;
}

void NumberVoice::prepare(const std::vector<int>& numbers)
{
    std::vector<std::string> texts;
    for (int number : numbers)
        if (needsSpeech(number)) texts.push_back(getSpeech(number));
    if (!texts.empty()) TTSManager::getInstance()->preloadV(texts, [](bool) {});
}

void NumberVoice::say(int number, std::function<void()> done)
{
    auto finish = [done = std::move(done)](bool) {
        if (done) done();
    };
    speaker_->stop();
    if (!needsSpeech(number))
        speaker_->setVoiceSoundCardinalNumber(number);
    else if (TTSManager::getInstance()->isCached(getSpeech(number)))
        speaker_->setTTSCardinalNumber(number);
    else
        return finish(false);
    speaker_->setOnSoundFinished(finish);
    speaker_->play();
}

} // namespace HalvoGameCommon
