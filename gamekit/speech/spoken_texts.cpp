#include "gamekit/speech/spoken_texts.h"

#include <regex>

#include "foundation/vesk_util.h"
#include "gamekit/halvo_game_sound_manager.h"
#include "gamekit/param_manager.h"

namespace HalvoGameCommon
{

using Clips = std::map<std::string, std::string>;

static const Clips& getKnownTexts(const std::string& language)
{
    static std::map<std::string, Clips> known;
    auto [clips, isNew] = known.try_emplace(language);
    if (!isNew) return clips->second;
    std::string table = "speech/" + language + ".tsv";
    if (!Files::getInstance()->exists(table)) return clips->second;
    for (const std::string& row : VeskUtil::split(Files::getInstance()->getString(table), '\n'))
        if (size_t tab = row.find('\t'); tab != std::string::npos)
            clips->second[row.substr(0, tab)] = row.substr(tab + 1);
    return clips->second;
}

std::vector<std::string> getTextClips(const std::string& text)
{
    constexpr size_t kDigits = 3;
    static const std::regex kPart("[0-9]+(/[0-9]+)?|[^0-9]+");
    const Clips& known = getKnownTexts(ParamManager::getInstance()->options.language);
    std::string line = text;
    VeskUtil::replaceAll(line, "\n", " ");
    if (auto whole = known.find(line); whole != known.end()) return {whole->second};

    std::vector<std::string> clips;
    for (std::sregex_iterator part(line.begin(), line.end(), kPart), end; part != end; ++part) {
        std::string words = part->str();
        auto clip = known.find(words);
        if (clip == known.end()) {
            bool isNumber = words.size() <= kDigits && VeskUtil::isNumber(words);
            if (!isNumber) return {};
            clips.push_back(HalvoGameSoundManager::getNumberFile(VeskUtil::stoi(words)));
        } else if (!clip->second.empty()) { // else mere points
            clips.push_back(clip->second);
        }
    }
    return clips;
}

} // namespace HalvoGameCommon
