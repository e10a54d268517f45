/*
 * Draws a titled button and lets one finger drag it among sibling slots. onTouchBegan() sets
 * `holding_` and `finger_`, moves highlight the free slot under the button's centre, and letGo()
 * offers the button to the free slots there. A slot whose answer equals the title takes it;
 * otherwise goBack() ends the hold, after a slide home if the property asks for it. Slots, button
 * and origin must share one parent, as their positions are compared directly.
 */
#include "gamekit/dragging/vesk_drag_button.h"

#include <algorithm>

#include "gamekit/dragging/vesk_slot.h"
#include "gamekit/text/halvo_game_label.h"
#include "ui/place.h"

namespace HalvoGameCommon
{

bool VeskDragButton::_isGlobalHolding = false;

// Children of this name, the label among them, are shifted by setRaised().
constexpr char kRisesWhileHeld[] = "extension";

static void call(const VeskDragButton::Callback& callback)
{
    // The copy stays alive if the callback draws the button anew and so replaces itself.
    if (auto copy = callback) copy();
}

// --- Look

void VeskDragButton::drawWithProperty(const std::string& title, const Property& property, Callback picked,
                                      Callback moved, Callback released, Callback dropped, Callback missed)
{
    title_ = title;
    property_ = property;
    picked_ = std::move(picked), moved_ = std::move(moved), released_ = std::move(released);
    dropped_ = std::move(dropped), missed_ = std::move(missed);
    slot_ = nullptr;
    subActions_.clear();
    _isGlobalHolding = false;

    Ref<Node> background = property_.background;
    if (!background && !property_.normalImage.empty())
        background = background_ = NineSlice::createCentered(property_.normalImage);
    if (background) {
        property_.size = background->getContentSize();
        place(this, background.get(), Vec2(property_.size) / 2);
    }
    setContentSize(property_.size);
    setAnchorPoint({0.5f, 0.5f});

    label_ = HalvoGameLabel::create(title, property_.fontSize, property_.fontName, property_.fontColor, {},
                                    {.minimumSizeRatio = 0.6f});
    label_->setAnchorPoint({0.5f, 0.5f});
    // With an offset of 10 the label rests 5 above the centre, and 15 while raised.
    label_->setPosition(Vec2(property_.size) / 2 + Vec2(0, property_.titleOffset / 2));
    float room = property_.size.width * property_.titleWidthRatio, width = label_->getContentSize().width;
    // For a width of 200 and a ratio of 0.8 the room is 160, so a label 200 wide is scaled to 0.8.
    // Shorter ones keep their size.
    if (room < width) label_->setScale(room / width);
    label_->setName(kRisesWhileHeld);
    label_->setVisible(property_.titleVisible);
    addChild(label_);

    auto* listener = TouchListener::create();
    listener->setSwallowTouches(true);
    listener->onTouchBegan = [this](Touch* touch) { return onTouchBegan(touch); };
    listener->onTouchMoved = [this](Touch* touch) { onTouchMoved(touch); };
    listener->onTouchEnded = [this](Touch* touch) { onTouchEnded(touch); };
    listener->onTouchCancelled = [this](Touch*) { letGo(nullptr); };
    Director::getInstance()->getEventDispatcher()->addListener(listener, this);
}

void VeskDragButton::setPreferedSize(Size size)
{
    if (!background_) return;
    background_->setContentSize(size);
    background_->setPosition(Vec2(size) / 2);
    setContentSize(size);
    label_->setPositionX(size.width / 2);
}

void VeskDragButton::setRaised(bool raised)
{
    // Positions are shifted relatively, so a repeated call must change nothing, or the children
    // would drift.
    if (raised == std::exchange(raised_, raised)) return;
    float offset = raised ? property_.titleOffset : -property_.titleOffset;
    for (auto& child : getChildren())
        if (child->getName() == kRisesWhileHeld) child->setPositionY(child->getPositionY() + offset);
}

void VeskDragButton::regsiterSubAction(const std::string& name, std::function<void(const std::string&)> action)
{
    subActions_[name] = std::move(action);
}

void VeskDragButton::runSubAction(const std::string& name, const std::string& argument)
{
    // An unknown name yields an empty function, and nothing runs.
    if (auto action = subActions_[name]) action(argument);
}

// --- Dragging

void VeskDragButton::setEnable(bool enable)
{
    enabled_ = enable;
    // While disabled, letGo() ignores the release and `holding_` stays set. Enabling clears what
    // is left of that drag.
    if (!enable) return;
    holding_ = false;
    setRaised(false);
}

static Vec2 getPlace(const Node* node, Touch* touch)
{
    return node->getParent()->convertToNodeSpace(touch->getLocation());
}

static bool isOver(const Node* button, const Node* slot)
{
    return slot->getBoundingBox().contains(button->getBoundingBox().center());
}

bool VeskDragButton::onTouchBegan(Touch* touch)
{
    // letGo() resets `finger_`, so finding the same id here means that it never got through.
    // During the slide home `finger_` is already reset, and the button can't be taken.
    bool releaseWasLost = finger_ == touch->getId(); // touches were switched off meanwhile
    if ((holding_ && !releaseWasLost) || _isGlobalHolding || !enabled_ || !isVisible() || !getParent()->isVisible())
        return false;
    if (!getBoundingBox().contains(getPlace(this, touch))) return false;
    Ref<VeskDragButton> keep(this);
    holding_ = true;
    finger_ = touch->getId();
    call(picked_);
    if (slot_) slot_->setValue("");
    slot_ = nullptr;
    if (getParent()) getParent()->reorderChild(this, getLocalZOrder());
    setRaised(true);
    return true;
}

Vec2 VeskDragButton::keepInRange(Vec2 position) const
{
    const Property& p = property_;
    auto clamp = [](float value, float origin, double low, double high) {
        // A bound of 0 on either side lifts both limits of that axis. With origin 200 and bounds
        // -50 and 100, 320 becomes 300 and 120 becomes 150.
        return low == 0 || high == 0 ? value : std::max(origin + float(low), std::min(value, origin + float(high)));
    };
    return {p.fixX ? origin_.x : clamp(position.x, origin_.x, p.minX, p.maxX),
            clamp(p.fixY ? origin_.y : position.y, origin_.y, p.minY, p.maxY)};
}

void VeskDragButton::onTouchMoved(Touch* touch)
{
    if (!holding_ || !enabled_ || !getParent()) return;
    Ref<VeskDragButton> keep(this);
    Vec2 before = getParent()->convertToNodeSpace(touch->getPreviousLocation());
    setPosition(keepInRange(getPosition() + getPlace(this, touch) - before));
    call(moved_);
    if (!getParent()) return;

    VeskSlot* under = nullptr;
    for (VeskSlot* slot : slots_) {
        // The first slot underneath counts, even a filled one, which then keeps any later slot
        // from being highlighted. Filled slots aren't touched.
        if (!under && isOver(this, slot))
            under = slot;
        else if (slot->isFree())
            slot->disableOver();
    }
    if (!under || !under->isFree()) return;
    under->enableOver();
    // Drops without waiting for the release, which later finds `holding_` false and does nothing.
    if (property_.dropOnHover && under->getAnswer() == title_) onTouchEnded(touch);
}

void VeskDragButton::letGo(Touch* touch)
{
    if (!holding_ || !enabled_ || !getParent()) return;
    Ref<VeskDragButton> keep(this);
    finger_ = kNoFinger;
    call(released_);
    setRaised(false);
    if (!getParent()) return;
    bool taken = false;
    // Loops over a copy, as the callbacks may register other slots.
    for (VeskSlot* slot : std::vector(slots_)) {
        if (!slot->isFree()) continue;
        if (touch && !taken && isOver(this, slot))
            taken = dropInto(slot);
        else
            slot->disableOver();
    }
    if (!taken) goBack();
}

bool VeskDragButton::dropInto(VeskSlot* slot)
{
    if (slot->getAnswer() != title_) {
        slot->disableOver();
        call(missed_);
        // After false, letGo() goes on to the next free slot, so overlapping slots can each report
        // a miss.
        return false;
    }
    // Cleared before the slide into the slot, so the button can be picked up again at once.
    holding_ = false;
    slot->enableOver();
    slot->setValue(title_);
    slot_ = slot;
    runAction(act::moveTo(0.1f, slot->getPosition()));
    call(dropped_);
    return true;
}

void VeskDragButton::goBack()
{
    // `holding_` stays set until the button is home, which keeps it from being caught on the way.
    if (property_.returnToOrigin)
        runAction(act::sequence({act::moveTo(0.2f, origin_), act::call([this] { holding_ = false; })}));
    else
        holding_ = false;
}

} // namespace HalvoGameCommon
