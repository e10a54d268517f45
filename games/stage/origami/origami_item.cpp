/*
 * Draws a piece in its looks, all built by init and then only shown or hidden, and runs its
 * cutting. waitSpineCutting stores the callbacks and shows the scissors; a touch on them starts
 * the cut, which moves them along the outline and ends by hiding the item's drawings. Visible
 * scissors mean that the callbacks are set, so nothing else may show them.
 */
#include "games/stage/origami/origami_item.h"

#include <algorithm>

#include "engine/action/tween.h"
#include "gamekit/stagecraft.h"

namespace HalvoGameCommon::Origami
{

static constexpr Color kShapeColor{255, 205, 46}, kShapeEdge{240, 150, 30}, kPencil{65, 64, 62};
static constexpr float kCardMargin = 22, kLineWidth = 8, kCutTime = 1.2f;
static constexpr Size kScissorsArea{200, 200};

bool Origami_item::init(const Piece& itsPiece)
{
    piece = itsPiece;
    setCascadeOpacity(true);
    const Polygon& outline = piece.shape.outline;
    Rect hit = piece.shape.getHitRect();
    // The margin goes on each side: a touch area 150 wide makes a card of 194. The card's picture
    // takes its size from here.
    hitArea = addGroup(this, Size(Vec2(hit.size) + Vec2(kCardMargin, kCardMargin) * 2), hit.center(), anchor::middle);

    frame_ = addGroup(this, {}, {});
    place(frame_, NineSlice::create(getImagePath_ui("card.png")), hit.center())
        ->setContentSize(hitArea->getContentSize());
    auto* figure = place(frame_, DrawNode::create(), {});
    drawFilled(figure, outline, {}, kShapeColor);
    drawOutline(figure, outline, kLineWidth, kShapeEdge);

    for (DrawNode** line : {&dashedLine_, &cuttingLine_}) {
        *line = place(this, DrawNode::create(), {});
        drawFilled(*line, outline, {}, line == &dashedLine_ ? kShapeColor.withAlpha(200) : Color::white.withAlpha(120));
        drawDashes(*line, goRound(outline), kLineWidth, kPencil);
    }
    // Only this line has the paper's turn from the start. The dashed one turns to it when a drag
    // begins and back when it is cancelled.
    cuttingLine_->setRotation(piece.shape.getTurnAt(piece.place.position));
    addScissors();
    show(Look::frame);
    return true;
}

void Origami_item::show(Look look)
{
    frame_->setVisible(look == Look::frame);
    dashedLine_->setVisible(look == Look::dashedLine);
    cuttingLine_->setVisible(look == Look::cuttingLine);
}

void Origami_item::startDragging()
{
    show(Look::dashedLine);
    // The z order stays the same, but being put in anew brings the item in front of its equals.
    getParent()->reorderChild(this, getLocalZOrder());
    dashedLine_->runAction(act::rotateTo(0.1f, cuttingLine_->getRotation()));
}

void Origami_item::cancelDragging()
{
    show(Look::dashedLine);
    // The turn of a drag just begun may still be running and would pull against the turn back.
    dashedLine_->stopAllActions();
    dashedLine_->runAction(act::rotateTo(0.15f, 0));
}

// --- Cutting

// Clockwise round the outline, but not along a fold: that is where it runs straight through the figure's middle.
static std::vector<Vec2> findCuttingWay(Polygon outline)
{
    auto isOnFold = [&](size_t i) {
        // The cross product over the length is the line's distance from the middle, here less than
        // half a unit. An edge from (0, 100) to (0, -100) has 0 and counts as a fold; one from
        // (100, -100) to (100, 100) has 100 and does not.
        Vec2 a = outline[i], b = outline[(i + 1) % outline.size()];
        return a.distance(b) > 1 && std::abs(a.cross(b)) < a.distance(b) / 2;
    };
    size_t count = outline.size(), first = 0;
    // Starts behind the last fold edge, so a quarter's two fold edges are skipped together. A
    // whole figure has none, starts at corner 0 and gets its first corner again at the end, which
    // closes the way. The outline must not be empty.
    for (size_t i = 0; i < count; ++i)
        if (isOnFold(i) && !isOnFold((i + 1) % count)) first = (i + 1) % count;
    std::vector<Vec2> way{outline[first]};
    for (size_t i = first; way.size() <= count && !isOnFold(i % count); ++i) way.push_back(outline[(i + 1) % count]);
    std::ranges::reverse(way);
    return way;
}

void Origami_item::addScissors()
{
    // The hole around zero has the paper's turn in it already, so the way fits the item's own
    // space and the cutting line.
    cuttingWay_ = findCuttingWay(piece.getHoleAt({}));
    scissors_ = addGroup(this, kScissorsArea, cuttingWay_.front(), anchor::middle);
    scissors_->setVisible(false);
    blades_ = place(scissors_, StageSpine::create("cutting.json", "origami.atlas"), getMiddle(scissors_));

    TouchListener* listener = Stagecraft::addTouchListener(this);
    listener->setSwallowTouches(true);
    listener->onTouchBegan = [this](Touch* touch) {
        // Refused touches pass on to others, so the item can still be dragged by them.
        if (!waitsForCut() || !Stagecraft::covers(scissors_, touch->getLocation())) return false;
        startSpineCutting();
        return true;
    };
}

void Origami_item::waitSpineCutting(std::function<void()> onStart, std::function<void()> onDone)
{
    onCutStart_ = std::move(onStart);
    onCutDone_ = std::move(onDone);
    scissors_->setVisible(true);
    blades_->show_anim_loop("waiting");
}

void Origami_item::undoSpineCutting()
{
    scissors_->setVisible(false);
}

void Origami_item::startSpineCutting()
{
    constexpr float kLookAhead = 30;
    // Set before anything else, so that a second touch cannot start another cut.
    cutStarted = true;
    getParent()->reorderChild(this, getLocalZOrder());
    onCutStart_();
    auto follow = [this, length = getLength(cuttingWay_)](float share) {
        float done = length * share;
        // Looks from 30 behind to 30 ahead, which rounds off the turning at corners. The angle is
        // counterclockwise and the rotation clockwise, hence the minus: going up gives -90.
        Vec2 ahead = getPointAlong(cuttingWay_, done + kLookAhead) -
                     getPointAlong(cuttingWay_, std::max(0.f, done - kLookAhead));
        scissors_->setPosition(getPointAlong(cuttingWay_, done));
        blades_->setRotation(-degrees(ahead.angle()));
    };
    auto finish = [this] {
        // The flag is set before the callback, which may ask for it.
        cutFinished = true;
        scissors_->setVisible(false);
        show(Look::none);
        onCutDone_();
    };
    runAction(act::sequence({act::delay(0.2f), act::call([this] { blades_->show_anim_loop("cutting"); }),
                             Tween::create(kCutTime, [follow](Node*) { return follow; }), act::call(finish)}));
}

} // namespace HalvoGameCommon::Origami
