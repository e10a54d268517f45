#include "art/sounds/spoken/phrasebook.h"

#include <regex>
#include <utility>

#include "art/sounds/voices/speaker.h"
#include "art/sounds/voices/spelling.h"

namespace art::sound
{

constexpr int kMostCounted = 100, kAlwaysJoined = 20;
constexpr size_t kShortWord = 4; // bytes, with the blank before it
static const std::string kMark = "[ .,:!?]|¿|¡|。|？|！|、|，|：";

static std::string withoutMarks(const std::string& words)
{
    static const std::regex kAround("^(" + kMark + ")+|(" + kMark + ")+$");
    return std::regex_replace(words, kAround, "");
}

static bool endsSentence(const std::string& words)
{
    static const std::regex kEnd("(\\.|\\?|!|。|？|！) *$");
    return std::regex_search(words, kEnd);
}

std::vector<Phrasebook::Clip> Phrasebook::add(const std::string& name, const std::string& text)
{
    name_ = std::regex_replace(name.substr(name.find_first_not_of("=[")), std::regex("[^A-Za-z0-9]+"), "_");
    for (const Part& part : cut(text)) {
        record(part.words, part.isLast);
        if (part.mayFollowNumber) addBehindNumbers(part);
    }
    return std::exchange(clips_, {});
}

// A Korean particle is one of two, as the word before it wants. "{#...}" is never a number.
std::vector<Phrasebook::Part> Phrasebook::cut(const std::string& text)
{
    static const std::regex kGap("%[12]?@|%[ds]|\\{[^}]*\\}"), kParticle("^(.{3})\\((.{3})\\)"),
        kWordFirst("^ ?(?!" + kMark + ").");
    std::string line = std::regex_replace(text, std::regex("\n|\u00A0"), " ");
    std::vector<Part> parts;
    std::string gap;
    bool isGap = false;
    for (std::sregex_token_iterator cut(line.begin(), line.end(), kGap, {-1, 0}), end; cut != end; ++cut) {
        std::string words = *cut;
        if (std::exchange(isGap, !isGap)) {
            gap = words;
            continue;
        }
        bool mayFollowNumber = !gap.empty() && !gap.starts_with("{#") && std::regex_search(words, kWordFirst);
        for (const char* particle : {"$1", "$2"}) {
            parts.push_back(
                {std::regex_replace(words, kParticle, particle), mayFollowNumber, cut->second == line.end()});
            if (parts.back().words == words) break;
        }
    }
    return parts;
}

// Numbers and the first word are said in one if they change each other: "duas e meia". So are small ones where that
// sounds better: beside such, and where no blank parts them. Short words go with the next one.
void Phrasebook::addBehindNumbers(const Part& part)
{
    static const std::regex kWord("^(?: (?!" + kMark + ")[^ ]{1,3}(?= ))* ?(?:(?!" + kMark + ").)+");
    std::smatch match;
    std::regex_search(part.words, match, kWord);
    std::string word = match.str(), rest = match.suffix();
    const std::set<int>& changed = findChangedNumbers(word);
    bool isAll = withoutMarks(rest).empty(), isLast = part.isLast && isAll;
    bool isAttached = word[0] != ' ', isShort = word.size() <= kShortWord;
    if (isAttached || (!changed.empty() && !isShort)) {
        for (int number = 1; number <= kMostCounted; ++number)
            if (number <= kAlwaysJoined || changed.contains(number))
                record(std::to_string(number) + (isAll ? part.words : word), isLast);
        record(rest, part.isLast);
    }
    std::string key = getKey(part.words, part.isLast);
    if (changed.size() < kMostCounted) index_["#" + key] = index_[key];
}

const std::set<int>& Phrasebook::findChangedNumbers(const std::string& word)
{
    auto [found, isNew] = changedNumbers_.try_emplace(word);
    if (!isNew) return found->second;
    std::string alone = hear(word);
    for (int number = 1; number <= kMostCounted; ++number) {
        std::string digits = std::to_string(number), &said = numbers_[number];
        if (said.empty()) said = hear(digits);
        if (hear(digits + word) != said + alone) found->second.insert(number);
    }
    return found->second;
}

// Other languages show it by their spelling.
std::string Phrasebook::hear(const std::string& text) const
{
    std::string heard = language_ == "fr" ? pronounce(text, language_) : spell(text, language_.substr(0, 2));
    std::erase(heard, ' ');
    return heard;
}

std::string Phrasebook::getKey(const std::string& words, bool isLast)
{
    return withoutMarks(words) + (isLast || endsSentence(words) ? "$" : "");
}

void Phrasebook::record(const std::string& words, bool isLast)
{
    std::string key = getKey(words, isLast);
    if (withoutMarks(words).empty() || index_.contains(key)) return;
    std::string file = "speech/" + language_ + "/" + name_ + "_" + std::to_string(++counts_[name_]) + ".mp3";
    index_[key] = file;
    clips_.push_back({file, key.ends_with('$') ? words : words + ","}); // the voice stays up
}

} // namespace art::sound
