#include "gamekit/speech/spoken_texts.h"

#include <cctype>
#include <map>
#include <set>

#include "foundation/format_text.h"
#include "foundation/language_manager.h"
#include "foundation/vesk_util.h"

namespace HalvoGameCommon
{

// By their words. "#" begins those that follow a number, "$" ends those that end a sentence.
using Clips = std::map<std::string, std::string, std::less<>>;
static constexpr char kPause[] = "Common/speech_pause.mp3";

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

static std::string getNumberClip(const std::string& language, const std::string& digits)
{
    std::string folder = language == "zh-Hans" ? "zh_Hans" : language;
    return formatText("voice/%s/number/c_%03d.mp3", folder.c_str(), VeskUtil::stoi(digits));
}

namespace
{

// Puts a line together from as long pieces as there are. What marks are, and which of them end a sentence, has to be
// the same as in art/sounds/spoken/phrasebook.cpp, which cuts the texts.
class LineReader
{
public:
    LineReader(std::string line, std::string language)
        : line_(std::move(line)), language_(std::move(language)), known_(getKnownTexts(language_))
    {
    }

    std::vector<std::string> read() { return readFrom(0) ? clips_ : std::vector<std::string>(); }

private:
    bool readFrom(size_t begin)
    {
        if (deadEnds_.contains(begin)) return false;
        size_t at = skipMarks(begin);
        if (at == line_.size()) return true;

        std::string marks = line_.substr(begin, at - begin);
        bool followsNumber = begin > 0 && isDigit(begin - 1), isBehindNumber = followsNumber && isBlank(marks);
        if (followsNumber && isDigit(at) && marks.find(' ') == std::string::npos) return false; // "1,000"

        std::string rest = (isBehindNumber ? "#" : "") + line_.substr(at);
        for (size_t length = rest.size(); length > size_t(isBehindNumber); --length) {
            size_t end = at + length - size_t(isBehindNumber);
            const std::string* clip = isWithinWord(end) ? nullptr : findClip(rest.substr(0, length), endsSentence(end));
            if (clip && goOn(*clip, end)) return true;
        }
        constexpr size_t kDigits = 3;
        size_t end = std::min(line_.find_first_not_of("0123456789", at), line_.size());
        bool isNumber = end > at && end - at <= kDigits && !isBehindNumber;
        if (isNumber && goOn(getNumberClip(language_, line_.substr(at, end - at)), end)) return true;
        deadEnds_.insert(begin);
        return false;
    }

    bool goOn(const std::string& clip, size_t end)
    {
        size_t before = clips_.size();
        clips_.push_back(clip);
        if (endsSentence(end) && skipMarks(end) < line_.size()) clips_.push_back(kPause);
        if (readFrom(end)) return true;
        clips_.resize(before);
        return false;
    }

    // Better in another tone than not at all.
    const std::string* findClip(const std::string& words, bool isEnd) const
    {
        for (const std::string& key : {words + (isEnd ? "$" : ""), words + (isEnd ? "" : "$")})
            if (auto clip = known_.find(key); clip != known_.end()) return &clip->second;
        return nullptr;
    }

    bool endsSentence(size_t at) const
    {
        std::string marks = line_.substr(at, skipMarks(at) - at);
        return at + marks.size() == line_.size() ||
               std::ranges::any_of(std::array{".", "?", "!", "。", "？", "！"},
                                   [&](const char* end) { return marks.find(end) != std::string::npos; });
    }

    size_t skipMarks(size_t at) const
    {
        while (size_t length = getMarkLength(at)) at += length;
        return at;
    }

    size_t getMarkLength(size_t at) const
    {
        for (std::string_view mark : {" ", ".", ",", ":", "!", "?", "¿", "¡", "。", "？", "！", "、", "，", "："})
            if (line_.compare(at, mark.size(), mark) == 0) return mark.size();
        return 0;
    }

    static bool isBlank(const std::string& marks) { return marks.find_first_not_of(' ') == std::string::npos; }
    bool isDigit(size_t at) const { return at < line_.size() && std::isdigit(static_cast<unsigned char>(line_[at])); }

    // In the middle of a number or of a word in Latin letters; other scripts may be cut anywhere.
    bool isWithinWord(size_t at) const
    {
        if (at == line_.size()) return false;
        auto next = static_cast<unsigned char>(line_[at]);
        bool isAccented = next >= 0xC3 && next <= 0xC9;
        return isAccented || std::isalpha(next) || (isDigit(at) && isDigit(at - 1));
    }

    std::string line_, language_;
    const Clips& known_;
    std::vector<std::string> clips_;
    std::set<size_t> deadEnds_; // from there the rest can't be said
};

} // namespace

std::vector<std::string> getTextClips(const std::string& text)
{
    std::string line = text, language = LanguageManager::getInstance()->getAppLanguageCode(); // the kit's is for games
    for (const char* blank : {"\n", "\u00A0"}) VeskUtil::replaceAll(line, blank, " ");
    return LineReader(line, language).read();
}

} // namespace HalvoGameCommon
