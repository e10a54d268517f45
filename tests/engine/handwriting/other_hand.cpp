#include "tests/engine/handwriting/other_hand.h"

#include <cmath>
#include <utility>

using engine::Stroke;
using engine::Vec2;

OtherHand::OtherHand(unsigned seed, bool flourishes) : random_(seed), flourishes_(flourishes)
{
    clumsiness_ = between(0.5f, 2.2f);
    slant_ = between(-0.12f, 0.3f);
    width_ = between(0.75f, 1.3f);
    size_ = between(180, 420);
    tremor_ = between(0, 0.012f) * clumsiness_;
    waist_ = between(0.4f, 0.52f);
    barredSeven_ = often(0.3f);
    closedFour_ = often(0.3f);
    hatLast_ = often(0.6f);
    nine_ = int(between(0, 3));
    one_ = int(between(0, 4));
    eight_ = int(between(0, 4));
}

float OtherHand::between(float low, float high)
{
    return low + (high - low) * float(random_() >> 8) / float(1 << 24);
}

void OtherHand::start(float x, float y)
{
    strokes_.push_back({{x, y}});
}

void OtherHand::line(float x, float y)
{
    Vec2 from = strokes_.back().back(), to(x, y);
    int steps = std::max(2, int(from.distance(to) * between(12, 40)));
    for (int i = 1; i <= steps; ++i) strokes_.back().push_back(from.lerp(to, float(i) / float(steps)));
}

void OtherHand::curve(Vec2 control, Vec2 to)
{
    Vec2 from = strokes_.back().back();
    for (int i = 1; i <= 14; ++i) {
        float t = float(i) / 14;
        strokes_.back().push_back(from.lerp(control, t).lerp(control.lerp(to, t), t));
    }
}

void OtherHand::arc(Vec2 center, float radiusX, float radiusY, float from, float sweep)
{
    int steps = std::max(4, int(std::abs(sweep) / between(9, 22)));
    for (int i = 0; i <= steps; ++i) {
        float angle = engine::radians(from + sweep * float(i) / float(steps));
        strokes_.back().push_back(center + Vec2(std::cos(angle) * radiusX, std::sin(angle) * radiusY));
    }
}

void OtherHand::writeZero()
{
    float turn = often(0.75f) ? -1 : 1, from = about(-90, 45);
    float rx = about(0.3f, 0.06f);
    start(0.3f + rx * std::cos(engine::radians(from)), 0.5f + 0.5f * std::sin(engine::radians(from)));
    arc({0.3f, 0.5f}, rx, 0.5f, from, turn * about(355, 28));
    if (flourishes_) {
        start(about(0.62f), about(0));
        line(about(0), about(1));
    }
}

void OtherHand::writeOne()
{
    if (one_ == 0) {
        start(about(0.3f), 0);
        line(about(0.3f), 1);
        return;
    }
    start(0.3f - between(0.1f, 0.26f), between(0.14f, 0.3f));
    line(0.3f, 0);
    line(about(0.3f, 0.03f), 1);
    if (flourishes_) line(about(0.16f), about(0.94f, 0.03f));
    if (one_ == 3) {
        start(about(0.08f), about(1, 0.03f));
        line(about(0.5f), about(1, 0.03f));
    }
}

void OtherHand::writeTwo()
{
    float r = about(0.27f, 0.04f);
    start(0.3f - r * 0.95f, about(0.22f));
    arc({0.3f, r}, r, r, about(200, 15), about(175, 15));
    if (often(0.3f)) { // a loop in the corner
        curve({0.5f, 0.6f}, {0.1f, 0.97f});
        curve({-0.06f, 0.97f}, {0.03f, 0.84f});
        curve({0.2f, 0.78f}, {about(0.62f), about(0.98f, 0.03f)});
    } else {
        curve({0.52f, about(0.55f)}, {about(0.03f, 0.03f), 1});
        line(about(0.6f), about(0.98f, 0.04f));
    }
}

void OtherHand::writeThree()
{
    float head = waist_ / 2, belly = (1 - waist_) / 2;
    if (often(0.2f)) {
        start(0.05f, about(0, 0.02f));
        line(about(0.5f), 0);
        line(about(0.25f), waist_);
    } else {
        start(0.3f - 0.24f, head * 0.7f);
        arc({0.28f, head}, about(0.24f, 0.03f), head, about(205, 15), about(230, 15));
        line(about(0.2f), waist_);
    }
    arc({0.26f, 1 - belly}, about(0.29f, 0.03f), belly, about(-95, 10), about(flourishes_ ? 310 : 235, 20));
}

void OtherHand::writeFour()
{
    float bar = about(0.62f, 0.08f), stem = about(0.42f, 0.06f);
    if (closedFour_) {
        start(stem, 0);
        line(0, bar);
        line(about(0.6f), about(bar, 0.02f));
        start(stem, about(0, 0.03f));
        line(about(stem, 0.03f), 1);
    } else {
        start(about(0.18f, 0.1f), 0);
        line(about(0.02f, 0.02f), bar);
        line(about(0.6f, 0.06f), about(bar, 0.03f));
        start(stem, between(0.05f, bar - 0.15f));
        line(about(stem, 0.04f), 1);
    }
}

