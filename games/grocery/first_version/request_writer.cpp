#include "games/grocery/first_version/request_writer.h"

#include "foundation/vesk_util.h"
#include "games/grocery/common/resources.h"

namespace DezoRurozir
{

using Words = DezoRurozirWordObjectDatabase;
using Grocery::kStageFolder;

static constexpr const char* kOpenings[] = {"I need", "Find me", "Give me"};

// For each Location: the key of the spoken word, and that of the written phrase.
static constexpr struct {
    const char *word, *phrase;
} kLocations[] = {{"in the middle row", "in the middle row"},
                  {"in the top row", "in the top row"},
                  {"in the bottom row", "in the bottom row"},
                  {"in the center", "in the center"},
                  {"on the left", "on the left"},
                  {"on the right", "on the right"},
                  {"next", "next to the"},
                  {"below", "below the"},
                  {"above", "above the"},
                  {"on the right", "on the right of the"},
                  {"on the left", "on the left of the"},
                  {"beginning", "at the beginning"},
                  {"end", "at the end"},
                  {"top row", "of the top row"},
                  {"middle row", "of the middle row"},
                  {"bottom row", "of the bottom row"}};

static std::string getOrdinal(size_t number)
{
    return std::to_string(number) + (number == 1 ? "st" : number == 2 ? "nd" : number == 3 ? "rd" : "th");
}

// Goes through an English template, and keeps what the written sentence needs to say the same.
struct RequestWriter::Expansion {
    const Stage& stage;
    const Level& level;
    const Words& words;

    std::vector<std::string> phrases = {};
    size_t group = 0, nextCell = 0;
    int opening = 0;
    struct Group {
        std::string size, ordinal;
        int sizeForm = LocalizedWordDatabase::base;
    } groups[2] = {};
    std::string extra = "", base = "";

