/*
 * Checks how sentences are put together in English, Chinese, Korean and Japanese. A template is
 * parsed into elements, its open slots are filled one after another with localized words, and the
 * elements are joined into the final text. The first tests read the app's own files and look for
 * wrong or missing sentences. The later ones write small files of their own to try single rules of
 * grammar, repeated slots, and input that is doubled, missing or broken.
 */
#include <gmock/gmock.h>
#include <json/value.h>
#include <set>

#include "audio/sentences/fixed_sentence_localizer.h"
#include "audio/sentences/localized_sentence_database.h"
#include "audio/sentences/localized_word_database.h"
#include "foundation/json_text.h"
#include "foundation/localization_manager.h"
#include "tests/engine/services/writable_folder.h"

// The sentences of one language, from files or written by the test.
struct Writer {
    struct Thing {
        const char* name;
        int count;
    };

    // The words must be loaded first and stay where they are, since the sentences are given their
    // address.
    Writer(const std::string& language, const std::string& wordFile, const std::string& sentenceFile)
    {
        words.initWithLanguage(language, wordFile);
        sentences.initWithLanguage(language, sentenceFile, &words);
    }

    // As word problems do it: each thing fills the next slot.
    std::string write(const std::string& id, std::vector<Thing> things)
    {
        SentenceElements elements = sentences.getParsedSnetenceTemplate(id);
        for (auto [name, count] : things) {
            // Finds the next slot that is still open, whatever its type. Null means that none is
            // left, and the remaining things are ignored, so a caller may pass more than a
            // template needs.
            SentenceElement* slot = sentences.findParsedElementWithAnyType(elements);
            if (!slot) break;
            if (slot->type == "NOUN")
                sentences.localize_NOUN(slot, name);
            else if (slot->type == "NUMBERED_NOUN")
                sentences.localize_NUMBERED_NOUN(slot, name, count, true);
            else if (slot->type == "NUMBER_UNIT_WITHOUT_NOUN")
                sentences.localize_NUMBER_UNIT_WITHOUT_NOUN(slot, name, count, true);
            else if (slot->type == "HOWMANY_NOUN")
                sentences.localize_HOWMANY_NOUN(slot, name);
            else
                ADD_FAILURE() << id << " has a slot that no problem fills: " << slot->type;
            // Closes the slot and passes its text on to those with the same number. Without it the
            // next thing would find the same slot again.
            sentences.updateSentenceElement(elements, slot);
        }
        return sentences.getFinalLocalizedString(elements);
    }

    // Declared before sentences, which gets a pointer to it, so it is also destroyed after them.
    LocalizedWordDatabase words;
    LocalizedSentenceDatabase sentences;
};

// --- The app's own sentences

static const std::string kLanguages[] = {"en", "zh-Hans", "ko", "ja"};

// For example, "word" and "ko" give "MultipleChoice_WP/MultipleChoice_WP_word_ko.json".
static std::string getFile(const std::string& kind, const std::string& language)
{
    return "MultipleChoice_WP/MultipleChoice_WP_" + kind + "_" + language + ".json";
}

static std::set<std::string> getIds(const std::string& kind, const std::string& language)
{
    Json::Value root;
    EXPECT_TRUE(parseJson(engine::Files::getInstance()->getString(getFile(kind, language)), root));
    std::set<std::string> ids;
    // The kind names the keys as well: "word" reads "wordID" from the list "words". Being a set,
    // the result hides an id that occurs twice.
    for (auto& entry : root[kind + "s"]) ids.insert(entry[kind + "ID"].asString());
    return ids;
}

