/*
 * Plays texts as voice sounds once the SpeechStore has their files. Each play() gets a new id,
 * under which its entry and its patience timer are kept; speak() starts the sound and end()
 * removes the entry and reports. Whoever removes the entry first settles the matter, since later
 * callbacks look for the id and find nothing. Preloads have no entry, so stop() doesn't touch
 * them.
 */
#include "audio/tts_cloud_v2.h"

#include <algorithm>
#include <utility>

#include "audio/halvo_game_sound_manager.h"
#include "audio/speech_store.h"

using HalvoGameCommon::HalvoGameSoundManager;

static constexpr int kNoVoice = HalvoGameSoundManager::kNone;
static constexpr float kPatience = 5; // seconds, for what nobody has asked for

static Scheduler* getScheduler()
{
    return Director::getInstance()->getScheduler();
}

TTSCloudV2* TTSCloudV2::getInstance()
{
    static TTSCloudV2 speech;
    return &speech;
}

TTSCloudV2::TTSCloudV2() : store_(SpeechStore::getInstance()), owners_(std::make_shared<int>()) {}

void TTSCloudV2::play(const std::string& text, bool isAskedFor, std::function<void(bool)> done)
{
    int id = ++lastId_;
    std::string tuned = store_->tune(text);
    // kNoVoice marks a speech that still waits; isWaiting() and setCallbackEnable() go by it.
    speeches_[id] = {tuned, guard(std::move(done)), kNoVoice};
    if (store_->isLoaded(tuned)) return speak(id);
    if (!isAskedFor)
        getScheduler()->schedule([this, id](float) { end(id, false); }, this, std::to_string(id), kPatience, 0);
    // If the patience has run out meanwhile, the entry is gone, and neither speak() nor end() does
    // anything more.
    store_->load(tuned, isAskedFor, [this, id](bool loaded) {
        if (loaded)
            speak(id);
        else
            end(id, false);
    });
}

void TTSCloudV2::speak(int id)
{
    getScheduler()->unschedule(this, std::to_string(id));
    if (!speeches_.contains(id)) return;
    std::string text = speeches_[id].text;
    int voice = HalvoGameSoundManager::getInstance()->playVoiceSound(store_->getPath(text), false, 1, 1,
                                                                     [this, id, text](int played, const std::string&) {
                                                                         if (played == kNoVoice)
                                                                             store_->forget(text); // a damaged file
                                                                         end(id, played != kNoVoice);
                                                                     });
    if (voice != kNoVoice) speeches_[id].voice = voice;
}

void TTSCloudV2::end(int id, bool heard)
{
    getScheduler()->unschedule(this, std::to_string(id));
    auto speech = speeches_.extract(id);
    // Taking the entry out makes a second end() harmless, and the detour over the scheduler keeps
    // `done` from running inside play().
    if (speech) getScheduler()->performOnMainThread([done = speech.mapped().done, heard] { done(heard); });
}

void TTSCloudV2::stop()
{
    // The map is emptied before the voices stop, so a callback from stopVoice() finds no entry and
    // reports nothing.
    for (auto& [id, speech] : std::exchange(speeches_, {})) {
        HalvoGameSoundManager::getInstance()->stopVoice(speech.voice);
        getScheduler()->unschedule(this, std::to_string(id));
    }
}

void TTSCloudV2::preloadV(const std::vector<std::string>& texts, std::function<void(bool)> done)
{
    struct Preload {
        size_t left;
        bool complete = true;
    };
    // Shared by the callbacks of all texts. With three texts of which the second fails, left goes
    // 3, 2, 1, 0 and the last one reports false.
    auto preload = std::make_shared<Preload>(texts.size());
    auto report = guard(std::move(done));
    if (texts.empty()) getScheduler()->performOnMainThread([report] { report(true); });
    for (const std::string& text : texts)
        store_->load(store_->tune(text), false, [preload, report](bool loaded) {
            preload->complete &= loaded;
            if (--preload->left == 0) report(preload->complete);
        });
}

std::function<void(bool)> TTSCloudV2::guard(std::function<void(bool)> done) const
{
    // Holds the token only weakly, so that renewing owners_ silences every callback guarded
    // before.
    return [done = std::move(done), owners = std::weak_ptr<int>(owners_)](bool result) {
        if (done && !owners.expired()) done(result);
    };
}

void TTSCloudV2::setCallbackEnable(bool enable)
{
    if (enable) return;
    owners_ = std::make_shared<int>();
    // Waiting speeches won't start when their files come. Those already heard play on, but their
    // callbacks are silenced.
    std::erase_if(speeches_, [](auto& speech) { return speech.second.voice == kNoVoice; });
}

bool TTSCloudV2::isWaiting() const
{
    return std::ranges::any_of(speeches_, [](auto& speech) { return speech.second.voice == kNoVoice; });
}

bool TTSCloudV2::isCached(const std::string& text) const
{
    return store_->isLoaded(store_->tune(text));
}
