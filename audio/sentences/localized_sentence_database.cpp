/*
 * Builds sentences from templates whose slots are filled by the rules of the language's grammar.
 * getParsedSnetenceTemplate() cuts a format into text and slots; the caller then takes the next
 * open slot from findParsedElementWithAnyType(), fills it with one of the localize methods and
 * passes it to updateSentenceElement(), until no slot is left and getFinalLocalizedString() joins
 * the texts. The slot's property and attribute steer particles, plurals and added details, while
 * word forms come from the word database. initWithLanguage() has to come first, as it sets the
 * grammar and that database.
 */
#include "audio/sentences/localized_sentence_database.h"

#include <cstdlib>
#include <json/value.h>

#include "audio/sentences/localized_word_database.h"
#include "foundation/json_text.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_util.h"

using Word = LocalizedWordDatabase;

void LocalizedSentenceDatabase::initWithLanguage(const std::string& language, const std::string& file,
                                                 const LocalizedWordDatabase* words)
{
    // The language must match exactly; anything else, such as "fr", gets Grammar::other. Grammar
    // and words are set even if the file cannot be read.
    static const std::map<std::string, Grammar> grammars = {
        {"en", Grammar::english}, {"ko", Grammar::korean}, {"ja", Grammar::japanese}, {"zh-Hans", Grammar::chinese}};
    auto grammar = grammars.find(language);
    grammar_ = grammar == grammars.end() ? Grammar::other : grammar->second;
    // Only the pointer is kept, so the word database has to outlive this object.
    words_ = words;
    Json::Value root;
    if (!parseJson(Files::getInstance()->getString(file), root) || !root.isObject()) return;
    // Nothing is cleared here, so a second file adds its sentences, and an id already present
    // keeps its format.
    for (const Json::Value& entry : root["sentences"])
        sentences_.emplace(entry["sentenceID"].asString(), entry["sentenceFormat"].asString());
}

// --- Sentences and their elements

static SentenceElement parseElement(const std::string& piece)
{
    constexpr char kMarkers[] = "#@&:";
    SentenceElement element;
    if (!piece.starts_with('#')) {
        element.localizedText = piece;
        return element;
    }
    // "#NOUN@PROP_SUB:1" is read as type "NOUN", property "PROP_SUB" and phaseIndex 1. Each round
    // starts on a marker and ends before the next one or at the end of the piece.
    for (size_t begin = 0, end; begin < piece.size(); begin = end) {
        end = std::min(piece.find_first_of(kMarkers, begin + 1), piece.size());
        std::string value = piece.substr(begin + 1, end - begin - 1);
        switch (piece[begin]) {
        case '#':
            element.type = value;
            break;
        case '@':
            element.property = value;
            break;
        case '&':
            element.attribute = value;
            break;
        default:
            // Text that is no number gives 0, which updateSentenceElement() treats as no link to
            // other slots.
            element.phaseIndex = int(std::strtol(value.c_str(), nullptr, 0));
        }
    }
    return element;
}

SentenceElements LocalizedSentenceDatabase::getParsedSnetenceTemplate(const std::string& id) const
{
    SentenceElements elements;
    auto format = sentences_.find(id);
    if (format == sentences_.end()) return elements;
    // "Find {#NOUN:1}!" falls into "Find ", "#NOUN:1" and "!".
    for (const std::string& piece : VeskUtil::splitWithMultipleDelim(format->second, "{}"))
        elements.push_back(std::make_shared<SentenceElement>(parseElement(piece)));
    return elements;
}

// The pointer belongs to the list, so it is valid only while an owner holds the element. The same
// slot comes back until updateSentenceElement() marks it as used.
SentenceElement* LocalizedSentenceDatabase::findParsedElementWithAnyType(const SentenceElements& elements)
{
    for (auto& element : elements)
        if (!element->type.empty() && !element->used) return element.get();
    return nullptr;
}

