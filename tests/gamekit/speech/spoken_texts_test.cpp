#include "gamekit/speech/spoken_texts.h"

#include <gmock/gmock.h>
#include <json/value.h>

#include "audio/halvo_game_sound_manager.h"
#include "foundation/json_text.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_util.h"
#include "tests/ui/screen.h"

using namespace HalvoGameCommon;
using testing::ElementsAre;
using testing::EndsWith;

class SpokenTexts : public Screen
{
protected:
    static std::string text(const std::string& key, const std::string& a, const std::string& b)
    {
        auto* texts = LocalizationManager::getInstance();
        return b.empty() ? texts->getStringForKey(key, a) : texts->getStringForKey(key, a, b);
    }
};

TEST_F(SpokenTexts, AreSaidInEveryLanguageFromTheBundle)
{
    const std::tuple<const char*, const char*, const char*> questions[] = {
        {"Game_hundredsboard_find", "3", ""},
        {"Game_hundredsboard_find", "4", ""},
        {"Game_hundredsboard_before", "5", ""},
        {"Game_hundredsboard_after", "5", ""},
        {"Game_hundredsboard_more", "10", "34"},
        {"Game_hundredsboard_less", "10", "34"},
        {"Game_hundredsboard_between", "5", "7"},
        {"Game_hundredsboard_between", "6", "8"},
        {"[domino_math]find", "8", ""},
        {"[domino_math]make", "8", ""},
        {"[tally_catch]more_than", "2", "9"},
        {"[tally_catch]less_than", "2", "9"},
        {"[tally_catch]hiding_at", "3/4", ""},

        // With the words for counting them.
        {"question_shells+", "3", "2"},
        {"question_shells-", "43", "21"},
        {"question_sharing/", "12", "6"},

        {"[shapes]triangle", "", ""},
        {"[levelfinder]dots", "", ""},
    };
    for (const char* language : {"en", "zh-Hans", "ko", "ja", "fr", "de", "es", "pt"}) {
        setLanguage(language);
        for (auto [key, a, b] : questions) {
            std::string question = text(key, a, b);
            auto clips = getTextClips(question);
            EXPECT_GE(clips.size(), *b ? 3u : *a ? 2u : 1u) << question;
            for (const std::string& clip : clips)
                EXPECT_TRUE(HalvoGameSoundManager::getInstance()->isSoundFileExistByFileName(clip)) << clip;
        }
    }
}

// "Deux enfants" and "duas crianças" aren't "deux" or "dois" and a word; larger numbers may be like that, too.
TEST_F(SpokenTexts, ANumberIsSaidWithTheWordThatChangesIt)
{
    const std::tuple<const char*, const char*, bool> cases[] = {
        {"fr", "2", true}, {"fr", "26", true},  {"fr", "44", false}, {"pt", "2", true},   {"pt", "32", true},
        {"ja", "8", true}, {"ja", "50", false}, {"ko", "20", true},  {"ko", "21", false}, {"en", "2", false},
    };
    for (auto [language, children, isChanged] : cases) {
        setLanguage(language);
        std::string question = text("question_sharing/", "12", children);
        auto clips = getTextClips(question);
        ASSERT_FALSE(clips.empty()) << question;
        std::string number = std::string("c_0") + (strlen(children) < 2 ? "0" : "") + children + ".mp3";
        EXPECT_EQ(std::ranges::none_of(clips, [&](auto& clip) { return clip.ends_with(number); }), isChanged)
            << question;
    }
}

// Those of the games that bring their sentences along.
TEST_F(SpokenTexts, AllStoriesAndRequestsAreHeard)
{
    auto readStrings = [](const std::string& file, const char* list, const char* key, const char* text) {
        std::vector<std::string> found;
        Json::Value root;
        bool isThere = Files::getInstance()->exists(file); // stories aren't told in every language
        if (isThere && parseJson(Files::getInstance()->getString(file), root))
            for (const Json::Value& entry : root[list])
                if (!entry[key].asString().starts_with("(OPT)")) found.push_back(entry[text].asString());
        return found;
    };
    for (const std::string& code : LanguageManager::getInstance()->languageCodes) {
        setLanguage(code);
        auto texts = readStrings("Practice/PracticeProblemFiles/PracticeQuiz_sentences_" + code + ".json", "problems",
                                 "key", "string");
        EXPECT_GT(texts.size(), 100u) << code;
        for (auto& row : VeskUtil::readTSV(files->getString("exp_DezoRurozir/stage/" + code + ".tsv")))
            texts.push_back(row.back());
        std::ranges::copy(
            readStrings("WordToEquation/WTE_sentence_" + code + ".json", "sentences", "stringKey", "sentence"),
            std::back_inserter(texts));
        for (const std::string& text : texts) EXPECT_FALSE(getTextClips(text).empty()) << text;
    }
}

TEST_F(SpokenTexts, NumbersStandBetweenTheWordsAndPausesBetweenTheSentences)
{
    EXPECT_THAT(
        getTextClips("What is 10 more than 34?"),
        ElementsAre(EndsWith("more_1.mp3"), EndsWith("c_010.mp3"), EndsWith("more_than_2.mp3"), EndsWith("c_034.mp3")));
    EXPECT_THAT(getTextClips("7"), ElementsAre(EndsWith("c_007.mp3")));
    EXPECT_THAT(getTextClips("How many? 7"),
                ElementsAre(testing::_, EndsWith("speech_pause.mp3"), EndsWith("c_007.mp3")));
    for (const char* unknown :
         {"", "What is 10 less or more than 34?", "Find the number 1000.", "1,000", "3.5", "conehead", "10:30"})
        EXPECT_TRUE(getTextClips(unknown).empty()) << unknown;
}
