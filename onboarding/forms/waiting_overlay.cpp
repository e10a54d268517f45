#include "onboarding/forms/waiting_overlay.h"

#include "ui/buttons/picture_button.h"

static constexpr Color kDim{0, 0, 0, 153};
static constexpr float kSecondsATurn = 2;

WaitingOverlay* WaitingOverlay::show()
{
    auto* overlay = make<WaitingOverlay>();
    Director::getInstance()->getRunningScene()->addChild(overlay, 0, "waiting");
    return overlay;
}

bool WaitingOverlay::init()
{
    if (!Node::init()) return false;
    Size window = Director::getInstance()->getWinSize();
    setContentSize(window);
    addChild(createTouchArea(window));
    addChild(ColorLayer::create(kDim, window));

    auto* wheel = Sprite::create("menu_ui/loading_img_white.png");
    wheel->setPosition(Vec2(window) / 2);
    wheel->runAction(act::repeatForever(act::rotateBy(kSecondsATurn, 360)));
    addChild(wheel);
    return true;
}