TEST(WordProblemSentences, ReadWellInEveryLanguage)
{
    // The sentences stand in the order of kLanguages. A count of -1 leaves the amount open and
    // reads as "some". In questions the count does not appear, but the noun still takes the unit
    // that goes with it, as in "多少根" for lollipops.
    struct {
        const char* id;
        std::vector<Writer::Thing> things;
        const char* sentences[4];
    } cases[] = {
        {"count", {{"mouse", 1}}, {"1 mouse", "1只老鼠", "생쥐 1마리", "ねずみが 1ぴき"}},
        {"count", {{"mouse", 3}}, {"3 mice", "3只老鼠", "생쥐 3마리", "ねずみが 3びき"}},
        {"count", {{"bird", 6}}, {"6 birds", "6只小鸟", "새 6마리", "ことりが 6わ"}},
        {"pets_gone",
         {{"fish", 10}},
         {"10 fish went home.", "有10条鱼回家了。", "물고기 10마리가 집에 갔어요.", "さかなが 10ぴき かえりました。"}},
        {"treats_gone",
         {{"popsicle", 2}},
         {"I ate 2 popsicles.", "吃掉了2根冰棒。", "아이스바 2개를 먹었어요.", "アイスを 2ほん たべました。"}},
        {"some_treats_come",
         {{"donut", -1}},
         {"I got some more donuts.", "得到了一些甜甜圈。", "도넛 몇 개를 받았어요.",
          "ドーナツを いくつか もらいました。"}},
        {"how_many_see",
         {{"lollipop", 5}},
         {"How many do you see?", "你看到了多少根棒棒糖？", "막대사탕은 몇 개 보이나요?",
          "キャンディーは なんぼん みえますか。"}},
        {"how_many_in_all",
         {{"cat", 3}, {"cat", 4}},
         {"How many cats in all?", "一共有多少只猫？", "모두 합하면 고양이는 몇 마리인가요?",
          "ぜんぶで、ねこは なんびきでしょう。"}},
        {"which_more",
         {{"dog", 3}, {"rabbit", 4}},
         {"Are there more dogs or rabbits?", "狗和兔子，哪种更多？", "강아지와 토끼 중에서 어느 쪽이 더 많은가요?",
          "いぬと うさぎでは どちらが おおいでしょう。"}},
        {"how_many_fewer",
         {{"chameleon", 3}, {"turtle", 4}},
         {"How many fewer chameleons than turtles?", "变色龙比乌龟少多少？",
          "카멜레온은 거북이보다 얼마나 더 적은가요?", "カメレオンは かめより どれだけ すくないでしょう。"}},
    };
    for (int i = 0; i < 4; ++i) {
        const std::string& language = kLanguages[i];
        Writer writer(language, getFile("word", language), getFile("sentence", language));
        for (auto& c : cases) EXPECT_EQ(writer.write(c.id, c.things), c.sentences[i]);
        for (const std::string& id : getIds("sentence", language)) {
            // Three things are offered to every template, and those without a slot are dropped.
            // The pattern then catches what a bad template leaves behind: braces or "#", a double
            // space, a space at either end, or no text at all.
            std::string sentence = writer.write(id, {{"cat", 3}, {"dog", 4}, {"fish", 5}});
            EXPECT_THAT(sentence, testing::Not(testing::ContainsRegex("[{}#]|  |^ | $|^$"))) << id;
        }
    }
}

TEST(WordProblemSentences, AllLanguagesHaveTheSameWordsAndSentences)
{
    // English is the measure. An id that is missing or added in another language makes the sets
    // differ.
    for (const char* kind : {"word", "sentence"})
        for (const std::string& language : kLanguages) EXPECT_EQ(getIds(kind, language), getIds(kind, "en"));

    LocalizedWordDatabase korean;
    korean.initWithLanguage("ko", getFile("word", "ko"));
    // A Korean particle depends on how the word before it ends: "책" takes "을", "사과" takes "를". The
    // files spell out these forms for each word, and they have to agree with the rule in
    // LocalizationManager.
    for (const std::string& id : getIds("word", "ko"))
        for (auto [form, particle] : {std::pair(LocalizedWordDatabase::conjAnd, "와(과)"),
                                      {LocalizedWordDatabase::conjSub, "은(는)"},
                                      {LocalizedWordDatabase::conjObj, "을(를)"}})
            EXPECT_EQ(korean.getWordWithForm(id, form),
                      LocalizationManager::getKoreanString(particle, korean.getWord(id)))
                << id;
}

// --- The grammar

class SentencesTest : public WritableFolder
{
protected:
    // Takes the entries without the brackets around them. A second call in the same test replaces
    // both files.
    Writer make(const std::string& language, const std::string& words, const std::string& sentences = "")
    {
        pack("words.json", R"({"words": [)" + words + "]}");
        pack("sentences.json", R"({"sentences": [)" + sentences + "]}");
        // The braces build the Writer directly in the caller's variable. It is not copied, so the
        // address of words that its constructor handed to sentences stays right.
        return {language, "words.json", "sentences.json"};
    }
};

