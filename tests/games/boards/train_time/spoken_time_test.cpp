#include "games/boards/train_time/spoken_time.h"

#include "tests/gamekit/played_game.h"

using namespace HalvoGameCommon::TrainTime;

TEST(SpokenTimeClips, FollowTheLanguage)
{
    const struct {
        const char* language;
        int hour, minute;
        const char* clips;
    } cases[] = {
        {"en", 7, 0, "c_007 o'clock "},
        {"en", 7, 5, "c_007 min5 "},
        {"en", 7, 45, "c_007 c_045 "},
        {"pt", 2, 0, "fullhour2 "},
        {"pt", 1, 30, "hour1 c_030 "},
        {"es", 1, 0, "fullhour1 "},
        {"es", 1, 15, "hour1 c_015 "},
        {"fr", 1, 11, "hour1 c_011 "},
        {"fr", 1, 21, "hour1 min21 "},
        {"de", 1, 0, "hour1 "},
        {"ko", 3, 20, "hour3 c_020 minute "},
        {"ja", 3, 20, "hour3 min20 "},
        {"zh-Hans", 5, 10, "hour5 min10 "},
        {"zh-Hans", 5, 11, "hour5 c_010 min1 "},
        {"zh-Hans", 5, 30, "hour5 c_030 minute "},
        {"en-US", 5, 0, ""},
    };
    for (const auto& one : cases) {
        std::string clips;
        for (std::filesystem::path clip : getTimeClips(one.hour, one.minute, one.language))
            clips += clip.stem().string() + " ";
        EXPECT_EQ(clips, one.clips) << one.language;
    }
}

using SpokenTimeTest = PlayedGame;

TEST_F(SpokenTimeTest, EveryTimeHasItsClips)
{
    for (const char* language : {"en", "zh-Hans", "ko", "ja", "fr", "de", "es", "pt"}) {
        launch({.language = language});
        driver->startGame("TrainTime", 1);
        for (int hour = 1; hour <= 12; ++hour)
            for (int minute = 0; minute < 60; ++minute)
                for (const std::string& clip : getTimeClips(hour, minute, language))
                    ASSERT_TRUE(Files::getInstance()->exists(clip)) << clip;
    }
}
