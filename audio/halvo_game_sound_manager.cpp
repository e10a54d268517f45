/*
 * Finds a sound by a loose name, as a file or as an event of a loaded bank, and plays it on the
 * AudioEngine through a channel for music, effects or voices. A channel holds its volume and the
 * callbacks of its running sounds by id; an entry leaves it when the sound finishes or is stopped.
 * A started sound is registered by follow(), which also remembers its path so that
 * unloadAllEffect() can free it. Events are found only after loadBank() has read their bank.
 */
#include "audio/halvo_game_sound_manager.h"

#include <algorithm>

#include "engine/services/audio_engine.h"
#include "foundation/format_text.h"
#include "foundation/vesk_util.h"

namespace HalvoGameCommon
{

std::string HalvoGameSoundManager::_numberFormat = "voice/en/number/c_%03d.mp3";
std::string HalvoGameSoundManager::_letterFormat;
std::string HalvoGameSoundManager::_voiceFormat = "voice/en/%s";

static AudioEngine* device()
{
    return AudioEngine::getInstance();
}

HalvoGameSoundManager* HalvoGameSoundManager::getInstance()
{
    static HalvoGameSoundManager manager;
    return &manager;
}

// The engine starts with no banks, in step with banks_, which is empty here and is the only place
// where findEvent() looks.
HalvoGameSoundManager::HalvoGameSoundManager()
{
    device()->unloadAllBanks();
}

// --- Names

static std::string fill(std::string format, const std::string& placeholder, const std::string& text)
{
    VeskUtil::replace(format, placeholder, text);
    return format;
}

static std::string toLower(std::string name)
{
    // In UTF-8 these letters take two bytes each, so they are swapped as strings before the plain
    // lowering.
    static constexpr const char* kAccented[][2] = {{"Á", "á"}, {"É", "é"}, {"Í", "í"}, {"Ñ", "ñ"},
                                                   {"Ó", "ó"}, {"Ú", "ú"}, {"Ü", "ü"}};
    for (auto& [upper, lower] : kAccented) VeskUtil::replaceAll(name, upper, lower);
    return VeskUtil::stringToLower(name);
}

static std::string getFileName(const std::string& path)
{
    return path.substr(path.find_last_of("/\\") + 1);
}

static std::string asFolder(const std::string& path)
{
    return path.empty() || path.ends_with('/') ? path : path + "/";
}

// Files win over events, and the name as given wins over its lowered form and the voice folder.
// With the default voice format, "Sounds/Help.mp3" is tried as itself, as "sounds/help.mp3" and as
// "voice/en/help.mp3"; then the last two are looked up as events. The type is set on every path,
// and with SOUND_TYPE_NONE the result is empty.
std::string HalvoGameSoundManager::getConvertExistPath(const std::string& name, HALVO_SOUND_TYPE& type) const
{
    std::string lowered = toLower(name), voice = fill(_voiceFormat, "%s", getFileName(lowered));
    type = SOUND_TYPE_FILE;
    for (const std::string& file : {name, lowered, voice})
        if (Files::getInstance()->exists(file)) return file;

    std::string event = findEvent(lowered);
    if (event.empty()) event = findEvent(voice);
    type = event.empty() ? SOUND_TYPE_NONE : SOUND_TYPE_EVENT;
    return event;
}

std::string HalvoGameSoundManager::findEvent(std::string name) const
{
    std::ranges::replace(name, ' ', '_');
    for (const char* ending : {".mp3", ".ogg"}) VeskUtil::replace(name, ending, "");
    name = VeskUtil::stringToLower(name);

    auto exists = [this](const std::string& event) {
        return std::ranges::any_of(banks_,
                                   [&](auto& bank) { return VeskUtil::vectorIn(bank.second, "event:/" + event); });
    };
    if (exists(name)) return name;
    // An event may also lie under a search folder, taken relative to the writable path: with the
    // folder "games/bell" the name "ding" is looked up as "event:/games/bell/ding".
    for (std::string folder : Files::getInstance()->getOriginalSearchPaths()) {
        VeskUtil::replace(folder, Files::getInstance()->getWritablePath(), "");
        if (exists(asFolder(folder) + name)) return asFolder(folder) + name;
    }
    return "";
}

bool HalvoGameSoundManager::isSoundFileExistByFileName(const std::string& name) const
{
    HALVO_SOUND_TYPE type;
    getConvertExistPath(name, type);
    return type != SOUND_TYPE_NONE;
}

// --- Banks

void HalvoGameSoundManager::loadBank(const std::string& name)
{
    Files* files = Files::getInstance();
    for (const std::string& folder : files->getSearchPaths()) {
        // The same name may exist in several search folders, and each copy is loaded and kept
        // under its full path.
        std::string file = files->getFullPathIn(folder, VeskUtil::stringToLower(name));
        if (file.empty()) continue;
        device()->loadBank(file);
        banks_[file] = device()->getBankEvents(file);
    }
}

void HalvoGameSoundManager::unloadBank(const std::string& name)
{
    Files* files = Files::getInstance();
    for (const std::string& folder : files->getSearchPaths()) {
        std::string file = files->getFullPathIn(folder, VeskUtil::stringToLower(name));
        // The key is rebuilt from the search paths, so they must still be those of loadBank(); a
        // bank that was not loaded here is left alone.
        if (banks_.erase(file) > 0) device()->unloadBank(file);
    }
}

// --- Playing

int HalvoGameSoundManager::follow(Channel& channel, int id, const std::string& path, Callback done)
{
    // Nothing plays, so done is told at once and no entry is made that would never end.
    if (id == kNone) {
        if (done) done(kNone, path);
        return kNone;
    }
    // A path in kept_ is not added to loaded_, or unloadAllEffect() would drop it.
    if (!kept_.contains(path)) loaded_.insert(path);
    channel.playing[id] = std::move(done);
    device()->setFinishCallback(id, [&channel, path](int ended, const std::string&) {
        // The entry is taken out before done runs, so done may start or stop sounds in this
        // channel. After stop() there is no entry left, and a late finish stays silent.
        auto sound = channel.playing.extract(ended);
        if (sound && sound.mapped()) sound.mapped()(ended, path);
    });
    return id;
}

int HalvoGameSoundManager::play(Channel& channel, const std::string& name, bool loop, float volume, float pitch,
                                Callback done)
{
    HALVO_SOUND_TYPE type;
    std::string path = getConvertExistPath(name, type);
    // The channel's volume scales the caller's: 0.5 in a channel at 0.4 plays at 0.2.
    volume *= channel.volume;
    // An empty name, which cardinalNumber() passes for a number below zero, is not reported.
    if (type == SOUND_TYPE_NONE && !name.empty()) reportMissing("sound", name);
    if (type == SOUND_TYPE_FILE && &channel == &effects_) pitch = 1;
    int id =
        type == SOUND_TYPE_FILE ? device()->play(path, loop, volume, pitch) : device()->playEvent(path, volume, pitch);
    return follow(channel, id, path, std::move(done));
}

int HalvoGameSoundManager::playEffectSound(const std::string& name, bool loop, float volume, float pitch, Callback done)
{
    return play(effects_, name, loop, volume, pitch, std::move(done));
}

int HalvoGameSoundManager::playVoiceSound(const std::string& name, bool loop, float volume, float pitch, Callback done)
{
    return play(voices_, name, loop, volume, pitch, std::move(done));
}

int HalvoGameSoundManager::playVoiceSoundWithParam(const std::string& name,
                                                   const std::map<std::string, float>& parameters, bool, float volume,
                                                   float pitch, Callback done)
{
    HALVO_SOUND_TYPE type;
    std::string event = getConvertExistPath(name, type);
    int id = kNone;
    if (type == SOUND_TYPE_EVENT) id = device()->playEvent(event, volume * voices_.volume, pitch, parameters);
    if (id == kNone) reportMissing("sound", name);
    return follow(voices_, id, name, std::move(done));
}

int HalvoGameSoundManager::playBGM(const std::string& name, bool loop, float volume, Callback done)
{
    HALVO_SOUND_TYPE type;
    std::string path = getConvertExistPath(name, type);
    // The resolved path is compared, so two spellings that lead to the same music count as one.
    if (type != SOUND_TYPE_NONE && path == bgmName_) return kNone;
    int id = play(music_, name, loop, volume, 1, std::move(done));
    if (type != SOUND_TYPE_NONE) bgmName_ = path;
    if (id != kNone) bgmId_ = id;
    return id;
}

std::string HalvoGameSoundManager::getNumberFile(int number)
{
    return fill(_numberFormat, "%03d", formatText("%03d", number));
}

int HalvoGameSoundManager::cardinalNumber(int number, Callback done)
{
    cutAllVoice(); // who counts quickly hears each number begin, and no two at once
    return playVoiceSound(number < 0 ? "" : getNumberFile(number), false, 1, 1, std::move(done));
}

int HalvoGameSoundManager::soundForLetterName(const std::string& letter, bool loop, float volume, float pitch,
                                              Callback done)
{
    return playVoiceSound(fill(_letterFormat, "%s", letter), loop, volume, pitch, std::move(done));
}

// --- While it plays

void HalvoGameSoundManager::stop(Channel& channel, int id)
{
    // Erasing first makes the finish callback find nothing, so done is not called; an id from
    // another channel is ignored.
    if (channel.playing.erase(id) > 0) device()->stop(id);
}

// stop() erases the entry it is given, so the first one is taken anew each time rather than
// iterating over a changing map.
void HalvoGameSoundManager::stopAll(Channel& channel)
{
    while (!channel.playing.empty()) stop(channel, channel.playing.begin()->first);
}

void HalvoGameSoundManager::cutAllVoice()
{
    for (auto& [id, done] : voices_.playing) device()->cut(id);
}

void HalvoGameSoundManager::stopBGM(int id)
{
    stop(music_, id);
    // Stopping older music must not forget the newer one, whose name playBGM() compares.
    if (id != bgmId_ || id == kNone) return;
    bgmName_ = "";
    bgmId_ = kNone;
}

void HalvoGameSoundManager::stopBGM()
{
    stopAll(music_);
    bgmName_ = "";
    bgmId_ = kNone;
}

void HalvoGameSoundManager::pause(int id)
{
    device()->pause(id);
}

void HalvoGameSoundManager::resume(int id)
{
    device()->resume(id);
}

float HalvoGameSoundManager::getDuration(int id) const
{
    return device()->getDuration(id);
}

void HalvoGameSoundManager::setVolume(Channel& channel, float volume)
{
    channel.volume = volume;
    for (auto& [id, done] : channel.playing) device()->setVolume(id, volume);
}

// --- Memory

void HalvoGameSoundManager::preloadEffect(const std::string& name, std::function<void(bool)> done, bool keep)
{
    HALVO_SOUND_TYPE type;
    std::string path = getConvertExistPath(name, type);
    (keep ? kept_ : loaded_).insert(path);
    device()->preload(path, std::move(done));
}

void HalvoGameSoundManager::unloadSound(const std::string& path)
{
    if (loaded_.erase(path) > 0) device()->uncache(path);
}

// The copy matters: unloadSound() erases the element and uses the path afterwards, when a
// reference into the set would dangle.
void HalvoGameSoundManager::unloadAllEffect()
{
    while (!loaded_.empty()) unloadSound(std::string(*loaded_.begin()));
}

} // namespace HalvoGameCommon
