/*
 * Lets a block be dragged or tapped into answer slots. pickUp lifts it, and drop settles it
 * through enter or goOriginalPos, which both end in glide. A slot and its block point at each
 * other, and enter and leaveSlot change both sides together, so the links should be changed only
 * through them.
 */
#include "games/quiz/monster_quiz/drag_button.h"

#include "audio/play_sound.h"
#include "foundation/vesk_util.h"

namespace MonsterQuiz
{

bool DragButton::init(const std::string& picture, const std::string& shadow, const std::vector<Slot*>& slots)
{
    if (!Node::init()) return false;
    slots_ = slots;
    setName("dragButton");
    body = createPicture(picture);
    setContentSize(body->getContentSize());
    shadow_ = place(this, createPicture(shadow), getMiddle(this) - Vec2(0, 20));
    place(this, body, getMiddle(this));

    auto at = [this](Vec2 point) { return getParent()->convertToNodeSpace(point); };
    auto* listener = TouchListener::create();
    listener->setSwallowTouches(true);
    listener->onTouchBegan = [this, at](Touch* touch) { return pickUp(at(touch->getLocation())); };
    listener->onTouchMoved = [this, at](Touch* touch) {
        setPosition(getPosition() + at(touch->getLocation()) - at(touch->getPreviousLocation()));
        for (Slot* each : slots_) each->setOver(each == findSlot() && !each->button);
    };
    listener->onTouchEnded = [this](Touch*) { drop(findSlot()); };
    // A cancelled touch puts the block back into the slot it came from, or home if it had none.
    listener->onTouchCancelled = [this](Touch*) { drop(slot); };
    Director::getInstance()->getEventDispatcher()->addListener(listener, this);
    return true;
}

// In Fill mode the position doesn't matter: a loose block gets the first free slot, and one
// already in a slot gets null, so a tap sends it home. Otherwise the slot under the block's
// position counts, even if occupied.
Slot* DragButton::findSlot() const
{
    for (Slot* each : slots_)
        if (mode == Mode::Fill ? !slot && !each->button : each->getBoundingBox().contains(getPosition())) return each;
    return nullptr;
}

bool DragButton::pickUp(Vec2 finger)
{
    // A block that is still gliding can't be caught, so its move ends where it was sent.
    if (held_ || getNumberOfRunningActions() > 0 || !getBoundingBox().contains(finger)) return false;
    playCommonSound("Train_Slotin");
    // leaveCopy runs at the first pick-up only. From then on the block counts as copied, and glide
    // removes it once it has returned home.
    if (leaveCopy && !std::exchange(isCopied_, true)) leaveCopy();
    lift(true);
    return true;
}

void DragButton::lift(bool up)
{
    held_ = up;
    setLocalZOrder(up ? 2 : 1);
    shadow_->setVisible(true);
    shadow_->setOpacity(up ? 128 : 255);
    if (mode == Mode::Fill)
        body->runAction(act::scaleTo(0.2f, up ? 1.2f : 1));
    else
        body->setPosition(getMiddle(this) + Vec2(0, up ? 20 : 0));
}

void DragButton::drop(Slot* target)
{
    lift(false);
    for (Slot* each : slots_) each->setOver(false);
    // The old slot is remembered before it is left, so that blocks can swap: A from slot 1 dropped
    // on B in slot 2 sends B to slot 1. If A came from outside, B goes home.
    Slot* from = slot;
    leaveSlot();
    if (DragButton* occupant = target ? target->button : nullptr)
        from ? occupant->enter(from) : occupant->goOriginalPos();
    target ? enter(target) : goOriginalPos();
    onDrop();
}

void DragButton::leaveSlot()
{
    if (slot) slot->button = nullptr;
    slot = nullptr;
}

// slot and held_ must be up to date before this call, as they decide whether the shadow shows and
// whether a copied block removes itself on arrival.
void DragButton::glide(Vec2 to, float seconds)
{
    stopAllActions();
    shadow_->setVisible(!slot);
    Action* move = act::moveTo(seconds, to);
    runAction(isCopied_ && !slot && !held_ ? act::sequence({move, act::removeSelf()}) : move);
}

void DragButton::enter(Slot* target, float seconds)
{
    leaveSlot();
    slot = target;
    target->button = this;
    playCommonSound("slideopen");
    glide(target->getPosition(), seconds);
}

void DragButton::goOriginalPos()
{
    leaveSlot();
    glide(homePos, 0.1f);
}

// The parts fade instead of the button itself, whose running actions would make pickUp refuse a
// touch.
void DragButton::fadeIn()
{
    for (Node* part : {shadow_, body}) {
        VeskUtil::setCascadeOpacityEnabledAll(part);
        part->setOpacity(0);
        part->runAction(act::sequence({act::delay(0.3f), act::fadeIn(0.5f)}));
    }
}

} // namespace MonsterQuiz
