#include "gamekit/speech/spoken_texts.h"

#include <regex>

#include "foundation/format_text.h"
#include "foundation/language_manager.h"
#include "foundation/vesk_util.h"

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

static std::string getNumberClip(const std::string& language, int number)
{
    std::string folder = language == "zh-Hans" ? "zh_Hans" : language;
    return formatText("voice/%s/number/c_%03d.mp3", folder.c_str(), number);
}

std::vector<std::string> getTextClips(const std::string& text)
{
    constexpr size_t kDigits = 3;
    static const std::regex kPart("[0-9]+(/[0-9]+)?|[^0-9]+");
    std::string language = LanguageManager::getInstance()->getAppLanguageCode(); // the kit's is set for games alone
    const Clips& known = getKnownTexts(language);
    std::string line = text;
    VeskUtil::replaceAll(line, "\n", " ");
    if (auto whole = known.find(line); whole != known.end()) return {whole->second};

    std::vector<std::string> clips;
    for (std::sregex_iterator part(line.begin(), line.end(), kPart), end; part != end; ++part) {
        std::string words = part->str();
        auto next = std::next(part);
        auto joined = next == end ? known.end() : known.find(words + next->str()); // "2 horas" isn't "dois horas"
        if (joined != known.end()) {
            clips.push_back(joined->second);
            part = next;
            continue;
        }
        auto clip = known.find(words);
        if (clip == known.end()) {
            bool isNumber = words.size() <= kDigits && VeskUtil::isNumber(words);
            if (!isNumber) return {};
            clips.push_back(getNumberClip(language, VeskUtil::stoi(words)));
        } else if (!clip->second.empty()) { // else mere points
            clips.push_back(clip->second);
        }
    }
    return clips;
}

} // namespace HalvoGameCommon
