/*
 * Types and picks texts in the speech popup and checks what its speaker button was given to say,
 * without listening to any sound.
 */
#include "menus/home/debug_tts_popup.h"

#include "engine/widgets/text_input.h"
#include "gamekit/speech/speaker_button.h"
#include "tests/ui/app_screen.h"

using DebugTTSPopupTest = AppScreen;

TEST_F(DebugTTSPopupTest, SpeaksWhatIsTypedOrChosen)
{
    auto* popup = DebugTTSPopup::create(nullptr);
    popup->show(nullptr, false);
    HalvoGameCommon::SpeakerButton* speaker = nullptr;
    // The speaker is found by its type among the direct children.
    for (auto& child : popup->getChildren())
        if (auto* found = dynamic_cast<HalvoGameCommon::SpeakerButton*>(child.get())) speaker = found;
    auto getSpoken = [&] { return speaker->getPlayInfo().ttsText; };

    tap({1024, 1386});
    TextInput::getInstance()->insert("12");
    touch("SPEECH");
    EXPECT_EQ(getSpoken(), "12");
    touch("Cardinal OFF");
    touch("SPEECH");
    EXPECT_NE(getSpoken().find("cardinal"), std::string::npos);
    touch("½");
    EXPECT_EQ(getSpoken(), "half");
    tap({1948, 1386});
    // The switch was turned on above, so a popup still open would show this label.
    EXPECT_FALSE(find("Cardinal ON"));
}
