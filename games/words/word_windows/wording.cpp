#include "games/words/word_windows/wording.h"

#include "foundation/vesk_util.h"
#include "games/words/word_windows/resources.h"

namespace MultipleChoiceWP
{

Wording::Wording(const std::string& language)
{
    words_.initWithLanguage(language, getProblemPath("MultipleChoice_WP_word_" + language + ".json"));
    sentences_.initWithLanguage(language, getProblemPath("MultipleChoice_WP_sentence_" + language + ".json"), &words_);
}

std::string Wording::getDescription(const Problem& problem, size_t window) const
{
    return write(problem.descriptions[window], {problem.windows[window]});
}

std::string Wording::getWord(const MQMC_objectInfo& option) const
{
    return words_.getWordWithForm(option.name,
                                  option.value == 1 ? LocalizedWordDatabase::base : LocalizedWordDatabase::plural);
}

// Each window fills the next open slot.
std::string Wording::write(const std::string& sentence, const std::vector<MQMC_objectInfo>& windows) const
{
    SentenceElements elements = sentences_.getParsedSnetenceTemplate(sentence);
    for (const MQMC_objectInfo& things : windows) {
        SentenceElement* slot = LocalizedSentenceDatabase::findParsedElementWithAnyType(elements);
        if (!slot) break;
        if (slot->type == "NOUN") sentences_.localize_NOUN(slot, things.name);
        if (slot->type == "UNIT_WITHOUT_NOUN") sentences_.localize_UNIT_WITHOUT_NOUN(slot, things.name);
        if (slot->type == "NUMBER_UNIT_WITHOUT_NOUN")
            sentences_.localize_NUMBER_UNIT_WITHOUT_NOUN(slot, things.name, things.value, true);
        if (slot->type == "NUMBERED_NOUN") sentences_.localize_NUMBERED_NOUN(slot, things.name, things.value, true);
        if (slot->type == "HOWMANY_NOUN") sentences_.localize_HOWMANY_NOUN(slot, things.name);
        LocalizedSentenceDatabase::updateSentenceElement(elements, slot);
    }
    return LocalizedSentenceDatabase::getFinalLocalizedString(elements);
}

// A clip for each pair of brackets. The first shape that fits counts.
static constexpr const char* kQuestionCases[] = {
    "(How many do you see)",
    "(How many are there)",
    "(How many altogether)",
    "(How many total)",
    "(How many in all)",
    "(How many are left)",
    "(How many are left over)",
    "(What number is left)",
    "(What is the total amount)",
    "(How many remain)",
    "(What is the difference between the groups)",
    "(What is the total number)",
    "(How many)(#OBJ)",
    "(Which is)(#MORE)",
    "(Which shows)(#MORE)",
    "(Find the one that is)(#MORE)",
    "(Are there)(#MORE)(#OBJ)(or)(#OBJ2)",
    "(Are there a greater number of)(#OBJ)(or)(#OBJ2)",
    "(How many)(#MORE)(#OBJ)(than)(#OBJ2)",
    "(How many)(#MORE)(#OBJ)(in the first window)",
    "(How many)(#MORE)(#OBJ)(in the second window)",
    "(How many)(#MORE)(#OBJ)(in the left window)",
    "(How many)(#MORE)(#OBJ)(in the right window)",
    "(How many)(#MORE)(#OBJ)(on the left)",
    "(How many)(#MORE)(#OBJ)(on the right)",
    "(How many)(#OBJ)(in all)",
};

static bool fits(const std::string& word, const std::string& pattern)
{
    if (pattern == "#MORE") return word == "more" || word == "less" || word == "fewer";
    return pattern.starts_with("#OBJ") || word == pattern;
}

std::vector<std::string> getQuestionClips(const std::string& question)
{
    auto words = VeskUtil::splitWithMultipleDelim(question, " ?.!\t");
    for (const char* shape : kQuestionCases) {
        auto patterns = VeskUtil::splitWithMultipleDelim(shape, " ()");
        if (!std::ranges::equal(words, patterns, fits)) continue;
        std::vector<std::string> clips;
        for (std::string phrase : VeskUtil::splitWithMultipleDelim(shape, "()")) {
            if (phrase[0] == '#') phrase = words[size_t(std::ranges::find(patterns, phrase) - patterns.begin())];
            clips.push_back(getSoundPath(VeskUtil::stringToLower(phrase) + ".mp3"));
        }
        return clips;
    }
    return {};
}

} // namespace MultipleChoiceWP
