/*
 * Cuts one piece's picture out of the whole pizza's pixels and animates it. A strip gets just its
 * own columns; a sector keeps the full size of the picture, with the rest cleared, so that all
 * sectors share the pizza's middle. init also sets outward_, on which the guide point and the
 * balloon depend; it stays zero for strips and the uncut pizza. Lifting and hovering move the
 * picture inside the node, so the node's position stays as the layout set it.
 */
#include "games/stage/fraction_pizza/pizza_piece.h"

#include "engine/drawing/texture.h"

namespace HalvoGameCommon::FractionPizza
{

static constexpr float kGuideReach = 200, kBalloonReach = 400, kLift = 6;
// Separate tags let a lift and a hover run at once, while each replaces only its own kind.
enum { kLiftTag = 1, kHoverTag };

static Image* copyColumns(const Image* whole, int left, int width)
{
    Image* copy = Image::create(width, whole->getHeight());
    // Row by row, at 4 bytes a pixel, since the rows of the copy are shorter.
    for (int y = 0; y < whole->getHeight(); ++y)
        std::copy_n(whole->getPixels() + 4 * (y * whole->getWidth() + left), 4 * width,
                    copy->getPixels() + 4 * y * width);
    return copy;
}

// Leaves what lies clockwise between the two directions, with soft edges.
static void keepSector(Image* image, Vec2 first, Vec2 last)
{
    // A sector of more than half a turn, such as two thirds left in one piece, holds points that
    // pass either edge's test; a narrower one needs both.
    bool isWide = first.cross(last) > 0;
    Vec2 middle(float(image->getWidth() - 1) / 2, float(image->getHeight() - 1) / 2);
    uint8_t* pixel = image->getPixels();
    for (int y = 0; y < image->getHeight(); ++y)
        for (int x = 0; x < image->getWidth(); ++x, pixel += 4) {
            // Rows count downwards, so y is turned round to match the directions.
            float pointX = float(x) - middle.x, pointY = middle.y - float(y);
            // The directions have length 1, so these are distances in pixels from the two edges,
            // positive on the inner side.
            float afterFirst = pointX * first.y - pointY * first.x, beforeLast = last.x * pointY - last.y * pointX;
            // The added half centres a fade one pixel wide on the edge: a pixel right on it keeps
            // half its value.
            float depth = (isWide ? std::max(afterFirst, beforeLast) : std::min(afterFirst, beforeLast)) + 0.5f;
            if (depth >= 1) continue;
            for (int channel = 0; channel < 4; ++channel)
                pixel[channel] = depth > 0 ? uint8_t(pixel[channel] * depth) : 0;
        }
}

bool PizzaPiece::init(const PizzaCuts& cuts, const std::string& id, const Image* wholePizza)
{
    id_ = id;
    int first = getFirstSlice(id), slices = int(id.size()), width = wholePizza->getWidth();
    if (!id.empty() && cuts.getShape() == Shape::rectangle) {
        int strip = width / cuts.getSliceCount();
        // With a width of 720 and 4 slices, "34" copies 360 columns from column 360 on.
        pixels_ = copyColumns(wholePizza, strip * (first - 1), strip * slices);
    } else {
        pixels_ = copyColumns(wholePizza, 0, width);
    }
    if (!id.empty() && cuts.getShape() != Shape::rectangle) {
        // The end may pass 360, which keeps the middle right: of 8 slices, "81" runs from 315 to
        // 405, so its middle is 360, the top.
        float from = cuts.getLineAngle(first), to = cuts.getLineAngle(first + slices);
        keepSector(pixels_, getClockDirection(from), getClockDirection(to));
        outward_ = getClockDirection((from + to) / 2);
    }
    picture_ = Sprite::create(Texture::create(pixels_));
    setContentSize(picture_->getContentSize());
    place(this, picture_, getMiddle(this));
    return true;
}

Vec2 PizzaPiece::getGuidePoint() const
{
    // At 200 of a radius of 350 this lies well inside a sector; without an outward direction it is
    // the node's position.
    return getPosition() + outward_ * kGuideReach;
}

bool PizzaPiece::isSolid(Vec2 ownPoint) const
{
    return isSolidAt(picture_, pixels_, convertToWorldSpace(ownPoint));
}

void PizzaPiece::showFractionBalloon(int denominator, float seconds)
{
    constexpr int kOverThePieces = 100;
    // A child of the parent, so it doesn't move with the piece; 400 puts it just past a round rim.
    Sprite* balloon = addPicture(getParent(), "number_talkbox_cutting.png", getPosition() + outward_ * kBalloonReach,
                                 anchor::middle, kOverThePieces);
    balloon->setCascadeOpacity(true);
    place(balloon, make<FractionLabel>(70.f), getMiddle(balloon))->show(1, denominator, {84, 84, 84});
    balloon->setScale(0.5f);
    // The wait is shortened to leave time for the pop and the fade, so seconds must be more than
    // 0.3.
    balloon->runAction(act::sequence({popBigger(0.1f, 0.1f), act::delay(seconds - 0.3f),
                                      act::spawn({act::scaleTo(0.1f, 0.5f), act::fadeOut(0.1f)}), act::removeSelf()}));
}

void PizzaPiece::showLifted(bool lifted)
{
    replaceAction(picture_, kLiftTag, act::moveTo(0.1f, getMiddle(this) + Vec2(0, lifted ? kLift : 0)));
}

void PizzaPiece::showOverItsPlace(bool over)
{
    replaceAction(picture_, kHoverTag,
                  over ? act::sequence({act::scaleTo(0.1f, 1.1f), act::scaleTo(0.1f, 1.05f)}) : act::scaleTo(0.1f, 1));
}

void PizzaPiece::showDimmed()
{
    picture_->runAction(act::fadeTo(0.1f, 115));
}

} // namespace HalvoGameCommon::FractionPizza
