/*
 * Exercises speaker buttons through taps and direct calls while real sounds run in simulated time.
 * The callbacks write marks into one text: a bracket opens on a click and closes when the sound
 * ends, with a dash before it if nothing was spoken to the end, and a stop has its own word.
 * Comparing that text with the button's look and the music volume shows whether all three agree.
 * The sound manager is shared, so one button or voice can end another.
 */
#include "gamekit/speech/speaker_button.h"

#include "audio/halvo_game_sound_manager.h"
#include "engine/animation/skeleton.h"
#include "gamekit/param_manager.h"
#include "gamekit/speech/animation_speaker_button.h"
#include "tests/ui/screen.h"

using namespace HalvoGameCommon;

class SpeakerButtonTest : public Screen
{
protected:
    void SetUp() override
    {
        Screen::SetUp();
        HalvoGameSoundManager::getInstance()->setBGMSoundVolume(1);
        // The three pictures differ only in height, which lets getLook tell the states apart.
        button = put(SpeakerButton::create(picture(100, 101), picture(100, 102), picture(100, 103)), {500, 500});
        button->setOnClicked([this] { told += "("; });
        button->setOnSoundFinished([this](bool spoken) { told += spoken ? ")" : "-)"; });
        button->setOnStopped([this] { told += "stopped"; });
        HalvoGameSoundManager::getInstance()->setBGMSoundVolume(1);
    }

    // A drawn height of 102 gives 2, the pressed state.
    int getLook() const { return int(button->getDrawnChildren()[0]->getContentSize().height) - 100; }

    static constexpr int kNormal = 1, kPressed = 2, kDisabled = 3;
    static constexpr char kSound[] = "Sounds/CommonSounds/Quiz_Correct.mp3";
    SpeakerButton* button = nullptr;
    std::string told;
};

TEST_F(SpeakerButtonTest, LooksPressedUntilTheSoundHasEnded)
{
    button->setVoiceSoundInfo(kSound);
    tap({500, 500});
    EXPECT_EQ(getLook(), kPressed);
    // A tap during the sound is ignored: no second click is told and the sound doesn't start over.
    tap({500, 500});
    EXPECT_EQ(told, "(");
    frames(10);
    EXPECT_EQ(told, "()");
    EXPECT_EQ(getLook(), kNormal);

    // With nothing to say the button still looks pressed for a moment, between 0.1 and 0.3
    // seconds, and then reports an end without speech.
    button->setTTSInfo("");
    tap({500, 500});
    frames(0.1f);
    EXPECT_EQ(getLook(), kPressed);
    frames(0.2f);
    EXPECT_EQ(told, "()(-)");
    EXPECT_EQ(getLook(), kNormal);
}

TEST_F(SpeakerButtonTest, DisabledWhileItSpeaks)
{
    button->setVoiceSoundInfo(kSound);
    // Playing from code is no click, so no opening bracket appears in this test.
    button->play();
    button->setEnabled(false);
    EXPECT_EQ(getLook(), kDisabled);
    // The sound went on meanwhile, so the button returns to the pressed look and not to the normal
    // one.
    button->setEnabled(true);
    EXPECT_EQ(getLook(), kPressed);
    button->setEnabled(false);
    // The end is told even while the button is disabled, and the look stays disabled.
    frames(10);
    EXPECT_EQ(told, ")");
    EXPECT_EQ(getLook(), kDisabled);
    tap({500, 500});
    EXPECT_FALSE(button->isPlaying());
}

TEST_F(SpeakerButtonTest, PlaysByItselfOnce)
{
    button->setVoiceSoundInfo(kSound);
    // Does nothing until automatic play has been allowed.
    button->autoPlayWithStart();
    EXPECT_FALSE(button->isPlaying());
    button->setAutoPlayWithStart(true);
    button->autoPlayWithStart();
    frames(10);
    // The second call is ignored, which leaves a single end in the text.
    button->autoPlayWithStart();
    frames(10);
    EXPECT_EQ(told, ")");
}

TEST_F(SpeakerButtonTest, MusicIsLowOnlyMeanwhile)
{
    auto* sounds = HalvoGameSoundManager::getInstance();
    button->setVoiceSoundInfo(kSound);
    button->setBgmVolumeDownOnPlay(true);
    // Four ways for a sound to end: by itself, by a stop, by a stop after a second play, and by
    // leaving the scene. The last must stay last, as the button is off the scene afterwards.
    std::function<void()> endings[] = {
        [] { frames(10); },
        [this] { button->stop(); },
        [this] { button->play(), button->stop(); },
        [this] { button->removeFromParent(), frame(); },
    };
    for (auto& end : endings) {
        button->play();
        EXPECT_FLOAT_EQ(sounds->getBGMSoundVolume(), 0.7f);
        end();
        // The volume must be back at 1 each time. When play is called twice, the lowered 0.7 must
        // not be mistaken for the volume to return to.
        EXPECT_EQ(sounds->getBGMSoundVolume(), 1);
    }
    frames(10);
    // One end and two stops: neither the restart nor the removal tells anything.
    EXPECT_EQ(told, ")stoppedstopped") << "a stopped sound never finishes";
}

