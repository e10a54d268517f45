/*
 * Shows a countdown twice, as digits and as a band along the edge of the area. init() stacks two
 * copies of the band, one of them darkened, clipped by the same mask. show() redraws that mask and
 * the digits, and nothing here calls it by itself, so the owner has to do so as time passes.
 */
#include "practice/timed_practice_clock.h"

#include "foundation/format_text.h"
#include "foundation/vesk_font_manager.h"
#include "ui/place.h"
#include "ui/text/vesk_label.h"

static constexpr float kBand = 80;
static constexpr Color kUsedUp{110, 80, 110}; // darkens the band's orange to brown

bool TimedPracticeClock::init(Size area)
{
    setContentSize(area);
    bandMask_ = DrawNode::create();
    for (bool isUsedUp : {true, false}) {
        auto* band = NineSlice::createCentered("Practice/Timed/timed-mode_image_timer-bar.png");
        band->setContentSize(area);
        if (isUsedUp) band->setColor(kUsedUp);
        auto* part = ClippingNode::create(bandMask_);
        // The darkened copy shows where the mask is drawn, the bright one where it is not.
        part->setInverted(!isUsedUp);
        place(part, band, getMiddle(this));
        addChild(part);
    }
    auto* box =
        place(this, Sprite::create("Practice/Timed/timed-mode_image_timer_bg.png"), {0, area.height}, anchor::topLeft);
    digits_ =
        VeskLabel::createLabel("", 64, {}, VeskFontManager::getInstance()->getVeskRoundFontName(true), {253, 202, 60});
    place(box, digits_, {110, getMiddle(box).y}, anchor::left);
    return true;
}

void TimedPracticeClock::show(float elapsed, float limit)
{
    // Cut to whole seconds: 59.5 left reads 0:59. Past the limit it stays at 0:00.
    int left = int(std::max(limit - elapsed, 0.f));
    digits_->setString(formatText("%d:%02d", left / 60, left % 60));
    drawPieMask(elapsed / limit);
}

// Each side is half a corner, a straight piece and half a corner.
void TimedPracticeClock::drawPieMask(float share)
{
    auto [width, height] = getContentSize();
    // A side counts for its length less kBand, since each half corner counts for kBand / 2: 1000 x
    // 600 gives 2 * (1600 - 160) = 2880.
    float rest = share * 2 * (width + height - 2 * kBand);
    // Returns how much of the next piece is filled and uses up its length, so the pieces must be
    // asked for in clockwise order, once each.
    auto take = [&rest](float length) { return std::clamp(std::exchange(rest, rest - length) / length, 0.f, 1.f); };

    bandMask_->clear();
    Vec2 corner(0, height), along(1, 0);
    for (float side : {width, height, width, height}) {
        Vec2 inward(along.y, -along.x), from = corner + along * kBand, to = corner + along * (side - kBand);
        auto drawHalfCorner = [&](Vec2 start, Vec2 inner) {
            bandMask_->drawPolygon(std::array{inner, start, start + along * (kBand * take(kBand / 2))}, Color::white);
        };
        drawHalfCorner(corner, from + inward * kBand);
        bandMask_->drawSolidRect(from + inward * kBand, from.lerp(to, take(side - 2 * kBand)), Color::white);
        drawHalfCorner(to, to + inward * kBand);
        corner += along * side;
        along = inward;
    }
}
