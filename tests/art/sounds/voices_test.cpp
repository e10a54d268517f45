#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "art/sounds/core/loudness.h"
#include "art/sounds/core/sound_file.h"
#include "art/sounds/voices/language.h"
#include "art/sounds/voices/speaker.h"
#include "art/sounds/voices/voice_table.h"
#include "art/workshop/recipe_mistake.h"
#include "tests/art/temporary_folder.h"

using namespace art::sound;

TEST(Voices, ATableTellsWhatEachClipSays)
{
    auto rows = readVoiceTable("a.voices", "# comment\nfile\ten\tzh\n"
                                           "voice/<zh_Hans>/a_{02..03}_{4,5}.mp3\t{1} times {2} is {1x2}\t{2}点\n"
                                           "b.mp3\t\t你好\n");
    ASSERT_EQ(rows.size(), 3U);
    ASSERT_EQ(rows[0].clips.size(), 4U);
    EXPECT_EQ(rows[0].clips[3].file, "voice/en/a_03_5.mp3");
    EXPECT_EQ(rows[0].clips[3].text, "three times five is fifteen");
    EXPECT_EQ(rows[1].clips[0].file, "voice/zh_Hans/a_02_4.mp3");
    EXPECT_EQ(rows[1].clips[0].text, "四点");
    EXPECT_EQ(rows[2].clips[0].language, "zh");
    EXPECT_EQ(rows[2].place, "a.voices:4");
}

TEST(Voices, ABrokenTableTellsWhereAndWhat)
{
    const std::pair<const char*, const char*> cases[] = {
        {"a.mp3\thello", "a.voices:1: the first row is: file, then the languages"},
        {"file\ten\txx", "a.voices:1: nobody speaks \"xx\""},
        {"file\ten\na.mp3\thello\t你好", "a.voices:2: more cells than languages"},
        {"file\ten\na_7.mp3\t{2}", "a.voices:2: a_7.mp3 has no such number"},
    };
    for (auto [table, mistake] : cases) {
        try {
            readVoiceTable("a.voices", table);
            ADD_FAILURE() << table << " was accepted";
        } catch (const art::RecipeMistake& thrown) {
            EXPECT_THAT(std::string(thrown.what()), testing::StartsWith(mistake));
        }
    }
}

TEST(Voices, CountAsPeopleDo)
{
    const std::tuple<int, const char*, const char*, const char*> cases[] = {
        {0, "zero", "零", "ゼロ"},
        {10, "ten", "十", "じゅう"},
        {14, "fourteen", "十四", "じゅうよん"},
        {20, "twenty", "二十", "にじゅう"},
        {101, "one hundred one", "一百零一", "ひゃくいち"},
        {110, "one hundred ten", "一百一十", "ひゃくじゅう"},
        {600, "six hundred", "六百", "ろっぴゃく"},
        {999, "nine hundred ninety nine", "九百九十九", "きゅうひゃくきゅうじゅうきゅう"},
    };
    for (auto [number, english, chinese, japanese] : cases) {
        EXPECT_EQ(numberInWords(number, "en"), english);
        EXPECT_EQ(numberInWords(number, "zh"), chinese);
        EXPECT_EQ(numberInWords(number, "ja"), japanese);
    }
}

TEST(Voices, EveryLanguageIsHeardCalmlyAndEquallyLoud)
{
    for (const std::string& language : languages()) {
        SCOPED_TRACE(language);
        Clip clip = speak(numberInWords(7, language), language);
        EXPECT_GT(clip[0].size(), samples(0.35));
        EXPECT_LT(clip[0].size(), samples(1.5));
        EXPECT_NEAR(loudestPart(clip), -17, 1.5);
        EXPECT_LT(highestPeak(clip), 0.8);
        EXPECT_NEAR(clip[0].front(), 0, 0.001);
        EXPECT_NEAR(clip[0].back(), 0, 0.001);
    }
    EXPECT_THROW(speak("", "zh"), std::runtime_error);
}

TEST(Voices, SpeechKeepsItsLengthInTheFile)
{
    Clip clip = speak("seven", "en");
    TemporaryFolder folder;
    auto file = folder.path / "seven.mp3";
    writeSpeech(file, clip);
    EXPECT_LT(std::filesystem::file_size(file), 4000U);
    Clip read = readSound(file).clip;
    EXPECT_EQ(read[0].size(), clip[0].size());
    EXPECT_NEAR(loudestPart(read), loudestPart(clip), 1.5);
}

TEST(Voices, NoWordBeginsWithABang)
{
    TemporaryFolder folder;
    auto file = folder.path / "number.mp3";
    for (int number : {130, 140, 149, 230, 237}) {
        Clip clip = speak(numberInWords(number, "zh"), "zh");
        writeSpeech(file, clip);
        EXPECT_LT(highestPeak(readSound(file).clip), 1.3F * highestPeak(clip)) << number;
    }
}