void LocalizedSentenceDatabase::updateSentenceElement(SentenceElements& elements, SentenceElement* filled)
{
    if (!filled) return;
    filled->used = true;
    // Slots with the same positive phaseIndex say the same thing: filling one ":1" fills every
    // other slot marked ":1", and none of them is offered again.
    if (filled->phaseIndex <= 0) return;
    for (auto& element : elements)
        if (!element->type.empty() && element->phaseIndex == filled->phaseIndex) {
            element->localizedText = filled->localizedText;
            element->used = true;
        }
}

std::string LocalizedSentenceDatabase::getFinalLocalizedString(const SentenceElements& elements)
{
    std::string sentence;
    for (auto& element : elements) sentence += element->localizedText;
    return sentence;
}

// --- Grammar

static bool hasRole(const SentenceElement& slot)
{
    return slot.property.find("PROP") != std::string::npos;
}

static bool isPlural(const SentenceElement& slot)
{
    return slot.property.find("PLURAL") != std::string::npos;
}

// Exact names are compared here, while hasRole() looks for a part of the property; whatever is
// neither link nor object counts as the subject.
static int getRoleForm(const std::string& role)
{
    return role == "PROP_LINK" ? Word::conjAnd : role == "PROP_OBJ" ? Word::conjObj : Word::conjSub;
}

// With one blank between any two; nothing stands for what is missing.
static std::string join(std::initializer_list<std::string> words)
{
    std::string text;
    for (const std::string& word : words)
        if (!word.empty()) text += (text.empty() ? "" : " ") + word;
    return text;
}

// Returns the particle alone, for the caller to append. Each pair holds one form for use after a
// consonant and one for use after a vowel, as in 곰이 and 사과가, so the word is passed along. An
// unknown role gives nothing.
std::string LocalizedSentenceDatabase::AddPropositionForKorean(const std::string& word, const std::string& role)
{
    static const std::map<std::string, const char*> particles = {
        {"PROP_SUB", "이(가)"}, {"PROP_OBJ", "을(를)"}, {"PROP_LINK", "와(과)"}};
    auto particle = particles.find(role);
    return particle == particles.end() ? "" : LocalizationManager::getKoreanString(particle->second, word);
}

std::string LocalizedSentenceDatabase::convertIntoKoreanReadingNumber(int count, bool digits)
{
    static constexpr const char* kOnes[] = {"", "한", "두", "세", "네", "다섯", "여섯", "일곱", "여덟", "아홉"};
    // Native number words cover 1 to 20; outside that range, or when digits are wanted, the figure
    // stays.
    if (digits || count < 1 || count > 20) return std::to_string(count);
    if (count == 20) return "스무";
    // 13 becomes 열 and 세, "열세"; for 10 the ones are empty and 열 stands alone. 20 is irregular and
    // was answered above.
    return (count >= 10 ? std::string("열") : "") + kOnes[count % 10];
}

std::string LocalizedSentenceDatabase::convertJapaneseUnit(int count, const std::string& unit)
{
    static constexpr const char* kChanges[][3] = {{"ひき", "ぴき", "びき"}, {"ほん", "ぽん", "ぼん"}};
    std::string changed = unit;
    // Without this, 0 would match the last digit 0 and get the sound change of 10.
    if (count < 1) return changed;
    int last = count % 10;
    for (auto& [plain, hard, soft] : kChanges) {
        // ひき becomes ぴき after 1, 6, 8 and 10 and びき after 3, while 2 leaves it as it is; only the
        // last digit counts, so 13 goes like 3.
        if (last == 0 || last == 1 || last == 6 || last == 8) VeskUtil::replace(changed, plain, hard);
        if (last == 3) VeskUtil::replace(changed, plain, soft);
    }
    return changed;
}

std::string LocalizedSentenceDatabase::getForm(const std::string& word, int form) const
{
    // An empty word stands for an optional part left out; join() then skips it.
    return word.empty() ? "" : words_->getWordWithForm(word, form);
}

std::string LocalizedSentenceDatabase::getEnglish(const SentenceElement& slot, const std::string& word) const
{
    return isPlural(slot) ? getForm(word, Word::plural)
                          : join({getForm(word, Word::article), getForm(word, Word::base)});
}

