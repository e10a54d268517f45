#include "engine/services/audio_engine.h"

#include <algorithm>
#include <deque>
#include <limits>
#include <utility>

#include "engine/base/clock.h"
#include "engine/base/log.h"
#include "engine/services/files.h"
#include "engine/sound/sound.h"
#include "engine/sound/sound_bank.h"
#include "engine/sound/sound_cache.h"
#include "engine/sound/sound_mixer.h"
#include "engine/sound/sound_worker.h"

namespace engine
{

namespace
{

using Callback = std::function<void(int, const std::string&)>;

struct Playing {
    std::string name, source;                   // as asked for; the file or bank it comes from
    std::vector<std::shared_ptr<Sound>> sounds; // one after the other
    bool loop = false;
    float volume = 1, pitch = 1;
    bool paused = false;
    size_t current = 0;
    double left = 0; // seconds of the current sound
    Callback callback = {};
};

struct Ended {
    int id;
    std::string name;
    Callback callback;
};

std::string resolve(const std::string& file)
{
    std::string path = Files::getInstance()->getFullPath(file);
    return path.empty() ? file : path;
}

} // namespace

// The clock alone decides when a sound ends, so games go on in the same way with a
// device, without one, and in simulated time, where nothing is heard.
struct AudioEngine::State {
    static constexpr size_t kMostSounds = 32, kMostUnheard = 256;

    std::map<int, Playing> playing;
    std::deque<Ended> ended;   // to be reported
    std::deque<Ended> unheard; // nobody has asked for their end yet
    std::vector<std::function<void()>> preloaded;
    std::map<std::string, std::unique_ptr<SoundBank>> banks;
    SoundCache cache;
    SoundMixer mixer;
    SoundWorker worker;
    int lastId = 0;
    bool paused = false;
    double time = Clock::getInstance()->getSeconds();

    bool isHeard() { return !Clock::getInstance()->isSimulated() && mixer.open(); }

    void decode(const std::shared_ptr<Sound>& sound)
    {
        if (isHeard() && !sound->isLong() && sound->prepareSamples()) worker.decode(sound);
    }

    int start(Playing sound)
    {
        if (sound.sounds.empty() || playing.size() >= kMostSounds) return kNone;
        passTime();
        int id = ++lastId;
        sound.pitch = std::clamp(sound.pitch, 0.1f, 10.f);
        begin(id, playing[id] = std::move(sound));
        return id;
    }

    void begin(int id, Playing& sound)
    {
        auto& now = sound.sounds[sound.current];
        sound.left += sound.loop ? std::numeric_limits<double>::infinity() : now->getSeconds() / sound.pitch;
        if (!isHeard()) return;
        decode(now);
        mixer.start(id, now, sound.loop, sound.volume, sound.pitch, sound.paused);
    }

    void passTime()
    {
        double now = Clock::getInstance()->getSeconds();
        double passed = std::max(0., now - time);
        time = now;
        if (paused) return;
        for (auto& [id, sound] : playing)
            if (!sound.paused) sound.left -= passed;
    }

