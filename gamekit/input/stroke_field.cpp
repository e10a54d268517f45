#include "gamekit/input/stroke_field.h"

#include <chrono>

#include "engine/base/background_work.h"
#include "engine/handwriting/digit_reader.h"
#include "engine/handwriting/number_reader.h"

bool StrokeField::init(Size size)
{
    if (!WritingField::init(size)) return false;
    ink_ = DrawNode::create();
    addChild(ink_);
    scheduleUpdate();
    return true;
}

void StrokeField::draw(Vec2 from, Vec2 to)
{
    constexpr float kPenRadius = 16;
    ink_->drawSegment(from, to, kPenRadius, Color::white);
}

void StrokeField::clear()
{
    WritingField::clear();
    ink_->clear();
    page_.clear();
    reading_ = {};
}

// --- Reading

void StrokeField::addStroke(const engine::Stroke& stroke)
{
    engine::Stroke flipped;
    for (Vec2 point : stroke) flipped.emplace_back(point.x, getContentSize().height - point.y);
    page_.add(flipped);

    std::packaged_task<std::string()> read([page = page_]() mutable {
        page.removeSpecks();
        std::string number;
        for (const SketchGlyph& glyph : page.glyphs) number += readNumber(DigitReader::getInstance(), glyph.strokes);
        return number;
    });
    reading_ = read.get_future();
    // Its work ends with the thread: any sooner, and simulated time would go on without the number.
    reader_ = std::jthread([read = std::move(read), work = BackgroundWork()]() mutable { read(); });
}

void StrokeField::update(float)
{
    constexpr size_t kMostDigits = 4;
    if (reading_.valid() && reading_.wait_for(std::chrono::seconds(0)) == std::future_status::ready)
        onRead(reading_.get().substr(0, kMostDigits));
}