void OtherHand::writeFive()
{
    float neck = about(0.4f), belly = (1 - neck) / 2 + 0.03f;
    float left = about(0.1f, 0.03f), right = about(0.55f);
    if (hatLast_) {
        start(left, 0);
    } else {
        start(right, about(0, 0.03f));
        line(left, 0);
    }
    line(about(left, 0.03f), neck + 0.06f);
    arc({0.26f, 1 - belly}, about(0.3f, 0.03f), belly, about(225, 12), about(flourishes_ ? 335 : 275, 20));
    if (hatLast_) {
        start(about(left, 0.03f), about(0, 0.03f));
        line(right, about(-0.01f, 0.03f));
    }
}

void OtherHand::writeSix()
{
    float r = about(flourishes_ ? 0.14f : 0.25f, 0.04f);
    start(between(0.15f, 0.5f), 0);
    curve({about(0.06f), about(0.3f)}, {0.02f, 1 - r});
    arc({0.02f + r, 1 - r}, r, r, 180, about(-350, 25));
}

void OtherHand::writeSeven()
{
    if (often(0.15f)) {
        start(0.02f, about(0.18f));
        line(0, 0);
    } else {
        start(0, about(0.02f, 0.03f));
    }
    float foot = between(0.1f, 0.35f);
    line(about(0.55f), about(0, 0.03f));
    curve({about(0.36f, 0.06f), about(0.45f)}, {foot, 1});
    if (flourishes_) line(foot + about(0.18f), about(0.97f, 0.03f));
    if (barredSeven_) {
        float y = about(0.5f);
        start(about(0.1f), y);
        line(about(0.55f), about(y, 0.03f));
    }
}

void OtherHand::writeEight()
{
    float head = waist_ / 2, belly = (1 - waist_) / 2;
    float top = about(0.21f, 0.03f), bottom = about(0.27f, 0.03f);
    if (eight_ == 0) { // two circles
        start(0.3f, 0);
        arc({0.3f, head}, top, head, -90, about(-355, 15));
        start(0.3f, waist_);
        arc({0.3f, 1 - belly}, bottom, belly, -90, about(-355, 15));
    } else if (eight_ == 1) { // from the middle
        start(0.3f, waist_);
        arc({0.3f, head}, top, head, 90, about(355, 10));
        arc({0.3f, 1 - belly}, bottom, belly, -90, about(-350, 15));
    } else { // from the top, as an S and back
        start(0.3f + top * 0.8f, head * 0.6f);
        arc({0.3f, head}, top, head, about(-30, 15), about(-200, 10));
        curve({0.3f, waist_}, {0.3f + bottom, 1 - belly});
        arc({0.3f, 1 - belly}, bottom, belly, 0, 180);
        curve({0.3f - bottom * 0.8f, waist_ + 0.08f}, {0.3f, waist_});
        curve({0.3f + top, waist_ - 0.08f}, {0.3f + top * about(0.8f, 0.2f), about(head * 0.5f, 0.06f)});
    }
}

void OtherHand::writeNine()
{
    float r = about(flourishes_ ? 0.13f : 0.25f, 0.035f), right = 0.5f;
    start(right, r);
    arc({right - r, r}, r, r, about(-15, 20), about(-335, 20));
    line(right, about(r * 0.5f, 0.05f));
    if (nine_ == 0) {
        line(about(right - 0.08f, 0.08f), 1);
    } else if (nine_ == 1) {
        curve({right + 0.03f, about(0.85f)}, {between(0.05f, 0.3f), 1});
    } else { // with a hook, as a g
        line(about(right), 0.7f);
        curve({right, 1}, {0.3f, 1});
        curve({0.1f, 1}, {about(0, 0.03f), about(0.88f)});
    }
}

std::vector<Stroke> OtherHand::onPad()
{
    float phase = between(0, 6), beat = between(5, 11);
    for (Stroke& stroke : strokes_) {
        Vec2 slip(about(0, 0.015f), about(0, 0.015f));
        for (Vec2& p : stroke) {
            Vec2 shake(std::sin(p.y * beat * 3 + phase), std::cos(p.x * beat * 3 + phase * 2));
            p = p + slip + shake * tremor_;
            p = Vec2((p.x * width_ + slant_ * (1 - p.y)) * size_, p.y * size_);
            p = {std::round(p.x), std::round(p.y)};
        }
        stroke.erase(stroke.begin()); // the pad gives no point for the touch itself
    }
    return std::exchange(strokes_, {});
}

std::vector<Stroke> OtherHand::write(int digit)
{
    constexpr void (OtherHand::*kDigits[])() = {&OtherHand::writeZero,  &OtherHand::writeOne,   &OtherHand::writeTwo,
                                                &OtherHand::writeThree, &OtherHand::writeFour,  &OtherHand::writeFive,
                                                &OtherHand::writeSix,   &OtherHand::writeSeven, &OtherHand::writeEight,
                                                &OtherHand::writeNine};
    (this->*kDigits[digit])();
    return onPad();
}

std::vector<Stroke> OtherHand::write(const std::string& number, float gap)
{
    std::vector<Stroke> all;
    float left = 60;
    for (char character : number) {
        std::vector<Stroke> digit = write(character - '0');
        float low = 1e9f, high = -1e9f;
        for (const Stroke& stroke : digit)
            for (Vec2 p : stroke) {
                low = std::min(low, p.x);
                high = std::max(high, p.x);
            }
        float growth = about(1, 0.08f), drop = about(200, 20);
        for (Stroke& stroke : digit) {
            for (Vec2& p : stroke) p = Vec2(left + (p.x - low) * growth, drop + p.y * growth);
            all.push_back(stroke);
        }
        left += (high - low) * growth + size_ * between(0.4f * gap, 1.6f * gap);
    }
    return all;
}
