#include "ui/jot_plane.h"

#include <algorithm>

#include "audio/game_sound_manager.h"
#include "engine/engine.h"
#include "engine/widgets/button.h"

static constexpr Size kPad{1024, 1440}, kDrawing{1024, 1213};
static constexpr float kPencil = 10, kEraserReach = 60, kChosenScale = 1.2f;
static constexpr float kButtonsTop = 83, kMargin = 30, kGap = 50;

JotPlane* JotPlane::create(bool isInQuiz)
{
    return make<JotPlane>(isInQuiz);
}

bool JotPlane::init(bool isInQuiz)
{
    if (!ScribblePad::init()) return false;
    setContentSize(kPad);
    setTouchEnabled(true);
    drawRect = {{}, kDrawing};

    strokeColor_ = isInQuiz ? Color(166, 166, 166) : Color::black;
    auto getImage = [isInQuiz](const char* ofQuiz, const char* other) {
        return isInQuiz ? std::string("miscellaneous/MQDD_") + ofQuiz : std::string("Common/") + other;
    };
    Button* eraseAllButton = addButton(getImage("eraseall.png", "DD_eraseall.png"), [this] { clear(); });
    eraserButton_ = addButton(getImage("eraser.png", "eraser.png"), [this] { chooseEraser(true); });
    pencilButton_ = addButton(getImage("pencil.png", "pencil.png"), [this] { chooseEraser(false); });
    float y = kPad.height - kButtonsTop, width = eraserButton_->getContentSize().width;
    eraseAllButton->setPosition(Vec2(eraseAllButton->getContentSize().width / 2 + kGap, y));
    eraserButton_->setPosition(Vec2(kPad.width - kMargin - width, y - 10));
    pencilButton_->setPosition(Vec2(kPad.width - kMargin - kGap - 2 * width, y - 10));

    eraserCursor_ = Sprite::create(getImage("eraser_cursor.png", "eraser_cursor.png"));
    eraserCursor_->setPosition(eraserButton_->getPosition() - Vec2(0, 10 + eraserButton_->getContentSize().height));
    eraserCursor_->setVisible(false);
    addChild(eraserCursor_, 2);
    listenTo(this, true);
    return true;
}

// --- Tools

Button* JotPlane::addButton(const std::string& image, std::function<void()> pressed)
{
    auto* button = Button::create(image);
    button->setClickListener([pressed](Widget*) { pressed(); });
    addChild(button);
    return button;
}

void JotPlane::chooseEraser(bool eraser)
{
    eraserMode_ = eraser;
    eraserButton_->setScale(eraser ? kChosenScale : 1);
    pencilButton_->setScale(eraser ? 1 : kChosenScale);
    eraserCursor_->setVisible(eraser);
}

void JotPlane::clear()
{
    soundStop();
    chooseEraser(false);
    for (const Segment& segment : segments_) segment.node->removeFromParent();
    segments_.clear();
}

void JotPlane::leaveStrokesOn(Node* page)
{
    for (const Segment& segment : segments_) {
        Ref<DrawNode> stroke(segment.node);
        stroke->removeFromParent();
        page->addChild(stroke);
    }
    segments_.clear();
    clear();
}

// --- Strokes

void JotPlane::moveStroke(Vec2 from, Vec2 to)
{
    Size cursor = eraserCursor_->getContentSize();
    Rect inner(cursor.width / 2, cursor.height / 2, kDrawing.width - cursor.width, kDrawing.height - cursor.height);
    if (!inner.contains(to)) return;
    soundStart();
    if (!eraserMode_) return addSegment(from, to);
    eraserCursor_->setPosition(to + Vec2(10, 10));
    removeSegmentAcross(from, to);
}

void JotPlane::addSegment(Vec2 from, Vec2 to)
{
    auto* node = DrawNode::create();
    node->drawSegment(from, to, kPencil, strokeColor_);
    addChild(node, 1);
    segments_.push_back({node, from, to});
}

static bool touches(const Rect& rect, Vec2 from, Vec2 to)
{
    float begin = 0, end = 1; // of the line's part in the rectangle
    auto cut = [&](float start, float way, float low, float high) {
        if (way == 0) return start >= low && start <= high;
        auto [first, last] = std::minmax({(low - start) / way, (high - start) / way});
        begin = std::max(begin, first);
        end = std::min(end, last);
        return begin <= end;
    };
    return cut(from.x, to.x - from.x, rect.minX(), rect.maxX()) && cut(from.y, to.y - from.y, rect.minY(), rect.maxY());
}

// The eraser sweeps a band of its full reach to both sides of its way.
void JotPlane::removeSegmentAcross(Vec2 from, Vec2 to)
{
    Vec2 along = from == to ? Vec2(0, 1) : (to - from).normalized();
    Rect band(0, -kEraserReach, from.distance(to), 2 * kEraserReach);
    auto toBand = [&](Vec2 point) { return Vec2(along.dot(point - from), along.cross(point - from)); };
    std::erase_if(segments_, [&](const Segment& segment) {
        bool erased = touches(band, toBand(segment.from), toBand(segment.to));
        if (erased) segment.node->removeFromParent();
        return erased;
    });
}

// --- Sound

int JotPlane::playSound()
{
    return GameSoundManager::shared()->playEffectSound("sfx_pencilloop.mp3", true);
}

void JotPlane::stopSound(int id)
{
    GameSoundManager::shared()->stopEffectSound(id);
}
