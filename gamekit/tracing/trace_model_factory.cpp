/*
 * Turns knot files into glyphs of evenly stepped sample points and fits whole strings into a
 * target box. Knots are split at separators, each run is sampled into a stroke, and the glyph gets
 * the knots' frame as its rough box. Fitting builds a new string and leaves the given one as it
 * was.
 */
#include "gamekit/tracing/trace_model_factory.h"

#include <span>

#include <json/json.h>

#include "gamekit/simple_util.h"
#include "gamekit/tracing/dark_magic_math.h"

namespace HalvoGameCommon
{

using KnotType = TraceKnotPoint::TraceKnotPointType;

// --- From knots to strokes

// Between the second and the third of four knots
static TracePoint getCurvePoint(std::span<const TraceKnotPoint> four, float t)
{
    Vec2 p0 = four[0].point, p1 = four[1].point, p2 = four[2].point, p3 = four[3].point;
    // The type of the knot at the segment's end decides its shape, so one stroke can mix lines and
    // curves.
    if (four[2].type == KnotType::SharpPoint)
        return {DarkMagicMath::Linear(p1, p2, t), DarkMagicMath::LinearTangential(p1, p2)};
    return {DarkMagicMath::CatmullRom(p0, p1, p2, p3, t), DarkMagicMath::CatmullRomTangential(p0, p1, p2, p3, t)};
}

static TraceStroke sampleStroke(std::span<const TraceKnotPoint> knots, Vec2 shift)
{
    // The shortest length keeps the division below from failing when two knots coincide.
    constexpr float kSpacing = 1.5f, kShortestSegment = 0.1f;
    TraceStroke stroke;
    float toNextSample = 0;
    // The window of four moves on by one knot and samples its middle segment; the outer two only
    // shape the curve. Fewer than four knots give no sample.
    for (; knots.size() >= 4; knots = knots.subspan(1)) {
        Vec2 end = knots[2].point;
        float length = std::max(knots[1].point.distance(end), kShortestSegment), t = 0;
        // Steps are measured along the straight distance between the knots, so on a bent curve the
        // samples lie farther apart than kSpacing.
        for (; t + toNextSample / length <= 1; toNextSample = kSpacing) {
            t += toNextSample / length;
            TracePoint sample = getCurvePoint(knots, t);
            stroke.appendPoint({sample.position + shift, sample.tangent});
        }
        // Carries the rest of a step over the knot. A straight segment of 10 has its last sample
        // at 9, so 1 of the next 1.5 is used and the following segment starts at 0.5. The floor of
        // 0 keeps t from going backwards.
        toNextSample = std::max(toNextSample - getCurvePoint(knots, t).position.distance(end), 0.f);
    }
    return stroke;
}

TraceGlyph TraceModelFactory::glyphWithKnotList(const TraceKnotList& list, const AARect& frame)
{
    TraceGlyph glyph;
    const auto& knots = list.knotPoints;
    for (auto first = knots.begin(); first != knots.end();) {
        auto last = std::find_if(first, knots.end(), [](auto& knot) { return knot.type == KnotType::Separator; });
        // Knots lie around the origin, the frame begins there: in a frame of 150 by 225, a knot at
        // (-50, -75) moves to (25, 37.5).
        TraceStroke stroke = sampleStroke({first, last}, frame.size / 2);
        // Doubled separators and runs of fewer than four knots leave no empty stroke behind.
        if (!stroke.samplePoints().empty()) glyph.appendStroke(std::move(stroke));
        first = last == knots.end() ? last : last + 1;
    }
    glyph.refreshBoundingBox(frame);
    return glyph;
}

TraceGlyph TraceModelFactory::glyphWithKnotFile(const std::string& path)
{
    auto list = TraceKnotList::fromJson(SimpleUtil::readJson(path));
    return glyphWithKnotList(list, list.getTightBB());
}

// --- Fitting

TraceString TraceModelFactory::transformedString(const TraceString& string, Vec2 shift, float scale, Vec2 move)
{
    // The shift comes before the scale, the move after it. With shift (-10, -20), scale 2 and move
    // (100, 100), the point (15, 20) goes to (110, 100).
    auto transform = [&](Vec2 point) { return move + (point + shift) * scale; };
    TraceString result;
    result.glyphSpacing = string.glyphSpacing;
    for (const TraceGlyph& glyph : string) {
        TraceGlyph newGlyph;
        for (const TraceStroke& stroke : glyph.strokes()) {
            TraceStroke newStroke;
            // A tangent is a direction, so it is scaled but not moved.
            for (const auto& [position, tangent] : stroke.samplePoints())
                newStroke.appendPoint({transform(position), tangent * scale});
            newGlyph.appendStroke(std::move(newStroke));
        }
        const AARect& frame = glyph.roughBoundingBox();
        // The rough box is transformed along with the points, as it cannot be found again from
        // them.
        newGlyph.refreshBoundingBox({transform(frame.origin), frame.size * scale});
        result.appendGlyph(std::move(newGlyph));
    }
    result.refreshBoundingBox();
    return result;
}

static TraceString fit(const TraceString& string, const AARect& target, bool useTight, bool widthCounts)
{
    const AARect& box = useTight ? string.tightBoundingBox() : string.roughBoundingBox();
    float scale = target.size.height / box.size.height;
    // The smaller ratio wins, so both sides fit: a box 100 wide and 150 high in a target of 150 by
    // 450 gets 1.5, not 3. fmin also passes over a NaN from 0 / 0 if the other ratio is a number.
    if (widthCounts) scale = std::fmin(scale, target.size.width / box.size.width);
    // A box without height or width divides by zero; such a string is moved but keeps its size.
    if (!std::isfinite(scale)) scale = 1; // nothing, or a dot
    return TraceModelFactory::transformedString(string, -box.upright().origin, scale, target.upright().origin);
}

TraceString TraceModelFactory::resizeString(const TraceString& string, const AARect& target, bool useTight)
{
    return fit(string, target, useTight, true);
}

TraceString TraceModelFactory::resizeStringVertically(const TraceString& string, const AARect& target, bool useTight)
{
    // Only the height counts here, so the result may be wider than the target.
    return fit(string, target, useTight, false);
}

} // namespace HalvoGameCommon
