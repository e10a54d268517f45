/*
 * Loads a glyph from a knot file, scales it into an area and draws its strokes as thick lines.
 * Loading and recolouring both end in drawTrace, which builds the picture anew from traceString_
 * and the two kinds of stroke colour.
 */
#include "gamekit/earlier/trace_label.h"

#include "gamekit/tracing/trace_model_factory.h"

namespace HalvoGameCommon
{

TraceLabel* TraceLabel::createWithFile(const std::string& path, float lineWidth, Size area, Color color)
{
    auto* label = make<TraceLabel>();
    label->lineWidth_ = lineWidth;
    label->areaSize_ = area;
    label->strokeColor_ = color;
    // Comes last, because loading reads the line width, area and colour set above.
    label->setTraceFilePath(path);
    return label;
}

void TraceLabel::setTraceFilePath(const std::string& path)
{
    TraceString string;
    string.appendGlyph(TraceModelFactory::glyphWithKnotFile(path));
    string.refreshBoundingBox();
    // Lines reach beyond their points, so a line's width is kept free all round: 200 by 100 with
    // width 10 leaves 180 by 80.
    Vec2 margin(lineWidth_, lineWidth_);
    traceString_ = TraceModelFactory::resizeString(string, {margin, Size(Vec2(areaSize_) - margin * 2)}, true);
    setContentSize(Size(margin * 2 + traceString_.tightBoundingBox().size));
    drawTrace();
}

void TraceLabel::alterStrokeColor(size_t stroke, Color color)
{
    // Kept by stroke number, also when another file is loaded; numbers beyond its strokes are
    // skipped when drawing.
    strokeColors_[stroke] = color;
    drawTrace();
}

void TraceLabel::drawTrace()
{
    removeAllChildren();
    auto* drawing = DrawNode::create();
    // Needs a loaded glyph at index 0.
    const auto& strokes = traceString_.at(0).strokes();
    auto drawStroke = [&](size_t stroke, Color color) {
        const auto& points = strokes[stroke].samplePoints();
        for (size_t i = 0; i < points.size(); ++i) {
            drawing->drawDot(points[i].position, lineWidth_ / 2, color);
            if (i > 0 && i + 1 < points.size())
                drawing->drawSegment(points[i].position, points[i + 1].position, lineWidth_ / 2, color);
        }
    };
    for (size_t stroke = 0; stroke < strokes.size(); ++stroke)
        if (!strokeColors_.contains(stroke)) drawStroke(stroke, strokeColor_);
    // Recoloured strokes come second so that they lie on top.
    for (auto [stroke, color] : strokeColors_)
        if (stroke < strokes.size()) drawStroke(stroke, color);
    addChild(drawing);
}

} // namespace HalvoGameCommon
