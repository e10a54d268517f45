/*
 * Makes a picture act as a button by tracking one finger through four states. press(), slide() and
 * lift() decide on the next state, show() stores it and changes picture and scale, and only then
 * are the listeners told. onDown and onUp follow the finger on and off the button, while onClick
 * needs a lift on it.
 */
#include "games/stage/common/stage_button.h"

#include "engine/widgets/finger_size.h"
#include "foundation/vesk_util.h"
#include "games/stage/common/stage_effects.h"

namespace HalvoGameCommon::StageKit
{

// Takes the listener by value, so that it can replace itself or remove the button while it runs.
static void tell(std::function<void()> listener)
{
    if (listener) listener();
}

bool StageButton::init(ButtonLooks looks)
{
    face_ = Sprite::create(getImagePath_ui(looks.normal));
    face_->setCascadeOpacity(true);
    setCascadeOpacity(true);
    setContentSize(face_->getContentSize());
    // The face must exist before setLooks(), which shows the current state on it.
    place(this, face_, getMiddle(this));
    setLooks(std::move(looks));

    auto* listener = TouchListener::create();
    listener->setSwallowTouches(true);
    listener->onTouchBegan = [this](Touch* touch) { return press(touch); };
    listener->onTouchMoved = [this](Touch* touch) { slide(touch); };
    listener->onTouchEnded = [this](Touch* touch) { lift(touch, true); };
    listener->onTouchCancelled = [this](Touch* touch) { lift(touch, false); };
    Director::getInstance()->getEventDispatcher()->addListener(listener, this);
    return true;
}

void StageButton::setLooks(ButtonLooks looks)
{
    looks_ = std::move(looks);
    show(state_);
}

void StageButton::setButtonEnabled(bool enabled)
{
    // Enabling a button that is held changes nothing. Disabling one drops the hold without onUp,
    // since slide() and lift() then ignore the finger.
    if (enabled != isButtonEnabled()) show(enabled ? State::normal : State::disabled);
}

void StageButton::show(State state)
{
    state_ = state;
    const std::string& look = state == State::down       ? looks_.pressed
                              : state == State::disabled ? looks_.disabled
                                                         : looks_.normal;
    face_->setTexture(getImagePath_ui(look.empty() ? looks_.normal : look));
    if (looks_.pressedScale == 1) return;
    // A quick press and release would otherwise leave two scalings working against each other.
    // This also ends other actions run on the face itself.
    face_->stopAllActions();
    face_->runAction(act::scaleTo(0.1f, state == State::down ? looks_.pressedScale : 1));
}

// --- Touches

bool StageButton::isUnder(const Touch* touch) const
{
    return Rect({}, getContentSize()).contains(convertToNodeSpace(touch->getLocation()));
}

bool StageButton::press(Touch* touch)
{
    // A new touch with the id of the holding finger is accepted, so a hold whose end never arrived
    // doesn't block the button.
    bool isFree = state_ == State::normal || (state_ != State::disabled && touch->getId() == finger_);
    if (!isFree || VeskUtil::isInvisibleAll(this) || !isUnder(touch)) return false;
    finger_ = touch->getId();
    show(State::down);
    tell(onDown);
    return true;
}

void StageButton::slide(Touch* touch)
{
    State now = isUnder(touch) || isWithinTap(touch) ? State::down : State::outside;
    // States before `down` have no finger, so the order of the enum matters here and in lift().
    if (state_ < State::down || touch->getId() != finger_ || now == state_) return;
    show(now);
    tell(now == State::down ? onDown : onUp);
}

void StageButton::lift(Touch* touch, bool clicks)
{
    if (state_ < State::down || touch->getId() != finger_) return;
    // A listener may take the button out of its parent, and the lines after it still use the
    // button.
    Ref<Node> keep(this);
    bool wasDown = state_ == State::down;
    // Set before the listeners run, so that an onClick which disables the button has the last
    // word.
    show(State::normal);
    // A finger that slid off has had its onUp already.
    if (wasDown) tell(onUp);
    if (wasDown && clicks) tell(onClick);
}

} // namespace HalvoGameCommon::StageKit
