#include "audio/audio_manager.h"
#include "audio/halvo_game_sound_manager.h"
#include "foundation/analytics.h"
#include "foundation/language_manager.h"
#include "parents/lock_screen_timer.h"
#include "tests/parents/parents_area.h"
#include "ui/buttons/vesk_toggle.h"

using Settings = ParentsArea;

TEST_F(Settings, VolumesFollowTheKnobsAndAreKept)
{
    auto* audio = AudioManager::getInstance();
    auto slide = [this](const char* knob, float way) {
        Vec2 from = driver->getPointOf(knob);
        driver->drag(from, from + Vec2(way, 40));
    };
    enter(ParentsScene4::Settings);
    slide("#music", -600);
    slide("#effects", -600);
    slide("#effects", 3 * 28.8f);
    EXPECT_FLOAT_EQ(HalvoGameCommon::HalvoGameSoundManager::getInstance()->getVoiceSoundVolume(), 0.3f);

    Vec2 knob = driver->getPointOf("#effects");
    touch("#helpTab");
    driver->drag(knob, knob + Vec2(100, 0)); // hidden now
    audio->reset();
    EXPECT_EQ(audio->getVolumeBGM(), 0);
    EXPECT_EQ(audio->getVolumeEffect(), 3);

    enter(ParentsScene4::Settings);
    EXPECT_NEAR(driver->getPointOf("#effects").x, knob.x, 2);
    slide("#music", 300);
    EXPECT_EQ(audio->getVolumeBGM(), 10);
}

TEST_F(Settings, DataCollectionStaysOnForAnAccount)
{
    for (bool signedIn : {true, false}) {
        signedIn ? signIn() : account->signOff(false, true);
        enter(ParentsScene4::Settings);
        auto* toggle = dynamic_cast<VeskToggle*>(driver->see("#dataCollection"));
        touch("#dataCollection");
        EXPECT_EQ(toggle->isEnable(), signedIn);
        EXPECT_EQ(Analytics::isDataCollecting(), signedIn);
        EXPECT_FALSE(sees("#dataCollection")) << "a popup explains it";
    }
}

TEST_F(Settings, ThePlayTimeChangesOnlyWhenConfirmed)
{
    enter(ParentsScene4::Settings);
    for (std::string way : {"#close", "back", "#confirm"}) {
        EXPECT_FALSE(LockScreenTimer::getInstance()->isCounting());
        touch("#timer");
        driver->drag(driver->getPointOf("#option0"), driver->getPointOf("#option2"));
        way == "back" ? driver->pressBack() : driver->tap(way);
        driver->wait(3);
    }
    EXPECT_TRUE(sees("15 min") && sees("(15:00)")) << "no time passes here";
}

TEST_F(Settings, NoLanguageHidesTheTimeLeft)
{
    LockScreenTimer::getInstance()->setOptionType(LockScreenTimer::LockScreenOptionType::thirtyMinutes);
    auto* language = LanguageManager::getInstance();
    for (const std::string& code : language->languageCodes) {
        language->changeLanguage(LanguageManager::getLanguageType(code));
        enter(ParentsScene4::Settings);
        EXPECT_LE(driver->see("#timeLeft")->getBoundingBox().maxX(), driver->see("#timer")->getBoundingBox().minX())
            << code;
    }
    LockScreenTimer::getInstance()->setOptionType(LockScreenTimer::LockScreenOptionType::off);
    language->changeLanguage(LanguageManager::getLanguageType("en"));
}

TEST_F(Settings, AClassChoosesAmongThreeLanguages)
{
    signIn("classroom");
    enter(ParentsScene4::Settings);
    touch("#language");
    EXPECT_TRUE(sees("#ko") && sees("#ja"));
    EXPECT_FALSE(sees("#fr") || sees("#zh-Hans"));
    touch("#en");
    EXPECT_EQ(getScene(), "ParentsScene4") << "it is the current one";
}
