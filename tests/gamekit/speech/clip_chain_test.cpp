/*
 * Plays lists of clips and notes each index as its clip comes up, with a dot for the end of the
 * list. Comparing that text shows order, pauses and whether the end was told.
 */
#include "gamekit/speech/clip_chain.h"

#include "audio/halvo_game_sound_manager.h"
#include "tests/ui/screen.h"

using namespace HalvoGameCommon;

class ClipChainTest : public Screen
{
protected:
    void SetUp() override
    {
        Screen::SetUp();
        chain = put(ClipChain::create(), {0, 0});
        chain->onClip = [this](int index) { told += std::to_string(index); };
    }
    void play(std::vector<std::string> clips)
    {
        told = "";
        chain->play(std::move(clips), [this] { told += "."; });
    }

    const std::string clip = HalvoGameSoundManager::getNumberFile(7);
    // Keeps the chain alive after a test has taken it off the scene.
    Ref<ClipChain> chain;
    std::string told;
};

TEST_F(ClipChainTest, OneAfterAnotherPastWhatIsMissing)
{
    // An empty clip is told but takes no time, so 0 and 1 are both there before any frame has run.
    play({"", clip, "", clip});
    EXPECT_EQ(told, "01");
    frames(5);
    EXPECT_EQ(told, "0123.");

    chain->pause = 5;
    play({clip, clip});
    frames(5);
    // The pause of 5 seconds holds the second clip back.
    EXPECT_EQ(told, "0");
    frames(5);
    EXPECT_EQ(told, "01.");
}

TEST_F(ClipChainTest, EndsSilently)
{
    play({"", clip, clip});
    chain->stop();
    frames(5);
    EXPECT_EQ(told, "01");

    play({clip, clip});
    // A new list replaces the running one, whose end is never told.
    play({clip});
    frames(5);
    EXPECT_EQ(told, "0.");

    play({clip, clip});
    // Leaving the scene ends the list without telling its end.
    chain->removeFromParent();
    frames(5);
    EXPECT_EQ(told, "0");
}
