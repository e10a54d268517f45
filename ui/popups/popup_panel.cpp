#include "ui/popups/popup_panel.h"

#include <utility>

#include "foundation/vesk_util.h"
#include "ui/double_tap.h"
#include "ui/run_after.h"

static constexpr Color kDim{0, 0, 0, 204};
static constexpr float kSlideSeconds = 0.2f, kSlideRate = 2;
enum ActionTag { slidingIn = 9990, slidingOut, opening };

static Action* withTag(Action* action, int tag)
{
    action->setTag(tag);
    return action;
}

bool PopupPanel::init(Node* parent, Node* back, float backScale)
{
    parentNode = parent ? parent : Director::getInstance()->getRunningScene();
    if (!Node::init() || !parentNode) return false;
    Size room = parentNode->getContentSize();

    backView = back;
    back->setContentSize(room * backScale);
    back->setAnchorPoint({0.5f, 0.5f});
    back->setPosition(Vec2(room) / 2);
    back->setCascadeOpacity(true);
    dimLayer = ColorLayer::create(kDim, room * backScale);
    back->addChild(dimLayer);

    setContentSize(room * (2 / 3.f));
    setAnchorPoint({0.5f, 0.5f});
    setPosition(Vec2(room) / 2);
    return true;
}

// --- Coming

Vec2 PopupPanel::getWayOut() const
{
    float height = getParent()->getContentSize().height;
    return {0, slidesFromTop ? height : -height};
}

void PopupPanel::appear(bool animated, int z)
{
    if (getParent()) return;
    isShowing = true;
    parentNode->addChild(backView, z);
    parentNode->addChild(this, z);
    runAction(withTag(act::delay(kDoubleTapSeconds), opening));
    if (animated) slideIn();
}

bool PopupPanel::isOpening() const
{
    return getActionByTag(opening);
}

void PopupPanel::appearLater(bool animated, float delay)
{
    if (getParent()) return;
    appear(false, 0);
    dimLayer->setOpacity(0);
    setVisible(false);
    runAfter(this, delay, [this, animated] {
        if (!isShowing) return;
        dimLayer->setOpacity(kDim.a);
        setVisible(true);
        if (animated) slideIn();
    });
}

void PopupPanel::slideIn()
{
    place_ = getPosition();
    setPosition(place_ + getWayOut());
    backView->setOpacity(0);
    backView->runAction(ease::in(act::fadeIn(kSlideSeconds), kSlideRate));
    runAction(withTag(act::sequence({ease::in(act::moveTo(kSlideSeconds, place_), kSlideRate), act::call([this] {
                                         if (shownCallback) shownCallback();
                                     })}),
                      slidingIn));
}

// --- Going

void PopupPanel::dismiss(bool animated)
{
    isShowing = false;
    if (!animated) return leave();
    if (!getParent() || getActionByTag(slidingOut)) return;
    VeskUtil::setTouchEnabledAll(this, false); // a second tap does nothing more
    if (!getActionByTag(slidingIn)) place_ = getPosition();
    stopActionByTag(slidingIn);
    backView->stopAllActions();
    backView->runAction(ease::in(act::fadeOut(kSlideSeconds), kSlideRate));
    runAction(withTag(act::sequence({ease::in(act::moveBy(kSlideSeconds, getWayOut()), kSlideRate), act::call([this] {
                                         setPosition(place_);
                                         leave();
                                     })}),
                      slidingOut));
}

void PopupPanel::leave()
{
    Ref<PopupPanel> keep(this);
    if (auto callback = std::exchange(dismissCallback, nullptr)) callback();
    removeFromParent();
}

void PopupPanel::removeFromParent(bool cleanup)
{
    if (backView) backView->removeFromParent(cleanup);
    Node::removeFromParent(cleanup);
}

// --- Touches outside

void PopupPanel::setAllowDismissByTouchingOutside(bool allow)
{
    allowDismissByTouchingOutside = allow;
    if (!allow) return stopClosingByTouch();
    closeByTouch([this](Vec2 point) { return !getBoundingBox().contains(getParent()->convertToNodeSpace(point)); });
}

void PopupPanel::closeByTap()
{
    if (!getParent() || isOpening()) return; // it may be the second tap on what opened it
    // The second one on what closes it isn't for what lies below.
    auto* cover = Node::create();
    auto* listener = TouchListener::create();
    listener->setSwallowTouches(true);
    listener->onTouchBegan = [](Touch*) { return true; };
    Director::getInstance()->getEventDispatcher()->addListener(listener, cover);
    cover->runAction(act::sequence({act::delay(kDoubleTapSeconds), act::removeSelf()}));
    getParent()->addChild(cover, getLocalZOrder());
    dismiss(true);
}

void PopupPanel::closeByTouch(std::function<bool(Vec2)> isOutside)
{
    stopClosingByTouch();
    auto* listener = TouchListener::create();
    listener->setSwallowTouches(true);
    listener->onTouchBegan = [isOutside](Touch* touch) { return isOutside(touch->getLocation()); };
    listener->onTouchEnded = [this, isOutside](Touch* touch) {
        if (getParent() && isOutside(touch->getLocation())) closeByTap();
    };
    Director::getInstance()->getEventDispatcher()->addListener(listener, this);
    outsideTouchListener_ = listener;
}

void PopupPanel::stopClosingByTouch()
{
    if (outsideTouchListener_) Director::getInstance()->getEventDispatcher()->removeListener(outsideTouchListener_);
    outsideTouchListener_ = nullptr;
}
