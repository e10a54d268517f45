/*
 * Leads the child through the cuts, one stroke at a time. showCuttableLines puts arrows on the
 * lines that can be cut now; a finished arrow starts cut, which plays the wheel, updates the pizza
 * and then has checkHaveAnswer either offer new arrows or end with onFinished. The pizza's own
 * PizzaCuts is the only record of progress. The callbacks must be set before the arrows are
 * offered.
 */
#include "games/stage/fraction_pizza/pizza_cutter.h"

namespace HalvoGameCommon::FractionPizza
{

bool PizzaCutter::init(Pizza* pizza)
{
    pizza_ = pizza;
    // Kept for resetCutting, so the pizza must still be whole here.
    uncut_ = pizza->getCuts();
    wheel_ = place(this, StageSpine::create("pizza_slice.json", kAtlas), {}, anchor::middle, 1);
    wheel_->skeletonNode->setVisible(false);
    return true;
}

void PizzaCutter::showCuttableLines()
{
    removeArrows();
    for (int line : pizza_->getCuts().getLines()) addArrows(line);
    offer();
}

void PizzaCutter::offer()
{
    for (CuttingArrow* arrow : arrows_) arrow->showArrow();
    // A single opening cut still leaves one piece, so it can't be reset yet.
    onCanReset(pizza_->getPieces().size() > 1);
    playEffect("buttons_slice_display.mp3");
}

void PizzaCutter::removeArrows()
{
    for (CuttingArrow* arrow : std::exchange(arrows_, {})) arrow->removeFromParent();
}

void PizzaCutter::addArrows(int line)
{
    const PizzaCuts& cuts = pizza_->getCuts();
    if (cuts.getShape() == Shape::rectangle) {
        Vec2 middle(pizza_->getLineX(line), 0), half(0, kRectangleSize.height / 2);
        // A strip line can be cut from either end, so it gets two arrows.
        addArrow(line, middle + half, middle - half, 0, {"slice_square_down", middle});
        addArrow(line, middle - half, middle + half, 180, {"slice_square_up", middle});
        return;
    }
    Vec2 rim = getRim(cuts, line);
    float angle = cuts.getLineAngle(line);
    bool isDiagonal = cuts.getShape() == Shape::square && line % 2 == 0;
    // One arrow is enough here, as the opposite line is offered too and brings the arrow for the
    // other direction. With an odd number of slices a cut ends in the middle.
    if (cuts.cutsRightAcross())
        addArrow(line, rim, -rim, angle, {isDiagonal ? "slice_diameter_l" : "slice_diameter_m", {}, angle + 90});
    else
        addArrow(line, rim, {}, angle, {"slice_radius_m_in", {}, angle + 270});
}

// Those of narrow strips must not cover one another.
static float getArrowSide(const PizzaCuts& cuts)
{
    constexpr float kFullSide = 160;
    if (cuts.getShape() != Shape::rectangle) return kFullSide;
    // Nine strips leave 720 / 9 = 80 for each arrow; four would leave 180, so the full 160
    // applies.
    return std::min(kFullSide, kRectangleSize.width / float(cuts.getSliceCount()));
}

void PizzaCutter::addArrow(int line, Vec2 from, Vec2 to, float angle, Stroke stroke)
{
    auto* arrow = arrows_.emplace_back(place(this, make<CuttingArrow>(from, to, angle, getArrowSide(uncut_)), {}));
    arrow->onGrabbed = [this, arrow] {
        for (CuttingArrow* other : arrows_)
            if (other != arrow) other->hideArrow();
        // No reset during a stroke; offer allows it again if the arrow is let go.
        onCanReset(false);
        playEffect("buttons_slice_click.mp3");
    };
    arrow->onCancelled = [this] { offer(); };
    arrow->onFinished = [this, line, stroke] { cut(line, stroke); };
}

void PizzaCutter::cut(int line, const Stroke& stroke)
{
    wheel_->setPosition(stroke.position);
    wheel_->setRotation(stroke.rotation);
    wheel_->showOnce(stroke.animation);
    playEffect("pizza_divide.mp3");
    // The pizza changes while the wheel is rolling, and well before the check at one second, which
    // needs the new cuts.
    runAfter(this, 1 / 3.f, [this, line] {
        PizzaCuts cuts = pizza_->getCuts();
        cuts.cut(line);
        pizza_->show(cuts);
    });
    runAfter(this, 1, [this] { checkHaveAnswer(); });
}

void PizzaCutter::checkHaveAnswer()
{
    constexpr float kBalloonTime = 1;
    if (!pizza_->getCuts().isFinished()) return showCuttableLines();
    removeArrows();
    // The pieces are equal by now, so their count is the denominator of each.
    for (PizzaPiece* piece : pizza_->getPieces())
        piece->showFractionBalloon(int(pizza_->getPieces().size()), kBalloonTime);
    playEffect("pizza_slice_text_display.mp3");
    runAfter(this, kBalloonTime, onFinished);
}

void PizzaCutter::resetCutting()
{
    removeArrows();
    pizza_->show(uncut_);
    onCanReset(false);
    // The new arrows wait half a second, with reset turned off until offer decides on it again.
    runAfter(this, 0.5f, [this] { showCuttableLines(); });
}

} // namespace HalvoGameCommon::FractionPizza