// What tells more about a noun stands before it in Korean, Japanese and Chinese, and behind
// it elsewhere.
std::string LocalizedSentenceDatabase::addDetails(const SentenceElement& slot, const std::string& noun,
                                                  const std::string& attribute, const std::string& base) const
{
    // A slot without the mark drops both the attribute and the base, even when the caller passes
    // them.
    if (slot.attribute.find("ATTRIBUTE") == std::string::npos) return noun;
    std::string details = getForm(attribute, Word::base);
    if (grammar_ == Grammar::chinese) return base + details + noun;
    if (grammar_ == Grammar::japanese) return join({base + details, noun});
    if (grammar_ == Grammar::korean) return join({base, details, noun});
    return join({noun, details, base});
}

std::string LocalizedSentenceDatabase::describe(const SentenceElement& slot, const std::string& adjective,
                                                const std::string& word, const std::string& englishArticle) const
{
    std::string noun = getForm(word, Word::base);
    // The Korean particle is chosen by the noun, not the adjective. Chinese is joined without
    // blanks, and the article is used for English only.
    switch (grammar_) {
    case Grammar::english:
        return join({englishArticle, adjective, isPlural(slot) ? getForm(word, Word::plural) : noun});
    case Grammar::korean:
        return join({adjective, noun + AddPropositionForKorean(noun, slot.property)});
    case Grammar::chinese:
        return adjective + noun;
    default:
        return join({adjective, noun});
    }
}

// --- Slots

void LocalizedSentenceDatabase::localize_NOUN(SentenceElement* slot, const std::string& word,
                                              const std::string& attribute) const
{
    // English gets its article or plural, a Japanese subject gets は, and other roles append the
    // form that the word database holds for them.
    std::string noun = getForm(word, Word::base);
    if (grammar_ == Grammar::english)
        noun = getEnglish(*slot, word);
    else if (grammar_ == Grammar::japanese && hasRole(*slot) && getRoleForm(slot->property) == Word::conjSub)
        noun += "は ";
    else if (hasRole(*slot))
        noun += getForm(word, getRoleForm(slot->property));
    slot->localizedText = addDetails(*slot, noun, attribute);
}

void LocalizedSentenceDatabase::localize_NOUN_WITH_BASE(SentenceElement* slot, const std::string& word,
                                                        const std::string& attribute, const std::string& base,
                                                        bool baseAsObject) const
{
    std::string noun = getForm(word, Word::base), other = getForm(base, Word::base);
    if (grammar_ == Grammar::english) {
        noun = getEnglish(*slot, word);
        other = join({getForm(base, Word::unit), other});
    } else if (grammar_ == Grammar::korean) {
        noun += AddPropositionForKorean(noun, slot->property);
        // The base can carry an object particle of its own, chosen by the base and not by the
        // noun.
        if (baseAsObject && !other.empty()) other += AddPropositionForKorean(other, "PROP_OBJ");
    } else if (grammar_ == Grammar::chinese && isPlural(*slot)) {
        noun = "所有的" + noun;
    }
    slot->localizedText = addDetails(*slot, noun, attribute, other);
}

void LocalizedSentenceDatabase::localize_COLOR_NOUN(SentenceElement* slot, const std::string& word,
                                                    const std::string& color, const std::string& attribute) const
{
    // A plural gets no article. Otherwise it comes from the color, which follows it directly, as
    // in "an orange ball"; with an attribute the noun is a definite one and gets "the".
    std::string article = isPlural(*slot) ? "" : attribute.empty() ? getForm(color, Word::article) : "the";
    slot->localizedText = addDetails(*slot, describe(*slot, getForm(color, Word::base), word, article), attribute);
}

void LocalizedSentenceDatabase::localize_COLOR_WITHOUT_NOUN(SentenceElement* slot, const std::string&,
                                                            const std::string& color) const
{
    std::string text = getForm(color, Word::base);
    if (grammar_ == Grammar::korean) text += AddPropositionForKorean(text, slot->property);
    slot->localizedText = text;
}

void LocalizedSentenceDatabase::localize_ORDER_NOUN(SentenceElement* slot, const std::string& word,
                                                    const std::string& order, const std::string& attribute) const
{
    // The article is that of the order word, since this and not the noun comes right behind it.
    std::string phrase = describe(*slot, getForm(order, Word::base), word, getForm(order, Word::article));
    slot->localizedText = addDetails(*slot, phrase, attribute);
}