TEST_F(SentencesTest, NounsTakeWhatTellsMoreAboutThem)
{
    // The ids are the same in each language, so one series of calls below serves all four. Fields
    // that a language has no use for, such as articles outside English, are left out.
    const std::pair<const char*, const char*> languages[] = {
        {"en", R"({"wordID": "apple", "word": "apple", "article": "an", "plural": "apples"},
                  {"wordID": "banana", "word": "banana", "unit": "the"},
                  {"wordID": "red", "word": "red", "article": "a"}, {"wordID": "2nd", "word": "2nd", "article": "the"},
                  {"wordID": "big", "word": "big", "article": "the", "superative": "biggest"},
                  {"wordID": "top", "word": "in the top row"}, {"wordID": "next", "word": "next to"})"},
        {"zh-Hans", R"({"wordID": "apple", "word": "苹果"}, {"wordID": "banana", "word": "香蕉"},
                       {"wordID": "red", "word": "红色的"}, {"wordID": "2nd", "word": "第2个"},
                       {"wordID": "big", "word": "大的", "superative": "最大的"},
                       {"wordID": "top", "word": "最上面一排的"}, {"wordID": "next", "word": "旁边的"})"},
        {"ko", R"({"wordID": "apple", "word": "사과", "conj_obj": "를"}, {"wordID": "banana", "word": "바나나"},
                  {"wordID": "red", "word": "빨간"}, {"wordID": "2nd", "word": "두 번째"},
                  {"wordID": "big", "word": "큰", "superative": "가장 큰"},
                  {"wordID": "top", "word": "맨 윗줄에 있는"}, {"wordID": "next", "word": "옆에 있는"})"},
        {"ja", R"({"wordID": "apple", "word": "りんご", "conj_obj": "を"}, {"wordID": "banana", "word": "バナナ"},
                  {"wordID": "red", "word": "あかい"}, {"wordID": "2nd", "word": "2ばんめの"},
                  {"wordID": "big", "word": "おおきい", "superative": "いちばん おおきい"},
                  {"wordID": "top", "word": "うえの だんの"}, {"wordID": "next", "word": "の となりの"})"},
    };
    // One row for each language, with the phrases in the order of the calls below.
    const char* expected[][6] = {
        {"an apple in the top row", "a red apple", "the red apple in the top row", "the 2nd apple in the top row",
         "the biggest apple", "apples next to the banana"},
        {"最上面一排的苹果", "红色的苹果", "最上面一排的红色的苹果", "最上面一排的第2个苹果", "最大的苹果",
         "香蕉旁边的所有的苹果"},
        {"맨 윗줄에 있는 사과를", "빨간 사과를", "맨 윗줄에 있는 빨간 사과를", "맨 윗줄에 있는 두 번째 사과를",
         "가장 큰 사과를", "바나나 옆에 있는 사과"},
        {"うえの だんの りんごを", "あかい りんご", "うえの だんの あかい りんご", "うえの だんの 2ばんめの りんご",
         "いちばん おおきい りんご", "バナナの となりの りんご"},
    };
    for (int i = 0; i < 4; ++i) {
        Writer writer = make(languages[i].first, languages[i].second);
        auto& grammar = writer.sentences;
        SentenceElement slot;
        // Marks the noun as an object. Korean adds "를" to each of the first five phrases, Japanese
        // adds "を" to the first alone, and English and Chinese show nothing of it.
        slot.property = "PROP_OBJ";
        slot.attribute = "ATTRIBUTE";
        std::vector<std::string> phrases;
        // The slot is used again for each phrase and its text replaced, so the text is copied out
        // after every call.
        grammar.localize_NOUN(&slot, "apple", "top");
        phrases.push_back(slot.localizedText);
        // The article comes from the word that stands first: "an apple", but "a red apple".
        grammar.localize_COLOR_NOUN(&slot, "apple", "red", "");
        phrases.push_back(slot.localizedText);
        // With a place added, the colored apple is a certain one, and English changes "a" to
        // "the". Chinese, Korean and Japanese put the place in front of the color instead.
        grammar.localize_COLOR_NOUN(&slot, "apple", "red", "top");
        phrases.push_back(slot.localizedText);
        grammar.localize_ORDER_NOUN(&slot, "apple", "2nd", "top");
        phrases.push_back(slot.localizedText);
        // Takes the "superative" form of the word, "biggest" in place of "big".
        grammar.localize_SIZE_NOUN(&slot, "apple", "big", LocalizedWordDatabase::superlative, "");
        phrases.push_back(slot.localizedText);
        // Replaces the mark of the object, so the Korean noun now stands without "를". English
        // takes the plural, and Chinese says "所有的".
        slot.property = "PLURAL";
        grammar.localize_NOUN_WITH_BASE(&slot, "apple", "next", "banana", false);
        phrases.push_back(slot.localizedText);
        EXPECT_THAT(phrases, testing::ElementsAreArray(expected[i]));
    }
}

