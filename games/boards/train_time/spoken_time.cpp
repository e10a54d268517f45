#include "games/boards/train_time/spoken_time.h"

#include <utility>

#include "audio/halvo_game_sound_manager.h"
#include "gamekit/halvo_game_scene.h"
#include "gamekit/param_manager.h"
#include "gamekit/speech/speaker_button.h"
#include "gamekit/speech/spoken_sums.h"
#include "ui/run_after.h"

namespace HalvoGameCommon::TrainTime
{

std::vector<std::string> getTimeClips(int hour, int minute, const std::string& language)
{
    std::string folder = getVoicePath((language == "zh-Hans" ? "zh_hans" : language) + "/");
    auto number = HalvoGameSoundManager::getNumberFile;
    auto minutes = [&](int count) { return folder + "min" + std::to_string(count) + ".mp3"; };
    bool endsInAnd = language == "es" || language == "pt"; // "duas horas e"
    std::string hours = folder + (endsInAnd && minute == 0 ? "full" : "") + "hour" + std::to_string(hour) + ".mp3";
    std::string unit = folder + "minute.mp3";

    if (language == "en") {
        if (minute == 0) return {number(hour), getWordClip("o'clock")};
        return {number(hour), minute < 10 ? minutes(minute) : number(minute)}; // "seven oh five"
    }

    std::vector<std::string> clips;
    int units = minute % 10;
    if (language == "fr" && units == 1 && minute != 11)
        clips = {hours, minutes(minute)}; // "vingt et une"
    else if (language == "fr" || language == "de" || endsInAnd)
        clips = {hours, number(minute)};
    else if (language == "ja" || (language == "zh-Hans" && minute <= 10))
        clips = {hours, minutes(minute)};
    else if (language == "ko" || (language == "zh-Hans" && units == 0))
        clips = {hours, number(minute), unit};
    else if (language == "zh-Hans")
        clips = {hours, number(minute - units), minutes(units)};
    if (minute == 0 && !clips.empty()) clips.resize(1);
    return clips;
}

void SpokenTime::say(int hour, int minute, std::function<void()> done)
{
    done_ = std::move(done);
    removeAllChildren();
    auto* speaker = SpeakerButton::create("", "");
    speaker->setVisible(false);
    speaker->setOnSoundFinished([this](bool) { finish(); });
    addChild(speaker);

    const auto* params = ParamManager::getInstance();
    const std::string& language = params->options.language;
    bool isOurs = params->productId == "davadade";
    float pause = 0;
    if (isSettingOn("useSoundEvent")) {
        speaker->setVoiceSoundInfo(getVoicePath("c_number"), {{"hour", float(hour)}, {"minute", float(minute)}});
    } else {
        auto clips = getTimeClips(hour, minute, language);
        if (clips.empty()) return finish();
        speaker->setVoiceSoundChain(clips);
        if (isOurs) pause = language == "ja" ? 0.2f : language == "zh-Hans" ? 0.3f : 0;
    }
    runAfter(speaker, pause, [speaker] { speaker->play(); });
}

void SpokenTime::finish()
{
    if (auto done = std::exchange(done_, nullptr)) done();
}

void SpokenTime::onExitTransitionDidStart()
{
    done_ = nullptr;
    removeAllChildren();
    Node::onExitTransitionDidStart();
}

} // namespace HalvoGameCommon::TrainTime