    void endThose(const std::function<bool(const Playing&)>& which, bool cut = true)
    {
        for (auto it = playing.begin(); it != playing.end();) {
            auto& [id, sound] = *it;
            if (!which(sound)) {
                ++it;
                continue;
            }
            if (cut) mixer.stop(id);
            ended.push_back({id, sound.name, std::move(sound.callback)});
            it = playing.erase(it);
        }
    }
};

AudioEngine* AudioEngine::getInstance()
{
    static AudioEngine engine;
    return &engine;
}

AudioEngine::AudioEngine() : state_(std::make_unique<State>()) {}

AudioEngine::~AudioEngine() = default;

int AudioEngine::play(const std::string& file, bool loop, float volume, float pitch)
{
    std::string path = Files::getInstance()->getFullPath(file);
    auto sound = path.empty() ? nullptr : state_->cache.load(path);
    if (!sound) {
        reportMissing("sound", file);
        return kNone;
    }
    return state_->start(
        {.name = file, .source = path, .sounds = {sound}, .loop = loop, .volume = volume, .pitch = pitch});
}

void AudioEngine::setFinishCallback(int id, Callback callback)
{
    auto playing = state_->playing.find(id);
    if (playing != state_->playing.end()) {
        playing->second.callback = std::move(callback);
        return;
    }
    auto& unheard = state_->unheard;
    auto ended = std::find_if(unheard.begin(), unheard.end(), [id](auto& e) { return e.id == id; });
    if (ended == unheard.end() || !callback) return;
    state_->ended.push_back({id, ended->name, std::move(callback)});
    unheard.erase(ended);
}

void AudioEngine::stop(int id)
{
    state_->playing.erase(id);
    state_->mixer.stop(id);
    std::erase_if(state_->ended, [id](auto& e) { return e.id == id; });
}

void AudioEngine::cut(int id)
{
    auto found = state_->playing.find(id);
    if (found == state_->playing.end()) return;
    found->second.current = found->second.sounds.size() - 1;
    found->second.left = 0;
    state_->mixer.stop(id);
}

void AudioEngine::pause(int id)
{
    auto found = state_->playing.find(id);
    if (found == state_->playing.end()) return;
    state_->passTime();
    found->second.paused = true;
    state_->mixer.setPaused(id, true);
}

void AudioEngine::resume(int id)
{
    auto found = state_->playing.find(id);
    if (found == state_->playing.end()) return;
    state_->passTime();
    found->second.paused = false;
    state_->mixer.setPaused(id, false);
}

void AudioEngine::setVolume(int id, float volume)
{
    auto found = state_->playing.find(id);
    if (found == state_->playing.end()) return;
    found->second.volume = volume;
    state_->mixer.setVolume(id, volume);
}

float AudioEngine::getDuration(int id) const
{
    auto found = state_->playing.find(id);
    if (found == state_->playing.end()) return -1;
    double seconds = 0;
    for (auto& sound : found->second.sounds) seconds += sound->getSeconds();
    return float(seconds / found->second.pitch);
}

bool AudioEngine::isPlaying(int id) const
{
    auto found = state_->playing.find(id);
    return found != state_->playing.end() && !found->second.paused;
}

std::map<int, AudioEngine::Heard> AudioEngine::getHeard() const
{
    std::map<int, Heard> heard;
    for (auto& [id, sound] : state_->playing)
        if (!sound.paused) heard[id] = {sound.source, sound.volume};
    return heard;
}

void AudioEngine::preload(const std::string& file, std::function<void(bool)> done)
{
    std::string path = Files::getInstance()->getFullPath(file);
    auto sound = path.empty() ? nullptr : state_->cache.load(path);
    if (sound) state_->decode(sound);
    if (done) state_->preloaded.push_back([done = std::move(done), loaded = sound != nullptr] { done(loaded); });
}

void AudioEngine::uncache(const std::string& file)
{
    std::string path = resolve(file);
    state_->endThose([&](const Playing& sound) { return sound.source == path || sound.name == file; });
    state_->cache.forget(path);
}

void AudioEngine::stopAll()
{
    while (!state_->playing.empty()) stop(state_->playing.begin()->first);
    state_->ended.clear();
}

void AudioEngine::pauseAll()
{
    state_->passTime();
    state_->paused = true;
    state_->mixer.setAllPaused(true);
}

void AudioEngine::resumeAll()
{
    state_->passTime();
    state_->paused = false;
    state_->mixer.setAllPaused(false);
}

void AudioEngine::end()
{
    stopAll();
    unloadAllBanks();
    state_->cache.clear();
    state_->mixer.close();
    state_->paused = false;
}

void AudioEngine::loadBank(const std::string& file)
{
    std::string path = Files::getInstance()->getFullPath(file);
    if (path.empty() || state_->banks.contains(path)) return;
    if (auto bank = SoundBank::read(Files::getInstance()->getString(path)))
        state_->banks[path] = std::move(bank);
    else
        log("unreadable sound bank: %s", path.c_str());
}

void AudioEngine::unloadBank(const std::string& file)
{
    std::string path = resolve(file);
    state_->endThose([&](const Playing& sound) { return sound.source == path; });
    state_->banks.erase(path);
}

void AudioEngine::unloadAllBanks()
{
    while (!state_->banks.empty()) unloadBank(std::string(state_->banks.begin()->first));
}

std::vector<std::string> AudioEngine::getBankEvents(const std::string& file) const
{
    std::vector<std::string> events;
    auto bank = state_->banks.find(resolve(file));
    if (bank != state_->banks.end())
        for (auto& [name, event] : bank->second->getEvents()) events.push_back("event:/" + name);
    return events;
}

int AudioEngine::playEvent(const std::string& path, float volume, float pitch,
                           const std::map<std::string, float>& parameters)
{
    for (auto& [file, bank] : state_->banks) {
        auto event = bank->getEvents().find(toLower(path));
        if (event == bank->getEvents().end()) continue;
        auto sounds = bank->getSounds(event->second, parameters);
        bool loop = event->second.loop && sounds.size() == 1;
        return state_->start({path, file, std::move(sounds), loop, volume, pitch});
    }
    return kNone;
}

void AudioEngine::update()
{
    State& state = *state_;
    state.mixer.recover();
    state.passTime();
    for (auto& [id, sound] : state.playing)
        while (sound.left <= 0 && sound.current + 1 < sound.sounds.size()) {
            ++sound.current;
            state.begin(id, sound);
        }
    // The device is a little behind and plays out by itself.
    state.endThose([](const Playing& sound) { return sound.left <= 0; }, false);

    for (auto& report : std::exchange(state.preloaded, {})) report();
    // Callbacks may play, stop and uncache. What they end is reported next time.
    for (size_t count = state.ended.size(); count > 0 && !state.ended.empty(); --count) {
        Ended one = std::move(state.ended.front());
        state.ended.pop_front();
        if (one.callback)
            one.callback(one.id, one.name);
        else
            state.unheard.push_back(std::move(one));
    }
    while (state.unheard.size() > State::kMostUnheard) state.unheard.pop_front();
}

} // namespace engine
