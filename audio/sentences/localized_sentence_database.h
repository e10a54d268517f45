#pragma once

#include <map>
#include <string>

#include "audio/sentences/sentence_element.h"

class LocalizedWordDatabase;

// Writes the sentences of word problems. Each language has its own sentence for an id, with
// slots in braces:
//     "{#NUMBERED_NOUN@PROP_SUB:1} 왔어요."
// A game takes its elements, fills one slot after the other by the operation of its type, and
// joins them again.
class LocalizedSentenceDatabase
{
public:
    void initWithLanguage(const std::string& language, const std::string& file, const LocalizedWordDatabase* words);

    SentenceElements getParsedSnetenceTemplate(const std::string& id) const;                // empty for an unknown id
    static SentenceElement* findParsedElementWithAnyType(const SentenceElements& elements); // the next open slot
    static void updateSentenceElement(SentenceElements& elements, SentenceElement* filled); // it counts as filled now
    static std::string getFinalLocalizedString(const SentenceElements& elements);

    // --- What fills a slot. All words are ids; "" stands for none.
    void localize_NOUN(SentenceElement* slot, const std::string& word, const std::string& attribute = "") const;
    // "the apple next to the banana"; `baseAsObject` for Korean words that want an object: "바나나를 뺀 사과"
    void localize_NOUN_WITH_BASE(SentenceElement* slot, const std::string& word, const std::string& attribute,
                                 const std::string& base, bool baseAsObject) const;
    void localize_COLOR_NOUN(SentenceElement* slot, const std::string& word, const std::string& color,
                             const std::string& attribute) const;
    void localize_COLOR_WITHOUT_NOUN(SentenceElement* slot, const std::string& word, const std::string& color) const;
    void localize_ORDER_NOUN(SentenceElement* slot, const std::string& word, const std::string& order,
                             const std::string& attribute) const;
    void localize_SIZE_NOUN(SentenceElement* slot, const std::string& word, const std::string& size, int sizeForm,
                            const std::string& attribute) const;
    void localize_UNIT_WITHOUT_NOUN(SentenceElement* slot, const std::string& word) const;
    // `digits`: Korean counts aren't written out either.
    void localize_NUMBERED_NOUN(SentenceElement* slot, const std::string& word, int count, bool digits) const;
    void localize_NUMBER_UNIT_WITHOUT_NOUN(SentenceElement* slot, const std::string& word, int count,
                                           bool digits) const;
    void localize_HOWMANY_NOUN(SentenceElement* slot, const std::string& word) const;

    // --- Grammar
    static std::string AddPropositionForKorean(const std::string& word, const std::string& role); // the particle alone
    static std::string convertIntoKoreanReadingNumber(int count, bool digits);
    static std::string convertJapaneseUnit(int count, const std::string& unit); // 2 ひき, 3 びき

private:
    enum class Grammar { english, korean, japanese, chinese, other };

    std::string getForm(const std::string& word, int form) const;
    std::string getCount(const std::string& word, int count, bool digits) const;
    std::string getEnglish(const SentenceElement& slot, const std::string& word) const;
    std::string describe(const SentenceElement& slot, const std::string& adjective, const std::string& word,
                         const std::string& englishArticle) const;
    std::string addDetails(const SentenceElement& slot, const std::string& noun, const std::string& attribute,
                           const std::string& base = "") const;

    const LocalizedWordDatabase* words_ = nullptr;
    Grammar grammar_ = Grammar::other;
    std::map<std::string, std::string> sentences_;
};
