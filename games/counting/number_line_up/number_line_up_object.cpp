/*
 * Runs the stroke that joins the digits. begin starts it on a touched disc, lead adds each free
 * disc that the finger reaches, and selectButton ends it once all are joined. A stroke given up
 * earlier goes through cancel to unwind, which takes the digits back one by one. isOpen_ means
 * that a new stroke may begin, isDrawing_ that one is under way; both are false while the digits
 * unwind, and after a full stroke until start has run again.
 */
#include "games/counting/number_line_up/number_line_up_object.h"

#include "gamekit/stagecraft.h"
#include "games/counting/number_line_up/line_object.h"
#include "games/counting/number_line_up/number_button.h"

namespace HalvoGameCommon::NumberLineUp
{

using namespace Stagecraft;

// By the number of digits, from two on
constexpr struct {
    const char* picture;
    Vec2 places[5];
} kShapes[] = {{"img_play_bg_circle.png", {{-262, 0}, {262, 0}}},
               {"img_play_bg_triangle.png", {{0, 262}, {-336, -262}, {336, -262}}},
               {"img_play_bg_quadrangle.png", {{-262, 262}, {262, 262}, {-262, -262}, {262, -262}}},
               {"img_play_bg_pentagon.png", {{0, 262}, {-260, 54}, {260, 54}, {-164, -259}, {164, -259}}}};
constexpr float kLeewayLeft = 200, kLeewayAbove = 100;

bool NumberLineUpObject::init(const std::vector<int>& digits)
{
    // Two digits take entry 0 and five take entry 3; other counts fall outside the table.
    const auto& shape = kShapes[digits.size() - 2];
    picture_ = addSprite(this, shape.picture);
    for (size_t i = 0; i < digits.size(); ++i) {
        auto* button =
            place(this, make<NumberButton>(digits[i], int(digits.size())), shape.places[i], anchor::middle, 10);
        button->line = place(this, make<LineObject>(button->getDisc()), shape.places[i]);
        buttons_.push_back(button);
    }
    TouchListener* listener = addTouchListener(this);
    listener->onTouchBegan = [this](Touch* touch) { return begin(touch->getLocation()); };
    listener->onTouchMoved = [this](Touch* touch) { lead(touch->getLocation()); };
    listener->onTouchEnded = listener->onTouchCancelled = [this](Touch*) { cancel(); };
    return true;
}

void NumberLineUpObject::start()
{
    joined_.clear();
    for (NumberButton* button : buttons_) button->popUp();
    // The buttons' pop-up lasts 0.18 + 0.08 = 0.26 s, so no stroke begins on a disc that is still
    // growing.
    runAfter(this, 0.26f, [this] { isOpen_ = true; });
    playEffect("se_lineup_appear.mp3");
}

NumberButton* NumberLineUpObject::findFreeButton(Vec2 worldPoint) const
{
    for (NumberButton* button : buttons_)
        if (!button->isSelected && covers(button->getDisc(), worldPoint)) return button;
    return nullptr;
}

bool NumberLineUpObject::begin(Vec2 worldPoint)
{
    NumberButton* button = isOpen_ ? findFreeButton(worldPoint) : nullptr;
    if (!button) return false;
    isOpen_ = false;
    isDrawing_ = true;
    selectButton(button);
    button->line->drawLine(convertToNodeSpace(worldPoint));
    playEffect("se_lineup_draw_start.mp3");
    return true;
}

void NumberLineUpObject::lead(Vec2 worldPoint)
{
    if (!isDrawing_) return;
    if (NumberButton* next = findFreeButton(worldPoint)) {
        // The line belongs to the button before, so it must be finished while that one is still
        // last in joined_.
        joined_.back()->line->drawComplete(next->getPosition());
        playEffect("se_lineup_connected.mp3");
        selectButton(next);
        // The last digit ends the stroke, and no loose line may follow the finger from it.
        if (!isDrawing_) return;
    }
    Vec2 point = convertToNodeSpace(worldPoint);
    joined_.back()->line->drawLine(point);
    Rect board = picture_->getBoundingBox();
    // The finger may stray 200 to the left of the picture or 100 above it; the other two sides set
    // no limit.
    if (point.x < board.minX() - kLeewayLeft || point.y > board.maxY() + kLeewayAbove) cancel();
}

void NumberLineUpObject::selectButton(NumberButton* button)
{
    button->select(joined_.empty() ? nullptr : joined_.back());
    joined_.push_back(button);
    selectCallback(button->number);
    if (joined_.size() < buttons_.size()) return;
    isDrawing_ = false;
    runAfter(this, 0.3f, [this] {
        for (NumberButton* joined : joined_) joined->fade();
        runAfter(this, 0.5f, completeCallback);
    });
}

void NumberLineUpObject::cancel()
{
    // The finger's lift also lands here after a full stroke or one already given up; then nothing
    // is left to cancel.
    if (!std::exchange(isDrawing_, false)) return;
    playEffect("se_brick_quick_moving.mp3");
    unwind();
}

void NumberLineUpObject::unwind()
{
    isOpen_ = joined_.empty();
    if (isOpen_) return;
    // Each line drawn back drops its button and starts on the one before: for three joined digits
    // the third goes first, and the board opens only after the first has gone.
    joined_.back()->line->drawCancel([this] {
        joined_.back()->unselect();
        joined_.pop_back();
        unselectCallback();
        unwind();
    });
}

} // namespace HalvoGameCommon::NumberLineUp
