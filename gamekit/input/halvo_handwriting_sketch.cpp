/*
 * Paints strokes onto a canvas and has a recognizer read a picture of it. While the finger moves,
 * stamps are only queued, and each frame paints the queue; the end of a stroke paints the rest,
 * takes a snapshot for undo and starts the wait for the next stroke. Then a picture is saved to a
 * file and handed to the reader, whose answer comes back through finishReading. One reading runs
 * at a time, and the token in reading_ tells whether its answer is still wanted.
 */
#include "gamekit/input/halvo_handwriting_sketch.h"

#include <algorithm>

#include "engine/drawing/image.h"

namespace HalvoGameCommon
{

static const std::string kCheck = "check";

bool HalvoHandwritingSketch::init(const Property& look)
{
    if (!WritingField::init(look.size)) return false;
    look_ = look;
    canvas_ = RenderTexture::create(int(look.size.width), int(look.size.height));
    if (!canvas_) return false;
    canvas_->setPosition(Vec2(look.size) / 2);
    canvas_->getSprite()->setColor(look.color);
    addChild(canvas_);
    scheduleUpdate();
    // The callback holds the shared flag and not the sketch, so it may come after the sketch is
    // gone.
    HandWriteTensorFlow::getInstance()->start(getReaderMode(),
                                              [known = readerStarted_](bool started) { *known = started; });
    return true;
}

void HalvoHandwritingSketch::onExit()
{
    Files::getInstance()->removeFile(Files::getInstance()->getWritablePath() + getPictureFile());
    WritingField::onExit();
}

// --- Ink

void HalvoHandwritingSketch::draw(Vec2 from, Vec2 to)
{
    constexpr float kApart = 2;
    // Writing goes on, so the reading that waits is put off.
    unschedule(kCheck);
    // A stamp about every 2 points: a distance of 10 gives five, the last one exactly at the end.
    // At least one, so that a mere dot leaves ink and nothing is divided by zero.
    int count = std::max(1, int(from.distance(to) / kApart));
    for (int i = 1; i <= count; ++i) stamps_.push_back(from.lerp(to, float(i) / float(count)));
}

void HalvoHandwritingSketch::update(float)
{
    drawStamps();
}

void HalvoHandwritingSketch::drawStamps()
{
    if (stamps_.empty()) return;
    auto* stamp = Sprite::create(look_.brush);
    stamp->setScale(look_.brushScale);
    stamp->setBlend(Blend::lightest); // a line that crosses itself stays as soft as it is
    canvas_->begin();
    for (Vec2 place : stamps_) {
        stamp->setPosition(place);
        stamp->visit(*Director::getInstance()->getRenderer(), {});
    }
    canvas_->end();
    stamps_.clear();
}

static Sprite* copy(RenderTexture* canvas)
{
    auto* sprite = Sprite::create(canvas->getSprite()->getTexture());
    // The texture of a render texture is upside down.
    sprite->setFlippedY(true);
    sprite->setAnchorPoint({0, 0});
    return sprite;
}

void HalvoHandwritingSketch::clear()
{
    WritingField::clear();
    unschedule(kCheck);
    // Left in the queue, they would appear on the cleared canvas in the next frame.
    stamps_.clear();
    canvas_->clear(Color::transparent);
    // Lets the token expire, so an answer still on its way is dropped.
    reading_ = nullptr;
    readAgain_ = false;
    empty_ = true;
    history_.clear();
    // The empty canvas is what undoing the first stroke goes back to.
    remember();
}

void HalvoHandwritingSketch::remember()
{
    if (look_.historyDepth == 0) return;
    Size size = getContentSize();
    auto* snapshot = RenderTexture::create(int(size.width), int(size.height));
    snapshot->visitInto(copy(canvas_));
    history_.push_back({snapshot, empty_});
    // One more than the depth, as the last snapshot is the present state: a depth of 3 keeps four.
    if (int(history_.size()) > look_.historyDepth + 1) history_.erase(history_.begin());
}

void HalvoHandwritingSketch::undo_history()
{
    if (history_.size() < 2) return;
    history_.pop_back();
    canvas_->clear(Color::transparent);
    canvas_->visitInto(copy(history_.back().canvas));
    empty_ = history_.back().empty;
    check_image();
}

// --- Reading

void HalvoHandwritingSketch::addStroke(const engine::Stroke&)
{
    // Without this, the snapshot would lack the end of the stroke.
    drawStamps();
    empty_ = false;
    remember();
    scheduleOnce([this](float) { check_image(); }, look_.patience, kCheck);
}

void HalvoHandwritingSketch::check_image()
{
    // A reading under way isn't interrupted; finishReading starts the next one when it is done.
    readAgain_ = reading_ != nullptr;
    if (readAgain_) return;
    // Until the reader has started, written ink also counts as nothing read.
    if (empty_ || !*readerStarted_) return onRead({});

    reading_ = std::make_shared<bool>();
    // reading_ is the sole owner, so this expires on clear and when the sketch is destroyed; the
    // callbacks check it before they touch the sketch.
    std::weak_ptr<bool> asked = reading_;
    auto* picture = takePicture();
    auto read = [this, asked, size = picture->getContentSize()](const std::string& path) {
        if (asked.expired()) return;
        HandWriteTensorFlow::getInstance()->recognitionHandWriteImage(
            path, int(size.width), int(size.height), [this, asked](const HandWriteTensorFlow::Candidates& candidates) {
                if (!asked.expired()) finishReading(candidates);
            });
    };
    // Ends the reading, or reading_ would stay set and hold up those that follow.
    if (!picture->saveToFile(getPictureFile(), read)) finishReading({}); // no room on the device
}

void HalvoHandwritingSketch::finishReading(const HandWriteTensorFlow::Candidates& candidates)
{
    // Released before onRead, which may clear the field or ask for a new reading.
    reading_ = nullptr;
    onRead(candidates);
    if (readAgain_) check_image();
}

// Where the ink is, in canvas points.
static Rect getInkBounds(RenderTexture* canvas)
{
    Image* image = canvas->createImage();
    int left = image->getWidth(), right = -1, top = image->getHeight(), bottom = -1;
    for (int y = 0; y < image->getHeight(); ++y)
        for (int x = 0; x < image->getWidth(); ++x)
            if (image->getAlpha(x, y) > 0) {
                left = std::min(left, x);
                right = std::max(right, x);
                top = std::min(top, y);
                // Rows are visited downwards, so the latest one with ink is the lowest.
                bottom = y;
            }
    // Image rows count from the top, canvas points from the bottom: in an image 100 high, a lowest
    // row of 79 becomes y 20.
    return {float(left), float(image->getHeight() - 1 - bottom), float(right - left + 1), float(bottom - top + 1)};
}

// The ink in the middle, light on black, and no larger than half the picture.
RenderTexture* HalvoHandwritingSketch::takePicture()
{
    constexpr int kSide = 1024;
    constexpr float kLargest = 512;
    Rect ink = getInkBounds(canvas_);
    // Ink 1024 wide is halved; ink of 200 by 100 keeps its size, since the scale never exceeds 1.
    float scale = std::min(1.f, kLargest / std::max(ink.size.width, ink.size.height));
    auto* sprite = copy(canvas_);
    sprite->setScale(scale);
    // Brings the middle of the ink to (512, 512): at scale 0.5, a middle of (600, 400) puts the
    // sprite at (212, 312).
    sprite->setPosition(Vec2(kSide, kSide) / 2 - ink.center() * scale);
    auto* picture = RenderTexture::create(kSide, kSide);
    picture->visitInto(sprite);
    return picture;
}

} // namespace HalvoGameCommon
