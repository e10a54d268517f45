#include "tools/localserver/spoken_texts.h"

#include <algorithm>
#include <atomic>
#include <cstdio>
#include <filesystem>
#include <regex>
#include <unistd.h>

#include "art/sounds/core/sound_file.h"
#include "art/sounds/voices/language.h"
#include "art/sounds/voices/speaker.h"
#include "art/workshop/files.h"
#include "engine/services/digest.h"

namespace fs = std::filesystem;

// SSML's tags only tell how to read what stands between them, and a number is one anyway.
static std::string takeOffTags(const std::string& text)
{
    static const std::regex tag("<[^>]*>");
    std::string words = std::regex_replace(text, tag, "");
    for (auto [entity, character] :
         {std::pair("&lt;", "<"), {"&gt;", ">"}, {"&quot;", "\""}, {"&apos;", "'"}, {"&amp;", "&"}})
        words = std::regex_replace(words, std::regex(entity), character);
    return words;
}

static std::string record(const std::string& text, const std::string& language)
{
    static std::atomic<int> count = 0;
    fs::path file = fs::temp_directory_path() /
                    ("localserver-" + std::to_string(getpid()) + "-" + std::to_string(++count) + ".ogg");
    art::sound::writeSpeech(file, art::sound::speak(text, language));
    std::string sound = art::readFile(file);
    fs::remove(file);
    return sound;
}

bool SpokenTexts::speak(const std::string& text, const std::string& locale)
{
    bool marked = text.find("<speak>") != std::string::npos;
    std::string language = locale.substr(0, 2);
    const auto& known = art::sound::languages();
    if (std::ranges::find(known, language) == known.end()) return false;
    try {
        std::string sound = record(marked ? takeOffTags(text) : text, language);
        std::lock_guard lock(mutex_);
        sounds_[engine::md5(marked ? locale + "_" + text : text) + ".mp3"] = sound;
        return true;
    } catch (const std::exception& reason) {
        std::fprintf(stderr, "localserver: %s\n", reason.what());
        return false;
    }
}

std::string SpokenTexts::find(const std::string& file) const
{
    std::lock_guard lock(mutex_);
    auto sound = sounds_.find(file);
    return sound == sounds_.end() ? "" : sound->second;
}
