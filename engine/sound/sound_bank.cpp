#include "engine/sound/sound_bank.h"

#include <algorithm>
#include <cmath>
#include <json/json.h>

#include "engine/base/log.h"
#include "engine/services/zip_reader.h"
#include "engine/sound/sound.h"

namespace engine
{

std::string toLower(std::string text)
{
    for (char& c : text)
        if (c >= 'A' && c <= 'Z') c = char(c - 'A' + 'a');
    return text;
}

// As sound names become event names: "My Song.mp3" is "my_song".
static std::string toEventName(std::string file)
{
    file.resize(std::min(file.size(), file.rfind('.')));
    std::replace(file.begin(), file.end(), ' ', '_');
    return file;
}

std::unique_ptr<SoundBank> SoundBank::read(std::string_view bytes)
{
    auto bank = std::make_unique<SoundBank>();
    std::string described;
    bool archive = readZip(bytes, [&](const std::string& name, const std::string& content) {
        std::string file = toLower(name);
        if (file == "events.json")
            described = content;
        else if (!file.ends_with("/")) {
            bank->events_[toEventName(file)] = {{file}};
            bank->files_[file] = content;
        }
        return true;
    });
    if (!archive) return nullptr;
    if (!described.empty()) bank->addEvents(described);
    return bank;
}

void SoundBank::addEvents(const std::string& json)
{
    Json::Value root;
    std::string error;
    std::unique_ptr<Json::CharReader> reader(Json::CharReaderBuilder().newCharReader());
    try {
        reader->parse(json.data(), json.data() + json.size(), &root, &error);
    } catch (const Json::Exception& exception) { // nested too deeply
        error = exception.what();
    }
    if (!error.empty() || !root.isObject()) {
        log("sound bank: events.json: %s", error.empty() ? "no object" : error.c_str());
        return;
    }
    for (auto& name : root.getMemberNames()) {
        const Json::Value& described = root[name];
        if (!described.isObject()) continue;
        Event event;
        for (auto& sound : described["sounds"])
            if (sound.isString()) event.sounds.push_back(toLower(sound.asString()));
        event.loop = described["loop"].isBool() && described["loop"].asBool();
        events_[toLower(name)] = std::move(event);
    }
}

std::vector<std::shared_ptr<Sound>> SoundBank::getSounds(const Event& event,
                                                         const std::map<std::string, float>& parameters)
{
    std::vector<std::shared_ptr<Sound>> sounds;
    for (std::string file : event.sounds) {
        for (auto& [name, value] : parameters) {
            std::string place = "{" + toLower(name) + "}";
            for (size_t at; (at = file.find(place)) != std::string::npos;)
                file.replace(at, place.size(), std::to_string(std::lround(value)));
        }
        auto& sound = sounds_[file];
        auto packed = files_.find(file);
        if (!sound && packed != files_.end()) sound = Sound::create(packed->second);
        if (sound)
            sounds.push_back(sound);
        else
            reportMissing("sound", file);
    }
    return sounds;
}

} // namespace engine