    void expand(const std::string& pattern);
    void replace(const std::string& placeholder);
    void say(const std::string& key, Words::Form form = Words::plain)
    {
        phrases.push_back(words.getWord(key, "en", form));
    }
    void sayName(const DezoRurozirObject& object, bool byClass, Words::Form form);
    void saySize();
    void sayOrdinal();
    void nextGroup() { group = size_t(stage.groupCount - 1); }
    const std::string& getNoun(const DezoRurozirObject& object) const
    {
        return stage.classMode ? object.className : object.name;
    }
};

// Plain words in a row make one phrase.
void RequestWriter::Expansion::expand(const std::string& pattern)
{
    bool isInPhrase = false;
    for (const std::string& word : VeskUtil::splitWithMultipleDelim(pattern, " ")) {
        if (word == ",")
            nextGroup();
        else if (word[0] == '#')
            replace(word);
        else if (isInPhrase)
            phrases.back() += " " + word;
        else
            phrases.push_back(word);
        if (word != ",") isInPhrase = word[0] != '#';
    }
    std::erase(phrases, "");
}

void RequestWriter::Expansion::replace(const std::string& placeholder)
{
    const DezoRurozirObject& good = stage.wanted[group];
    bool isException = level.kind == 13;
    if (placeholder == "#FIRST_WORD") {
        say(kOpenings[opening = randomInt(0, 2)]);
    } else if (placeholder == "#ARTICLE") {
        say(level.kind == 2 || level.kind == 4 || level.kind == 8 ? good.color : getNoun(good), Words::article);
    } else if (placeholder == "#ALLOFTHE" || placeholder == "#THE" || placeholder == "#ALLTHE") {
        say(placeholder);
    } else if (placeholder == "#AND") {
        say(placeholder);
        nextGroup();
    } else if (placeholder == "#COUNT_OBJ") {
        phrases.push_back(std::to_string(stage.requiredCount[group]));
    } else if (placeholder == "#OBJ_NAME") {
        sayName(good, stage.classMode, stage.requiredCount[group] < 2 ? Words::plain : Words::plural);
    } else if (placeholder == "#OBJ_NAME1" && !stage.distractors.empty()) {
        sayName(stage.distractors[0], false, Words::plain);
        base = stage.distractors[0].name;
        if (isException) extra = "except for the";
    } else if (placeholder == "#COLOR") {
        say(good.color);
    } else if (placeholder == "#SIZE") {
        saySize();
    } else if (placeholder == "#ADJ_LOC") {
        say(kLocations[stage.location].word);
        extra = kLocations[stage.location].phrase;
    } else if (placeholder == "#ADJ_LOC1") {
        say(kLocations[stage.rowRule].word);
        if (isException)
            extra = std::string("except for the ones on the ") + kLocations[stage.rowRule].word;
        else
            base = kLocations[stage.rowRule].phrase;
    } else if (placeholder == "#ORDINAL_NUM") {
        sayOrdinal();
    } else if (placeholder == "#ADJ_SAME_DIFF") {
        say("different");
    } else if (placeholder == "#ADJ_DESCRIPTION") {
        say(extra = good.description);
    } else {
        phrases.push_back(placeholder);
    }
}

void RequestWriter::Expansion::sayName(const DezoRurozirObject& object, bool byClass, Words::Form form)
{
    if (!byClass && object.className == "drink") say(object.description, form); // "cartons of"
    say(byClass ? object.className : object.name, form);
}

void RequestWriter::Expansion::saySize()
{
    int size = stage.wanted[group].size;
    Group& told = groups[group];
    told.size = size == 2 ? "big" : size == 1 ? "medium" : "small";
    if (stage.adjectives[group] == Adjective::comparative) {
        told.size = size > stage.distractors[0].size ? "big" : "small";
        told.sizeForm = LocalizedWordDatabase::comparative;
        say(told.size, Words::comparative);
    } else if (stage.adjectives[group] == Adjective::superlative && size != 1) {
        told.sizeForm = LocalizedWordDatabase::superlative;
        say(told.size, Words::superlative);
    } else {
        say(told.size);
    }
}

// Of the next wanted good, counted within its row.
void RequestWriter::Expansion::sayOrdinal()
{
    while (nextCell < stage.cells.size() && stage.cells[nextCell]->answerGroup < 0) ++nextCell;
    if (nextCell < stage.cells.size()) say(groups[group].ordinal = getOrdinal(nextCell++ % size_t(level.columns) + 1));
}

RequestWriter::RequestWriter(const std::string& language) : language_(language)
{
    if (!Files::getInstance()->exists(kStageFolder + "WG_sentence_" + language + ".json")) language_ = "en";
    localizedWords_.initWithLanguage(language_, kStageFolder + "WG_word_" + language_ + ".json");
    sentences_.initWithLanguage(language_, kStageFolder + "WG_sentence_" + language_ + ".json", &localizedWords_);
}

Request RequestWriter::write(const Stage& stage, const Level& level) const
{
    Expansion expansion{stage, level, words_};
    expansion.expand(templates_.getSentenceTemplate(level.kind, stage.questionType, "en"));
    return {writeSentence(expansion), expansion.phrases};
}

std::string RequestWriter::writeSentence(const Expansion& told) const
{
    const Stage& stage = told.stage;
    size_t id = size_t(stage.questionType - 1) * std::size(kOpenings) + size_t(told.opening);
    if (id >= told.level.sentenceIds.size()) return "";
    SentenceElements elements = sentences_.getParsedSnetenceTemplate(told.level.sentenceIds[id]);

    for (size_t group = 0; group < size_t(stage.groupCount); ++group) {
        SentenceElement* slot = LocalizedSentenceDatabase::findParsedElementWithAnyType(elements);
        if (!slot) break;
        const std::string &noun = told.getNoun(stage.wanted[group]), &color = stage.wanted[group].color,
                          &type = slot->type;
        const Expansion::Group& words = told.groups[group];
        if (type == "NOUN") sentences_.localize_NOUN(slot, noun, told.extra);
        if (type == "NUMBERED_NOUN") sentences_.localize_NUMBERED_NOUN(slot, noun, stage.requiredCount[group], true);
        if (type == "SIZE_NOUN") sentences_.localize_SIZE_NOUN(slot, noun, words.size, words.sizeForm, told.extra);
        if (type == "COLOR_WITHOUT_NOUN") sentences_.localize_COLOR_WITHOUT_NOUN(slot, noun, color);
        if (type == "COLOR_NOUN") sentences_.localize_COLOR_NOUN(slot, noun, color, told.extra);
        if (type == "ORDER_NOUN") sentences_.localize_ORDER_NOUN(slot, noun, words.ordinal, told.extra);
        if (type == "NOUN_WITH_BASE" || type == "NOUN_EXCEPT_NOUNBASE")
            sentences_.localize_NOUN_WITH_BASE(slot, noun, told.extra, told.base, told.level.kind != 12);
        LocalizedSentenceDatabase::updateSentenceElement(elements, slot);
    }
    std::string sentence = LocalizedSentenceDatabase::getFinalLocalizedString(elements);
    if (language_ == "ja") VeskUtil::replaceAll(sentence, " ", "");
    return sentence;
}

} // namespace DezoRurozir
