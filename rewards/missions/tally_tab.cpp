/*
 * Moves a tab with the finger between two heights and lets it spring back on release. Its resting
 * place and the lower limit both come from pulledOut_, which init sets.
 */
#include "rewards/missions/tally_tab.h"

#include <algorithm>

#include "ui/place.h"

// Added to the pulled-out position, so at rest the tab is 150 higher.
static constexpr Vec2 kTuckedIn{0, 150};

bool TallyTab::init(Vec2 top, std::function<void()> released)
{
    auto createPart = [](const std::string& name) {
        return Sprite::create("missions/mission_button_listTab_" + name + ".png");
    };
    pulledOut_ = top;
    setName("tab");
    // Only the body counts for the size, and so for where a touch is caught.
    setContentSize(place(this, createPart("body"), {}, anchor::bottomLeft)->getContentSize());
    setAnchorPoint(anchor::top);
    setPosition(top + kTuckedIn);
    Vec2 edge(getMiddle(this).x, getContentSize().height);
    place(this, createPart("body-shadow"), edge, anchor::top);
    Sprite* cameo = createPart("cameoT");
    place(this, cameo, edge + Vec2(0, cameo->getContentSize().height * 0.3f), anchor::top);

    auto* finger = TouchListener::create();
    finger->setSwallowTouches(true);
    finger->onTouchBegan = [this](Touch* touch) {
        // The bounding box is in the parent's coordinates, so the touch has to be as well.
        return getBoundingBox().contains(getParent()->convertToNodeSpace(touch->getLocation()));
    };
    finger->onTouchMoved = [this](Touch* touch) {
        setPositionY(std::clamp(getPositionY() + touch->getDelta().y, pulledOut_.y, pulledOut_.y + kTuckedIn.y));
    };
    finger->onTouchEnded = [this, released](Touch*) {
        springBack();
        released();
    };
    // A cancelled touch doesn't call `released`.
    finger->onTouchCancelled = [this](Touch*) { springBack(); };
    Director::getInstance()->getEventDispatcher()->addListener(finger, this);
    return true;
}

void TallyTab::springBack()
{
    runAction(ease::exponentialOut(act::moveTo(0.1f, pulledOut_ + kTuckedIn)));
}
