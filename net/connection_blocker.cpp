#include "net/connection_blocker.h"

#include "engine/engine.h"
#include "foundation/localization_manager.h"
#include "foundation/vesk_font_manager.h"
#include "ui/buttons/vesk_shift_button_cc.h"
#include "ui/cover.h"
#include "ui/palette.h"
#include "ui/rounded_rect.h"
#include "ui/text/vesk_label.h"

static constexpr float kFontSize = 112, kPanelRadius = 120, kBorder = 20, kDepth = 12;
static constexpr Size kButton{504, 248};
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
    Size window = Director::getInstance()->getWinSize();
    setContentSize(window);
    setCascadeOpacity(true);
    setName(kCoverName);
    cancelled_ = std::move(cancelled);
    addPanel(window);

    auto* button = VeskShiftButtonCC::create(kButton, kBorder, kDepth, palette::yellow, palette::darkInk, palette::ink);
    button->setTitle(LocalizationManager::getInstance()->getStringForKey("[button]CANCEL"),
                     VeskFontManager::getInstance()->getVeskFontName(), kFontSize, palette::ink);
    button->setPosition({window.width / 2, window.height * 0.4f});
    button->setCascadeOpacity(true);
    button->setName("cancel");
    button->addPressedCallback([this] { backKeyPressed(); });
    addChild(button);

    auto* listener = TouchListener::create();
    listener->setSwallowTouches(true);
    listener->onTouchBegan = [](Touch*) { return true; };
    Director::getInstance()->getEventDispatcher()->addListener(listener, this);
    return true;
}

void ConnectionBlocker::addPanel(Size window)
{
    addChild(ColorLayer::create({0, 0, 0, 128}));
    auto* panel = RoundedRect::create(window * 0.7f, kPanelRadius, palette::sky);
    panel->setAnchorPoint({0.5f, 0.5f});
    panel->setPosition(Vec2(window) / 2);
    panel->setCascadeOpacity(true);
    addChild(panel);
    auto* text = VeskLabel::createLabelToFitWidth(LocalizationManager::getInstance()->getStringForKey("Connecting..."),
                                                  kFontSize, {window.width / 2, 100},
                                                  VeskFontManager::getInstance()->getVeskFontName(), palette::ink);
    text->setPosition({window.width / 2, window.height * 0.6f});
    addChild(text);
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