TEST_F(SentencesTest, CountsSoundRight)
{
    Writer korean = make("ko", R"({"wordID": "book", "word": "책", "unit": "권"})");
    SentenceElement slot;
    slot.property = "PROP_OBJ";
    // Korean writes counts from 1 to 20 as words in front of a unit, and 0 and 21 as digits. The
    // particle follows the unit, not the noun: "권" ends in a consonant and takes "을".
    for (auto [count, text] :
         {std::pair(3, "책 세 권을"), {11, "책 열한 권을"}, {20, "책 스무 권을"}, {21, "책 21권을"}, {0, "책 0권을"}}) {
        // The false asks for the number as a word. Writer::write() passes true and gets digits, as
        // in "생쥐 3마리".
        korean.sentences.localize_NUMBERED_NOUN(&slot, "book", count, false);
        EXPECT_EQ(slot.localizedText, text);
    }

    Writer japanese = make("ja", "");
    // The first sound of "ひき" changes with the last digit of the count: 1, 6, 8 and 10 give "ぴき",
    // 3 gives "びき", and 13 goes like 3. No words are needed for this, so the file is empty.
    for (auto [count, unit] : {std::pair(1, "ぴき"),
                               {2, "ひき"},
                               {3, "びき"},
                               {4, "ひき"},
                               {6, "ぴき"},
                               {7, "ひき"},
                               {8, "ぴき"},
                               {9, "ひき"},
                               {10, "ぴき"},
                               {13, "びき"}})
        EXPECT_EQ(japanese.sentences.convertJapaneseUnit(count, "ひき"), unit) << count;
    // A unit whose sound does not change comes back as it was.
    EXPECT_EQ(japanese.sentences.convertJapaneseUnit(3, "こ"), "こ");
}

TEST_F(SentencesTest, SlotsWithTheSameNumberSayTheSame)
{
    Writer writer =
        make("en", R"({"wordID": "cat", "word": "cat", "plural": "cats"}, {"wordID": "dog", "word": "dog"})",
             R"({"sentenceID": "a", "sentenceFormat": "{#NUMBERED_NOUN:0x1}, {#NOUN}, {#NOUN:1}!"},
                            {"sentenceID": "a", "sentenceFormat": "second"},
                            {"sentenceID": "b", "sentenceFormat": "plain"}, {"sentenceID": "c", "sentenceFormat": "{}{}"})");
    // "0x1" and "1" are the same number. The two cats fill the first slot and with it the last,
    // which repeats "2 cats" although it is a plain NOUN. The dog gets the middle one, and the
    // third thing finds no slot left.
    EXPECT_EQ(writer.write("a", {{"cat", 2}, {"dog", 1}, {"cat", 3}}), "2 cats, dog, 2 cats!");
    // A slot that nobody fills leaves no text, but what stands around it remains.
    EXPECT_EQ(writer.write("a", {{"cat", 2}}), "2 cats, , 2 cats!");
    // Of the two sentences called "a" above, the first counts. A template without slots comes back
    // as written.
    EXPECT_EQ(writer.write("b", {{"cat", 2}}), "plain");
    // Empty braces leave nothing behind, and an unknown id gives an empty text instead of an
    // error.
    EXPECT_EQ(writer.write("c", {}), "");
    EXPECT_EQ(writer.write("missing", {{"cat", 2}}), "");
}

TEST_F(SentencesTest, FixedSentencesAreThoseOfTheLastFile)
{
    FixedSentenceLocalizer localizer;
    pack("one.json",
         R"({"sentences": [{"stringKey": "a", "sentence": "one"}, {"stringKey": "a", "sentence": "two"}]})");
    pack("broken.json", "[}");
    localizer.setVariables("one.json");
    // The key occurs twice in the file, and the first entry counts.
    EXPECT_EQ(localizer.getLocalizedSentence("a"), "one");
    localizer.setVariables("broken.json");
    // A file that cannot be parsed still clears the sentences of the one before, so an old text
    // never stands in for a missing one.
    EXPECT_EQ(localizer.getLocalizedSentence("a"), "");
}
