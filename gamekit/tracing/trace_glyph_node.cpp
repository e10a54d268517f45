/*
 * Redraws a glyph in each update from its string and trace index, which the owner sets from
 * outside. The trace cuts the glyph into ranges, and each line style draws its range as a line, as
 * dots or as brush stamps. Lines and dots are wiped and drawn again, while stamps are child nodes
 * that pile up in batches until they are cleared.
 */
#include "gamekit/tracing/trace_glyph_node.h"

#include "gamekit/tracing/trace_glyph_draw_info.h"

namespace HalvoGameCommon
{

using Part = TraceLineStyle::Type;

void TraceGlyphNode::onEnter()
{
    VeskSchoolDrawNode::onEnter();
    scheduleUpdate();
}

void TraceGlyphNode::onExit()
{
    unscheduleUpdate();
    VeskSchoolDrawNode::onExit();
}

void TraceGlyphNode::update(float)
{
    TraceGlyphDrawInfo parts(string, ownGlyphIndex, traceIndex);
    clear();
    for (const TraceLineStyle& line : style.lineStyles) {
        Range range = parts.rangeWithLineStyle(line.type);
        // The node's scale enlarges the drawing too, so it is divided out: at scale 2, a width of
        // 144 is drawn as 72.
        float width = line.width / getScale();
        if (!line.brushFile.empty())
            drawTraceStringInRangeWithCustomBrush(range, width, line);
        else if (line.type == Part::CurrentAheadDotted)
            drawTraceStringInRangeWithDot(range, width, line.color);
        else
            drawTraceStringInRange(range, width, line.color);
    }
}

std::vector<std::vector<Vec2>> TraceGlyphNode::collectStrokes(const Range& range) const
{
    std::vector<std::vector<Vec2>> strokes;
    for (TraceIndex at = range.first; at < range.second; at.increment(string, 1)) {
        // Point 0 opens a new list, so no line joins two strokes. A range that begins inside a
        // stroke needs the check for an empty list.
        if (strokes.empty() || at.pointIndex == 0) strokes.emplace_back();
        strokes.back().push_back(at.pointFor(string).position);
    }
    return strokes;
}

// --- Lines and dots

void TraceGlyphNode::drawTraceStringInRange(const Range& range, float width, Color color)
{
    for (const auto& points : collectStrokes(range))
        if (points.size() == 1)
            drawDot(points[0], width / 2, color);
        else
            drawSegments(points, width, color);
}

// They count from the stroke's start, so they stay in their places.
void TraceGlyphNode::drawTraceStringInRangeWithDot(const Range& range, float width, Color color)
{
    constexpr size_t kApart = 12;
    // An empty range may begin at the string's end, where Points() would throw.
    if (range.first >= range.second) return;
    const auto& points = range.first.Points(string);
    // Dots sit on points 0, 12, 24 and so on, but not on the stroke's last point. The dot on 12
    // shows up to trace point 13 and is gone at 14.
    for (size_t i = 0; i + 1 < points.size(); i += kApart)
        if (i + 1 >= range.first.pointIndex) drawDot(points[i].position, width / 2, color);
}

// --- Brushes

// What is traced shares one, and so does what is not.
Node* TraceGlyphNode::getBrushBatch(Part type, float width)
{
    // A stroke that is completed changes from CurrentTraced to FinishedStrokes; with one batch for
    // both, its stamps stay where they are.
    if (type == Part::FinishedStrokes) type = Part::CurrentTraced;
    if (type == Part::CurrentAhead) type = Part::UpcomingStrokes;
    // The width is cut to a whole number, so 72.2 and 72.8 share a batch.
    std::string name = std::to_string(int(type)) + "_" + std::to_string(int(width));
    if (Node* known = getChildByName(name)) return known;
    Node* batch = Node::create();
    addChild(batch, type == Part::UpcomingStrokes ? -1 : 0, name);
    if (type == Part::CurrentTraced) activeStrokeBatches_.push_back(batch);
    return batch;
}

// Stamps stay from frame to frame: their number tells which are still missing.
void TraceGlyphNode::drawTraceStringInRangeWithCustomBrush(const Range& range, float width, const TraceLineStyle& line)
{
    Node* batch = getBrushBatch(line.type, width);
    if (range.first >= range.second) return;
    // Counts on from the strokes before the range, because the batch holds their stamps as well.
    size_t passed = string.at(range.first.glyphIndex).countPointsBefore(range.first.strokeIndex);
    for (const auto& points : collectStrokes(range))
        for (size_t i = 0; i < points.size(); ++i, ++passed) {
            // With 4 stamps in the batch and 7 points from the glyph's start, passed runs from 0
            // to 6; only 5 and 6 add stamps, placed on points 4 and 5.
            if (passed <= size_t(batch->getChildrenCount())) continue;
            auto* stamp = Sprite::create(line.brushFile);
            stamp->setScale(width / stamp->getContentSize().width);
            stamp->setRotation(float(randomInt(0, 179)));
            stamp->setPosition(points[i > 0 ? i - 1 : 0]);
            stamp->setColor(line.color);
            batch->addChild(stamp);
        }
}

void TraceGlyphNode::clearActiveStrokeBatchNode()
{
    // The batches themselves stay known by name, and the next update fills them again.
    for (Node* batch : activeStrokeBatches_) batch->removeAllChildren();
}

} // namespace HalvoGameCommon
