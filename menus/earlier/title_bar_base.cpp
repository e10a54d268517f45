#include "menus/earlier/title_bar_base.h"

#include "app/game_controller.h"
#include "app/vesk_game_scene.h"
#include "engine/widgets/button.h"

TitleBarBase* TitleBarBase::create()
{
    return make<TitleBarBase>();
}

bool TitleBarBase::init()
{
    if (!Node::init()) return false;
    const auto* game = GameController::getInstance();
    setContentSize({game->playAreaSize.width, game->titleBarHeight});
    setAnchorPoint({0, 1});
    setPosition(0, game->playAreaSize.height);
    addButton("Back", 0, [] { Director::getInstance()->popScene(); });
    addButton("Next", 150, [this] {
        if (gameScene) gameScene->onCorrect();
    });
    return true;
}

void TitleBarBase::addButton(const std::string& title, float x, std::function<void()> pressed)
{
    auto* button = Button::create();
    button->setTitleText(title);
    button->setTitleFontSize(50);
    button->setTitleColor(Color::white);
    button->setAnchorPoint({0, 0.5f});
    button->setPosition(Vec2(x, getContentSize().height / 2));
    button->setClickListener([pressed](Widget*) { pressed(); });
    addChild(button);
}