TEST_F(SpeakerButtonTest, TheNextOneEndsIt)
{
    auto* sounds = HalvoGameSoundManager::getInstance();
    auto* next = put(SpeakerButton::create(picture(100, 101), picture(100, 102), picture(100, 103)), {200, 500});
    for (SpeakerButton* speaker : {button, next}) {
        speaker->setVoiceSoundInfo(kSound);
        speaker->setBgmVolumeDownOnPlay(true);
    }
    button->play();
    next->play();
    // The first button is told that its sound was cut off, and it looks normal again at once.
    EXPECT_EQ(told, "-)");
    EXPECT_EQ(getLook(), kNormal);
    // The music stays low from one speaker to the next and rises only when the second has ended.
    EXPECT_FLOAT_EQ(sounds->getBGMSoundVolume(), 0.7f);
    frames(10);
    EXPECT_EQ(sounds->getBGMSoundVolume(), 1);
    // The second button has no callbacks, so its end leaves the text as it was.
    EXPECT_EQ(told, "-)");
}

TEST_F(SpeakerButtonTest, AGameThatWaitsForItsOwnVoiceGoesOn)
{
    int ends = 0;
    // A game may wait for this callback before it goes on. It must come exactly once even though
    // the button takes over the voice.
    HalvoGameSoundManager::getInstance()->playVoiceSound(kSound, false, 1, 1, [&](int, const std::string&) { ++ends; });
    button->setVoiceSoundInfo(kSound);
    button->play();
    frames(10);
    EXPECT_EQ(ends, 1);
    EXPECT_EQ(told, ")");
}

TEST_F(SpeakerButtonTest, LeavingTheStageEndsIt)
{
    button->setVoiceSoundInfo(kSound);
    button->play();
    // Keeps the button alive between its removal and its return to the scene.
    Ref<SpeakerButton> keep(button);
    button->removeFromParent();
    EXPECT_FALSE(button->isPlaying());
    put(button, {500, 500});
    frames(10);
    // Leaving the scene ends the sound without any callback, and nothing is made up for on return.
    EXPECT_EQ(told, "");
    tap({500, 500});
    EXPECT_EQ(told, "(");
}

TEST_F(SpeakerButtonTest, VoicesOfNumbers)
{
    ParamManager::getInstance()->setupDavaDadeOptions({.language = "en"});
    const std::pair<int, const char*> cases[] = {
        {7, "voice/en/number/c_007.mp3"},
        {300, "voice/en/number/c_300.mp3"},
        {123, "voice/en/number/c_123.mp3"},
        {-1, "voice/en/number/c_123.mp3"}, // changes nothing
    };
    // Numbers are padded to three digits, so 7 becomes 007.
    for (auto [number, voice] : cases) {
        button->setVoiceSoundCardinalNumber(number);
        EXPECT_EQ(button->getPlayInfo().voiceName, voice);
    }
}

TEST_F(SpeakerButtonTest, SkeletonPlaysTheStatesAnimation)
{
    // The written files are found through the writable folder; the last line of the test puts the
    // shared search paths back for those that follow.
    files->setSearchPaths({files->getWritablePath(), ""});
    // Empty animations are enough, since only the name of the current one is compared.
    files->writeString(R"({"animations": {"idle": {}, "play": {}, "unable": {}}})",
                       files->getWritablePath() + "a.json");
    files->writeString(R"({"page": "page.png", "regions": {}})", files->getWritablePath() + "a.atlas");
    auto* speaker = put(AnimationSpeakerButton::create("a.json", "a.atlas", "idle", "play"), {100, 100});
    auto animation = [speaker] {
        return static_cast<Skeleton*>(speaker->getDrawnChildren()[0])->getCurrent(0)->animation;
    };
    EXPECT_EQ(animation(), "idle");
    speaker->play();
    EXPECT_EQ(animation(), "play");
    speaker->setEnabled(false);
    EXPECT_EQ(animation(), "play") << "goes on where a state has none";
    speaker->setDisabledAnimation(0, "unable", true);
    // The new animation is taken up on a change of state, so the button is enabled and disabled
    // once more.
    speaker->setEnabled(true);
    speaker->setEnabled(false);
    EXPECT_EQ(animation(), "unable");
    speaker->setEnabled(true);
    frames(1);
    // The playing has ended within that second, so the button falls back to its idle animation.
    EXPECT_EQ(animation(), "idle");
    files->setSearchPaths({""});
}

TEST_F(SpeakerButtonTest, LooksPressedThroughAChain)
{
    // Counts frames until the pressed look ends. A look that dropped between two clips would end
    // the count early.
    auto countFrames = [this] {
        int count = 0;
        for (button->play(); getLook() == kPressed; ++count) frame();
        return count;
    };
    button->setVoiceSoundCardinalNumber(123);
    int one = countFrames();
    EXPECT_GT(one, 10);
    button->setVoiceSoundChain(std::vector(3, HalvoGameSoundManager::getNumberFile(123)));
    // Three clips take three times as long as one, give or take 6 frames for the changes between
    // them.
    EXPECT_NEAR(countFrames(), 3 * one, 6);
    // One end for the single number and one for the whole chain, not one for each clip.
    EXPECT_EQ(told, "))");
}
