/*
 * Shows a customer as an animated character with a balloon that holds the ordered fraction. The
 * balloon is built hidden; the stage pops it up when play opens and again after a wrong cup. An
 * answer plays one reaction and returns to the idle loop, while the served and busy flags are left
 * to the stage.
 */
#include "games/stage/fraction_drinks/fraction_drinks_guest.h"

namespace HalvoGameCommon::FractionDrinks
{

static constexpr Size kBalloonSize{240, 240};
static constexpr Vec2 kBalloonCorner{-114, 104}, kBar{104, 121}, kFromBar{0, 56};
static constexpr Color kInk{74, 74, 76};

bool FractionDrinks_guest::init(const std::string& color, Fraction wanted, char character)
{
    fraction = wanted;
    character_ =
        place(this, StageSpine::create(std::string("drink_chr_") + character + ".json", "drink_motion.atlas"), {});
    character_->show_anim_loop("idle");

    balloon_ = addGroup(this, kBalloonSize, kBalloonCorner, anchor::bottomRight);
    balloon_->setName("balloon");
    balloon_->setVisible(false);
    addPicture(balloon_, "balloon_" + color + "_arrow.png", {kBalloonSize.width, 0}, anchor::bottomRight);
    addPicture(balloon_, "balloon_" + color + "_bg.png", {}, anchor::bottomLeft);
    addPicture(balloon_, "problem_line.png", kBar);
    // The bar is at height 121, so the numerator sits at 177 and the denominator at 65.
    place(balloon_, createGameLabel(std::to_string(fraction.numerator), 90, kInk), kBar + kFromBar);
    place(balloon_, createGameLabel(std::to_string(fraction.denominator), 90, kInk), kBar - kFromBar);
    return true;
}

void FractionDrinks_guest::showBaloon()
{
    balloon_->setVisible(true);
    // Shrunk first so that the pop also shows when the balloon is already visible.
    balloon_->setScale(0.5f);
    balloon_->runAction(popBigger(0.1f, 0.1f));
    playEffect("text_bubble_display.mp3");
}

void FractionDrinks_guest::react(bool pleased)
{
    character_->show_anim_2_loop(pleased ? "correct" : "wrong", "idle");
}

} // namespace HalvoGameCommon::FractionDrinks
