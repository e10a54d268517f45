/*
 * Draws the numbers as one tall column that is dragged as a whole, and reads the choice from where
 * that column stands. While it moves, the callback reports a number as soon as its label becomes
 * the nearest to the picker's position; letting go snaps that label into place. The stored number
 * changes during dragging, not in moveTo().
 */
#include "games/arithmetic/common/picker.h"

#include <cmath>

#include "gamekit/dragging/vesk_drag_button.h"
#include "gamekit/halvo_game_scene.h"
#include "gamekit/text/halvo_game_label.h"
#include "ui/place.h"

namespace HalvoGameCommon::DaduviRiri
{

constexpr float DISTANCE_WEIGHT = 600; // so far from the middle a number has faded out
constexpr Color BORDER_COLOR{4, 146, 221}, NUMBER_COLOR{17, 17, 17};

void Picker::drawWithProperty(Property range, std::function<void(int)> onNumberChanged)
{
    range_ = range;
    number_ = range.minNumber;
    labels_.clear();
    removeAllChildren();

    Node* column = createColumn();
    // Lets the column go half a step past its end numbers: for 0 to 9 the limits are -600 and 600,
    // while 0 rests at -540.
    double reach = column->getContentSize().height / 2 - BORDER_HEIGHT;
    auto moved = [this, onNumberChanged] {
        int nearest = getTheNearestNumber();
        // The exchange stores the new number before the callback runs, so getNumber() already
        // agrees with it.
        if (nearest != std::exchange(number_, nearest) && onNumberChanged) onNumberChanged(nearest);
        onMoved();
    };
    dragButton_ = VeskDragButton::create();
    dragButton_->drawWithProperty(
        "",
        {.background = column, .titleOffset = 0, .returnToOrigin = false, .fixX = true, .minY = -reach, .maxY = reach},
        [this] { dragButton_->stopAllActions(); }, moved, [this] { moveTo(getTheNearestNumber(), true); });
    addChild(dragButton_);
}

Node* Picker::createColumn()
{
    constexpr float kFontSize = 90;
    float numbers = NUMBER_DISTANCE * float(range_.maxNumber - range_.minNumber + 1);
    auto* column = DrawNode::create();
    column->setContentSize({PICKER_WIDTH, numbers + 2 * BORDER_HEIGHT});
    column->drawSolidRect({}, column->getContentSize(), BORDER_COLOR);
    column->drawSolidRect({0, BORDER_HEIGHT}, {PICKER_WIDTH, BORDER_HEIGHT + numbers}, Color::white);
    for (int n = range_.maxNumber; n >= range_.minNumber; --n) {
        auto* label = HalvoGameLabel::create(std::to_string(n), kFontSize, getSetting("pickerFont"), NUMBER_COLOR);
        // The largest number gets the lowest y: for 0 to 9, 9 sits at 360 and 0 at 1440.
        float y = BORDER_HEIGHT + NUMBER_DISTANCE * (float(range_.maxNumber - n) + 0.5f);
        labels_[n] = place(column, label, {PICKER_WIDTH / 2, y});
    }
    return column;
}

float Picker::getOffset(int number) const
{
    return dragButton_->getPositionY() + labels_.at(number)->getPositionY() - getMiddle(dragButton_).y;
}

int Picker::getTheNearestNumber() const
{
    int nearest = range_.minNumber;
    // On a tie the larger number wins, as the map runs upwards. Offsets are cut to whole units
    // first, so 60.7 and 60.2 tie.
    for (const auto& [number, label] : labels_)
        if (int(std::abs(getOffset(number))) <= int(std::abs(getOffset(nearest)))) nearest = number;
    return nearest;
}

void Picker::moveTo(int number, bool animated)
{
    constexpr float kSnap = 0.1f;
    // Before the first drawing labels_ is empty, so this also returns before dragButton_ is used.
    if (!labels_.contains(number)) return;
    Vec2 rest = dragButton_->getPosition() - Vec2(0, getOffset(number));
    dragButton_->stopAllActions();
    if (animated) {
        dragButton_->runAction(act::sequence({act::moveTo(kSnap, rest), act::call([this] { onMoved(); })}));
    } else {
        dragButton_->setPosition(rest);
        onMoved();
    }
}

void Picker::onMoved()
{
    for (const auto& [number, label] : labels_) {
        // One step away, at 120, this is 1 - 120 / 600 = 0.8, so the label has 0.8 of its height
        // and an alpha of about 204.
        float nearness = 1 - std::abs(getOffset(number)) / DISTANCE_WEIGHT;
        label->setVisible(nearness >= 0);
        if (nearness < 0) continue;
        label->setScaleY(nearness);
        label->setTextColor(NUMBER_COLOR.withAlpha(int(nearness * 255)));
    }
}

void Picker::setEnable(bool enable)
{
    if (dragButton_) dragButton_->setEnable(enable);
}

} // namespace HalvoGameCommon::DaduviRiri
