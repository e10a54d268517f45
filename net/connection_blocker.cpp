#include "net/connection_blocker.h"

#include "engine/engine.h"
#include "foundation/localization_manager.h"
#include "ui/buttons/vesk_shift_button_cc.h"
#include "ui/cover.h"
#include "ui/place.h"
#include "ui/popups/answer_button.h"
#include "ui/popups/message_panel.h"

static constexpr Size kPanel{1000, 860};
static constexpr float kMiddle = kPanel.width / 2, kSleeperY = 600, kTextY = 340, kButtonY = 160;
static constexpr float kPatience = 2.5f, kFadeSeconds = 0.2f;
static constexpr int kShown = 200; // less opaque, it can't be cancelled
static constexpr int kOverPopups = 10000;

ConnectionBlocker* ConnectionBlocker::create(std::function<void()> cancelled)
{
    return make<ConnectionBlocker>(std::move(cancelled));
}

bool ConnectionBlocker::init(std::function<void()> cancelled)
{
    if (!Node::init()) return false;
    setContentSize(Director::getInstance()->getWinSize());
    setCascadeOpacity(true);
    setName(kCoverName);
    cancelled_ = std::move(cancelled);
    addChild(ColorLayer::create({0, 0, 0, 128}));
    addPanel();

    auto* listener = TouchListener::create();
    listener->setSwallowTouches(true);
    listener->onTouchBegan = [](Touch*) { return true; };
    Director::getInstance()->getEventDispatcher()->addListener(listener, this);
    return true;
}

void ConnectionBlocker::addPanel()
{
    auto* panel = MessagePanel::create(kPanel);
    addChild(panel);
    auto* sleeper = place(panel, Sprite::create("miscellaneous/image-sleeping-octopus.png"), {kMiddle, kSleeperY});
    sleeper->runAction(act::repeatForever(act::sequence({act::moveBy(0.6f, {0, 20}), act::moveBy(0.6f, {0, -20})})));
    panel->addText(getAppText("Connecting..."), MessagePanel::getTitleStyle(70), {kMiddle, kTextY});

    auto* button = createAnswerButton(getAppText("[button]CANCEL"), false, [this] { backKeyPressed(); });
    button->setCascadeOpacity(true);
    place(panel, button, {kMiddle, kButtonY})->setName("cancel");
}

void ConnectionBlocker::backKeyPressed()
{
    auto cancelled = cancelled_; // it may end this node
    if (getOpacity() > kShown) cancelled();
}

void ConnectionBlocker::show()
{
    Scene* scene = Director::getInstance()->getRunningScene();
    if (!scene || getParent() == scene) return;
    removeFromParent();
    setOpacity(0);
    runAction(act::sequence({act::delay(kPatience), act::fadeIn(kFadeSeconds)}));
    scene->addChild(this, kOverPopups);
}
