#include "gamekit/text/colored_part.h"

#include "gamekit/text/halvo_game_label.h"
#include "tests/ui/screen.h"

using namespace HalvoGameCommon;
using ColoredPartTest = Screen;

TEST_F(ColoredPartTest, CountsLettersAndOutshinesADarkText)
{
    constexpr Color kDark{40, 40, 40}, kGold{248, 199, 65};
    auto* label = HalvoGameLabel::create("Größe: groß, ja", 60, "fonts/OpenSans-Bold.ttf", kDark);
    EXPECT_FALSE(colorPart(label, "klein", kGold));
    EXPECT_TRUE(colorPart(label, "groß", kGold));
    EXPECT_EQ(label->getTextColor(), Color::white);
    for (int i : {0, 5, 11}) EXPECT_EQ(label->getLetter(i)->getColor(), kDark) << i;
    for (int i : {7, 10}) EXPECT_EQ(label->getLetter(i)->getColor(), kGold) << i;
}
