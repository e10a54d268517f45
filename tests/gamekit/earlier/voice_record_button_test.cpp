/*
 * Feeds made-up loudness readings to the recording indicator and its button, one per frame, and
 * compares the callbacks as characters in a string. The indicator is tested for where it hears a
 * voice begin and end and for how its bars move. The button is led through enabling, starting and
 * stopping, with two quick taps at several stages.
 */
#include "gamekit/earlier/voice_record_button.h"

#include "gamekit/earlier/voice_record_indicator.h"
#include "tests/engine/widgets/stage.h"

using namespace HalvoGameCommon;

class VoiceRecordTest : public engine::Stage
{
protected:
    std::function<void()> note(char what)
    {
        return [this, what] { told += what; };
    }
    std::string told;
};

TEST_F(VoiceRecordTest, HearsWhereAVoiceBeginsAndEnds)
{
    // The limit for silence is 3 s: 2.8 s tell nothing and 3.2 s tell a stop. Quiet depends on the
    // voice before it: 900 ends a voice of 20000 within 0.6 s, but after 8000 a whole second of it
    // doesn't.
    struct {
        const char* what;
        std::vector<std::pair<int, float>> voice; // loudness for so many seconds
        const char* told;
    } cases[] = {
        {"silence", {{100, 2.8f}}, ""},
        {"too long a silence", {{100, 3.2f}}, "."},
        {"a knock, then silence", {{0, 0.5f}, {2000, 0.05f}, {0, 2.8f}}, "("},
        {"a knock, then too long a silence", {{0, 0.5f}, {2000, 0.05f}, {0, 3.2f}}, "(."},
        {"too soft for a voice", {{0, 0.5f}, {2000, 0.2f}, {900, 3.2f}}, "(."},
        {"a pause", {{0, 0.5f}, {8000, 1}, {700, 0.4f}, {900, 1}}, "("},
        {"the end", {{0, 0.5f}, {20000, 1}, {900, 0.6f}}, "(."},
    };
    for (auto& c : cases) {
        // A new indicator for each case keeps the loudness heard in one from affecting the next.
        auto* indicator = VoiceRecordIndicator::create(picture(10, 20), {}, 200, 250, 100);
        scene->addChild(indicator);
        told = "";
        indicator->startAutoStartStop(3, note('('), note('.'));
        for (auto [loudness, seconds] : c.voice)
            for (int i = 0; i < int(seconds * 60); ++i) {
                indicator->onAmplitude(loudness);
                frame();
            }
        EXPECT_EQ(told, c.told) << c.what;
        indicator->removeFromParent();
    }
}

TEST_F(VoiceRecordTest, LoudnessRunsOutwards)
{
    auto* indicator = VoiceRecordIndicator::create(picture(10, 20), {}, 200, 220, 100);
    scene->addChild(indicator);
    indicator->startAutoStart({});
    auto getHeight = [&](size_t bar) {
        // The bars are found by position: they must be the children of the indicator's first
        // child.
        return indicator->getChildren()[0]->getChildren()[bar]->getContentSize().height;
    };
    frames(0.3f);
    for (int i = 0; i < 15; ++i) indicator->onAmplitude(20000), frame();
    // Loudness starts at bar 4, the middle of nine, and reaches the outer ones later and weaker:
    // in the end 220 there and about 82 at the edge.
    EXPECT_GT(getHeight(4), 200);
    EXPECT_LT(getHeight(0), 40);
    for (int i = 0; i < 40; ++i) indicator->onAmplitude(20000), frame();
    EXPECT_FLOAT_EQ(getHeight(4), 220);
    EXPECT_NEAR(getHeight(0), 82, 0.1f);
    EXPECT_FLOAT_EQ(getHeight(0), getHeight(8));
}

TEST_F(VoiceRecordTest, AButtonTakesOneTapAtATime)
{
    auto* button = VoiceRecordButton::create(VoiceRecordButton::eButtonSize::small);
    scene->addChild(button);
    button->onTapToStart = note('s'), button->onTapWhileRecording = note('r');
    button->onSpeaking = note('('), button->onAutoStop = note(')');
    auto tapTwice = [&] {
        told = "";
        tap({100, 100}), tap({100, 100});
        return told;
    };
    // Taps are ignored until the button is enabled.
    EXPECT_EQ(tapTwice(), "");
    button->enable_button();
    // The first tap uses up the button, so the second one tells nothing.
    EXPECT_EQ(tapTwice(), "s");
    button->start_button(2);
    // Just after the start taps are ignored; 0.6 s later one counts again.
    EXPECT_EQ(tapTwice(), "");
    frames(0.6f);
    EXPECT_EQ(tapTwice(), "r");
    frames(0.3f);
    for (int loudness : {8000, 0})
        for (int i = 0; i < 40; ++i) button->onAmplitude(loudness), frame();
    // tapTwice() left "r" in the string, and the voice adds its beginning and its end.
    EXPECT_EQ(told, "r()");
    button->stop_button(true);
    frames(3);
    EXPECT_EQ(tapTwice(), "");
}
