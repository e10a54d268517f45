#include "menus/titlebar.h"

#include "app/app_controller.h"
#include "engine/widgets/button.h"
#include "foundation/vesk_font_manager.h"
#include "menus/progress_indicator_cc.h"
#include "ui/vesk_label.h"

bool Titlebar::init()
{
    constexpr float kBackX = 10, kProgressX = 1100;
    if (!Node::init()) return false;
    float height = AppController::getInstance()->titleBarHeight;
    setContentSize({Director::getInstance()->getWinSize().width, height});
    addChild(ColorLayer::create({74, 69, 58}, getContentSize()));

    auto* back = Button::create("menu_ui/common_topbar_button_back_ingame_normal.png",
                                "menu_ui/common_topbar_button_back_ingame_touch.png");
    back->setName("back");
    back->setAnchorPoint({0, 0.5f});
    back->setPosition(kBackX, height / 2);
    back->setScale(height / back->getContentSize().height);
    back->setClickListener([](Widget*) { AppController::getInstance()->handleGameQuit(); });
    addChild(back);

    progressIndicator = make<ProgressIndicatorCC>();
    progressIndicator->setPosition(kProgressX, height / 2);
    addChild(progressIndicator);
    listenForBackKey();
    return true;
}

void Titlebar::listenForBackKey()
{
    auto* keys = KeyListener::create();
    keys->onKeyReleased = [](Key key) {
        auto* app = AppController::getInstance();
        if (key == Key::back && app->getIsInGame() && app->getBackKeyEnabled()) app->handleGameQuit();
    };
    Director::getInstance()->getEventDispatcher()->addListener(keys, this);
}

void Titlebar::setGameName(const std::string& title, int, bool)
{
    constexpr float kSize = 40, kX = 200;
    auto* name =
        VeskLabel::createLabel(title, kSize, {}, VeskFontManager::getInstance()->getVeskFontName(), {201, 188, 162});
    name->setAnchorPoint({0, 0.5f});
    name->setPosition(kX, getContentSize().height / 2);
    addChild(name);
}

void Titlebar::setGameState(VeskGameStateCC* state)
{
    progressIndicator->setGameState(state);
}
