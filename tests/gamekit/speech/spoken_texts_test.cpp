#include "gamekit/speech/spoken_texts.h"

#include <gmock/gmock.h>

#include "audio/halvo_game_sound_manager.h"
#include "foundation/localization_manager.h"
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

// "3 shells" are other words than "3" and "shells" in these.
TEST_F(SpokenTexts, CountedThingsAreLeftToTheSpeaker)
{
    for (const char* language : {"zh-Hans", "ko", "ja"}) {
        setLanguage(language);
        EXPECT_TRUE(getTextClips(text("question_shells+", "3", "2")).empty()) << language;
    }
}

// "duas crianças", but "dois" is the number.
TEST_F(SpokenTexts, ANumberThatItsThingChangesIsSaidWithIt)
{
    setLanguage("pt");
    auto five = getTextClips(text("question_sharing/", "12", "5")), two = getTextClips(text("question_sharing/", "12", "2"));
    EXPECT_EQ(two.size(), five.size() - 1);
    EXPECT_THAT(two, testing::Not(testing::Contains(EndsWith("c_002.mp3"))));
}

TEST_F(SpokenTexts, NumbersStandBetweenTheWordsAndPointsAreSilent)
{
    EXPECT_THAT(
        getTextClips("What is 10 more than 34?"),
        ElementsAre(EndsWith("more_1.mp3"), EndsWith("c_010.mp3"), EndsWith("more_than_2.mp3"), EndsWith("c_034.mp3")));
    EXPECT_THAT(getTextClips("7"), ElementsAre(EndsWith("c_007.mp3")));
    for (const char* unknown : {"", "What is 10 less or more than 34?", "Find the number 1000."})
        EXPECT_TRUE(getTextClips(unknown).empty()) << unknown;
}
