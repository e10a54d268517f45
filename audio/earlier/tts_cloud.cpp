/*
 * Speaks one text at a time from a file, which is loaded first when it isn't there yet. current_
 * stands for the speech in progress, from the request to its end, and a new request ends the one
 * before. A speech finishes either through end(), which tells the caller, or through stopSpeech(),
 * which doesn't.
 */
#include "audio/earlier/tts_cloud.h"

#include "audio/halvo_game_sound_manager.h"
#include "audio/speech_store.h"
#include "foundation/localization_manager.h"
#include "foundation/native_alert.h"

using HalvoGameCommon::HalvoGameSoundManager;

static constexpr int kNoVoice = HalvoGameSoundManager::kNone;
static constexpr float kPatience = 2; // seconds, for what nobody has asked for
static constexpr char kTimeout[] = "TimeoutForPlay";

TTSCloud* TTSCloud::getInstance()
{
    static TTSCloud speech;
    return &speech;
}

void TTSCloud::playSpeech(const std::string& text, std::function<void(bool)> done)
{
    play(text, false, std::move(done));
}

void TTSCloud::autoplaySpeech(const std::string& text, std::function<void(bool)> done)
{
    play(text, true, std::move(done));
}

void TTSCloud::play(std::string text, bool automatic, std::function<void(bool)> done)
{
    if (text.empty()) return;
    // An interrupted automatic speech reports true, one that was asked for reports false.
    if (current_) end(current_->automatic); // its button mustn't wait for ever
    auto* store = SpeechStore::getInstance();
    // Path and loading both go by the tuned text, so this has to come first.
    text = store->tune(text);
    current_ = std::make_shared<Speech>(std::move(done), automatic, kNoVoice);
    if (Files::getInstance()->exists(store->getPath(text))) return speak(text);
    // Only automatic speech has a time limit; one that was asked for waits as long as loading
    // takes.
    if (automatic)
        Director::getInstance()->getScheduler()->schedule([this](float) { fail(); }, this, kTimeout, kPatience, 0);
    store->load(text, !automatic, [this, text, speech = std::weak_ptr<Speech>(current_)](bool loaded) {
        // The answer may come after the speech has ended or been replaced. As long as it lives it
        // is current_, which fail() and speak() use unchecked.
        if (speech.expired()) return;
        if (loaded)
            speak(text);
        else
            fail();
    });
}

void TTSCloud::speak(const std::string& text)
{
    // Otherwise the time limit would cut off a voice that is already playing.
    Director::getInstance()->getScheduler()->unschedule(this, kTimeout);
    // The callback may run before playVoiceSound() returns, and end() then clears current_. This
    // copy keeps the speech alive for the assignment.
    auto speech = current_;
    speech->voice = HalvoGameSoundManager::getInstance()->playVoiceSound(
        SpeechStore::getInstance()->getPath(text), false, 1, 1,
        [this](int voice, const std::string&) { end(voice != kNoVoice); });
}

void TTSCloud::fail()
{
    auto* texts = LocalizationManager::getInstance();
    // Nobody waits for an automatic speech, so its failure shows no alert and counts as heard.
    if (!current_->automatic)
        NativeAlert::show(texts->getStringForKey("alert_internet_connection_title"),
                          texts->getStringForKey("alert_internet_connection_desc"), texts->getStringForKey("OK"));
    end(current_->automatic);
}

void TTSCloud::end(bool heard)
{
    // Taken out before stopSpeech() drops the speech, and called last, so that it may start the
    // next one.
    auto done = std::move(current_->done);
    stopSpeech();
    if (done) done(heard);
}

void TTSCloud::stopSpeech()
{
    Director::getInstance()->getScheduler()->unschedule(this, kTimeout);
    // current_ is emptied before the voice is stopped, so the speech already counts as over by
    // then.
    auto speech = std::exchange(current_, nullptr);
    if (speech) HalvoGameSoundManager::getInstance()->stopVoice(speech->voice);
}

void TTSCloud::preload(const std::string& text)
{
    if (text.empty()) return;
    if (!Files::getInstance()->exists(SpeechStore::getInstance()->getPath(text)))
        SpeechStore::getInstance()->load(text, false, [](bool) {});
}
