#include "ui/pie_progress_view.h"

#include <algorithm>

#include "foundation/format_text.h"
#include "foundation/vesk_font_manager.h"
#include "ui/palette.h"
#include "ui/place.h"
#include "ui/rounded_rect.h"
#include "ui/text/vesk_label.h"

enum { kTrackZ, kArcZ, kInnerZ, kTextZ };

PieProgressView* PieProgressView::create(Size size, float thickness, float progress, Color trackColor,
                                         Color progressColor)
{
    return make<PieProgressView>(size, thickness, progress, trackColor, progressColor);
}

bool PieProgressView::init(Size size, float thickness, float progress, Color trackColor, Color progressColor)
{
    setContentSize(size);
    thickness_ = thickness;
    progressColor_ = progressColor;
    track_ = addDisc(size.width, kTrackZ);
    addDisc(size.width - 2 * thickness, kInnerZ);
    startCap_ = addDisc(thickness, kArcZ);
    endCap_ = addDisc(thickness, kArcZ);
    startCap_->setPosition(size.width / 2, size.height - thickness / 2);
    sector_ = DrawNode::create();
    addChild(sector_, kArcZ);
    setTrackColor(trackColor);
    setProgress(progress);
    return true;
}

RoundedRect* PieProgressView::addDisc(float diameter, int z)
{
    auto* disc = RoundedRect::create({diameter, diameter}, diameter / 2, Color::white);
    place(this, disc, getMiddle(this), anchor::middle, z);
    return disc;
}

static void paint(RoundedRect* disc, Color color)
{
    disc->setColor(color);
    disc->setOpacity(color.a);
}

void PieProgressView::setTrackColor(Color color)
{
    paint(track_, color);
}

void PieProgressView::setProgress(float progress)
{
    progress_ = std::clamp(progress, 0.f, 1.f);
    Size size = getContentSize();
    Vec2 center = Vec2(size) / 2;

    if (percentage_) percentage_->removeFromParent();
    percentage_ =
        VeskLabel::createLabelToFitWidth(formatText("%d%%", int(progress_ * 100)), 56, size,
                                         VeskFontManager::getInstance()->getVeskSemiBoldFontName(true), palette::ink);
    percentage_->setPosition(center);
    addChild(percentage_, kTextZ);

    float angle = progress_ * 2 * kPi, radius = (size.width - thickness_) / 2;
    endCap_->setPosition(center + Vec2(std::sin(angle), std::cos(angle)) * radius);
    sector_->clear();
    drawSector(sector_, center, size.width / 2, progress_ * 360, progressColor_);
    paint(startCap_, progressColor_);
    paint(endCap_, progressColor_);
}

void PieProgressView::drawSector(DrawNode* canvas, Vec2 center, float radius, float degrees, Color fill)
{
    constexpr int kSegments = 100;
    std::vector<Vec2> points = {center};
    for (int i = 0; i <= kSegments; ++i) {
        float angle = radians(degrees) * float(i) / float(kSegments);
        points.push_back(center + Vec2(std::sin(angle), std::cos(angle)) * radius);
    }
    canvas->drawPolygon(points, fill);
}

void appendCubicBezier(int start, std::vector<Vec2>& points, Vec2 from, Vec2 control1, Vec2 control2, Vec2 to,
                       int segments)
{
    for (int i = 0; i < segments; ++i) {
        float t = float(i) / float(segments), u = 1 - t;
        points[size_t(start + i)] =
            from * (u * u * u) + control1 * (3 * t * u * u) + control2 * (3 * t * t * u) + to * (t * t * t);
    }
}
