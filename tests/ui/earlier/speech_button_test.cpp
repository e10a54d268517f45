#include "audio/audio_manager.h"
#include "tests/ui/screen.h"
#include "ui/earlier/vesk_speech_button_cc.h"
#include "ui/earlier/vesk_speech_button_v2.h"

class SpeechButtonTest : public Screen
{
protected:
    AudioManager* audio = AudioManager::getInstance();
};

TEST_F(SpeechButtonTest, MusicComesBackHoweverSpeechEnds)
{
    for (auto [volume, lowered] : {std::pair(10, 7), {5, 2}, {3, 0}, {0, 0}}) {
        audio->setVolumeBGM(volume);
        void (*endings[])(VeskSpeechButtonV2*) = {
            [](VeskSpeechButtonV2*) { frames(1); },
            [](VeskSpeechButtonV2* button) { button->stop(); },
            [](VeskSpeechButtonV2* button) { button->play(false), button->stop(); },
            [](VeskSpeechButtonV2* button) { button->removeFromParent(), frame(); },
        };
        for (auto end : endings) {
            auto* button = put(VeskSpeechButtonV2::create(), {500, 500});
            button->setSpeechSentence("5 apples");
            button->play(false);
            EXPECT_EQ(audio->getVolumeBGM(), lowered);
            end(button);
            EXPECT_EQ(audio->getVolumeBGM(), volume);
            scene->removeAllChildren();
        }
    }
}

TEST_F(SpeechButtonTest, MusicComesBackWhenOneSpeaksIntoTheOther)
{
    audio->setVolumeBGM(8);
    VeskSpeechButtonV2* buttons[] = {put(VeskSpeechButtonV2::create(), {500, 500}),
                                     put(VeskSpeechButtonV2::create(), {900, 500})};
    for (auto* button : buttons) {
        button->setSpeechSentence("5 apples");
        button->play(false);
    }
    EXPECT_EQ(audio->getVolumeBGM(), 5);
    frames(1);
    EXPECT_EQ(audio->getVolumeBGM(), 8);
}

TEST_F(SpeechButtonTest, StartsByItselfOnce)
{
    auto* button = put(VeskSpeechButtonCC::create(), {500, 500});
    int done = 0;
    button->autoPlayWithStart([&] { ++done; });
    EXPECT_FALSE(button->isPlaying());
    button->setSpeechSentence("5 apples");
    button->setAutoPlayWithStart(true);
    button->autoPlayWithStart([&] { ++done; });
    EXPECT_TRUE(button->isPlaying());
    frames(1);
    button->autoPlayWithStart([&] { ++done; });
    EXPECT_FALSE(button->isPlaying());
    EXPECT_EQ(done, 1) << "who didn't ask for it doesn't wait for it";
}
