#include "menus/hint_button.h"

#include "app/app_controller.h"
#include "engine/engine.h"
#include "ui/phone_scale.h"

bool HintButton::init()
{
    if (!Button::init()) return false;
    loadTextureNormal("menu_ui/ingame_button_topbar_help_normal.png");
    setName("hint");
    setLeastTouchSize(getLeastTouchSize());
    setTouchEventListener([this](Widget*, TouchEvent event) {
        if (event == TouchEvent::began && !isHeld_) ask();
        if (event == TouchEvent::ended || event == TouchEvent::cancelled) isHeld_ = false;
    });

    auto* elsewhere = TouchListener::create();
    elsewhere->onTouchBegan = [this](Touch*) {
        if (!isHeld_) end(); // before the game hears of it, which knows hints only while they are held
        return false;
    };
    Director::getInstance()->getEventDispatcher()->addListener(elsewhere, this);
    return true;
}

void HintButton::setOffered(bool offered)
{
    constexpr int kFaint = 85;
    if (!offered) end();
    setTouchEnabled(offered);
    setOpacity(offered ? 255 : kFaint);
}

void HintButton::ask()
{
    end();
    state_ = asked;
    isHeld_ = true;
    scheduleUpdate();
    update(0);
}

void HintButton::update(float seconds)
{
    constexpr float kReadable = 1.5f;
    if (state_ == shown)
        shownFor_ += seconds;
    else if (AppController::getInstance()->showHint())
        state_ = shown;
    if (!isHeld_ && shownFor_ >= kReadable) end();
}

void HintButton::end()
{
    if (state_ == idle) return;
    state_ = idle;
    isHeld_ = false;
    shownFor_ = 0;
    unscheduleUpdate();
    AppController::getInstance()->hideHint();
}