void LocalizedSentenceDatabase::localize_SIZE_NOUN(SentenceElement* slot, const std::string& word,
                                                   const std::string& size, int sizeForm,
                                                   const std::string& attribute) const
{
    std::string phrase = describe(*slot, getForm(size, sizeForm), word, getForm(size, Word::article));
    slot->localizedText = addDetails(*slot, phrase, attribute);
}

void LocalizedSentenceDatabase::localize_UNIT_WITHOUT_NOUN(SentenceElement* slot, const std::string& word) const
{
    // Only Korean, Japanese and Chinese count with units here; elsewhere the slot is left empty.
    bool counts = grammar_ != Grammar::english && grammar_ != Grammar::other;
    slot->localizedText = counts ? getForm(word, Word::unit) : "";
}

// --- Counts

std::string LocalizedSentenceDatabase::getCount(const std::string& word, int count, bool digits) const
{
    std::string unit = getForm(word, Word::unit);
    std::string number = std::to_string(count);
    if (grammar_ == Grammar::korean) number = convertIntoKoreanReadingNumber(count, digits);
    // A figure is joined to its unit without a blank, "3びき", but a Korean number word takes one,
    // "세 마리". convertJapaneseUnit() can run for Korean and Chinese too, since their units hold
    // none of the kana it replaces.
    return VeskUtil::isNumber(number) ? number + convertJapaneseUnit(count, unit) : join({number, unit});
}

void LocalizedSentenceDatabase::localize_NUMBERED_NOUN(SentenceElement* slot, const std::string& word, int count,
                                                       bool digits) const
{
    std::string noun = getForm(word, Word::base);
    switch (grammar_) {
    case Grammar::english:
        // Only 1 is singular, so 0 gives the plural too.
        slot->localizedText = join({std::to_string(count), count == 1 ? noun : getForm(word, Word::plural)});
        break;
    case Grammar::korean: {
        std::string phrase = join({noun, getCount(word, count, digits)});
        // The particle goes behind the count, so it is chosen by the whole phrase, which ends in
        // the unit, and not by the noun.
        slot->localizedText = phrase + AddPropositionForKorean(phrase, slot->property);
        break;
    }
    case Grammar::japanese:
        noun += getForm(word, hasRole(*slot) ? Word::conjObj : Word::conjSub);
        slot->localizedText = join({noun, getCount(word, count, digits)});
        break;
    case Grammar::chinese:
        slot->localizedText = getCount(word, count, digits) + noun;
        break;
    case Grammar::other:
        break;
    }
}

void LocalizedSentenceDatabase::localize_NUMBER_UNIT_WITHOUT_NOUN(SentenceElement* slot, const std::string& word,
                                                                  int count, bool digits) const
{
    if (grammar_ == Grammar::other) {
        slot->localizedText = "";
    } else if (grammar_ == Grammar::english) {
        slot->localizedText = std::to_string(count);
    } else {
        slot->localizedText = getCount(word, count, digits);
        if (grammar_ == Grammar::korean)
            slot->localizedText += AddPropositionForKorean(slot->localizedText, slot->property);
    }
}

void LocalizedSentenceDatabase::localize_HOWMANY_NOUN(SentenceElement* slot, const std::string& word) const
{
    constexpr int kLikeThree = 3; // なんびき sounds as さんびき does
    std::string noun = getForm(word, Word::base), unit = getForm(word, Word::unit);
    switch (grammar_) {
    case Grammar::korean:
        slot->localizedText = join({noun + getForm(word, Word::conjSub), "몇", unit});
        break;
    case Grammar::japanese:
        slot->localizedText = noun + "は なん" + convertJapaneseUnit(kLikeThree, unit);
        break;
    case Grammar::chinese:
        slot->localizedText = unit + noun;
        break;
    default:
        // English and other languages get just the plural, so the words for "how many" have to be
        // in the sentence format.
        slot->localizedText = getForm(word, Word::plural);
    }
}
