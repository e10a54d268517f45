#include "tools/localserver/spoken_texts.h"

#include <algorithm>
#include <atomic>
#include <cstdio>
#include <filesystem>
#include <functional>
#include <regex>
#include <unistd.h>

#include "art/sounds/core/sound_file.h"
#include "art/sounds/voices/language.h"
#include "art/sounds/voices/speaker.h"
#include "art/workshop/files.h"
#include "audio/sentences/localized_sentence_database.h"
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

static std::string replaceEach(const std::string& text, const std::regex& pattern,
                               const std::function<std::string(const std::smatch&)>& replace)
{
    std::string replaced;
    auto rest = text.begin();
    for (std::smatch match; std::regex_search(rest, text.end(), match, pattern); rest = match[0].second)
        replaced += std::string(rest, match[0].first) + replace(match);
    return replaced.append(rest, text.end());
}

// What the speakers would read wrongly is spelt as it sounds.
static std::string spell(std::string text, const std::string& language)
{
    if (language == "ko") // things are counted in other words than numbers are read
        text = replaceEach(text, std::regex("([0-9]+) ?(마리|개|명|권|살|번|장|송이|그루|시)"), [](auto& match) {
            return LocalizedSentenceDatabase::convertIntoKoreanReadingNumber(std::stoi(match[1]), false) + " " +
                   match[2].str();
        });
    if (language == "zh") { // two things are 两, the second one is 二
        static const std::regex second("第2(?![0-9])");
        static const std::regex two("(^|[^0-9.])2(?=个|只|条|块|根|张|本|朵|把|支|颗|片|位|辆|瓶|杯|碗|件|双|盒)");
        text = std::regex_replace(std::regex_replace(text, second, "第二"), two, "$1两");
    }
    if (language == "ja") text = std::regex_replace(text, std::regex("は( |、|$)"), "わ$1");
    text = replaceEach(text, std::regex("[0-9]+"), [&language](auto& match) {
        constexpr long kLongest = 3;
        return match.length() > kLongest ? match.str() : art::sound::numberInWords(std::stoi(match.str()), language);
    });
    // いちぴき is いっぴき.
    return std::regex_replace(text, std::regex("(い|ろ|は|じゅ)(?:ち|く|う)(?=ぴ|ぽ)"), "$1っ");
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
        std::string sound = record(spell(marked ? takeOffTags(text) : text, language), language);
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
