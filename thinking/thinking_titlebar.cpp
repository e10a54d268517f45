#include "thinking/thinking_titlebar.h"

#include "thinking/thinking_art.h"
#include "ui/place.h"
#include "ui/text/line_label.h"

bool ThinkingTitlebar::init(int level)
{
    constexpr float kHeight = 136, kMargin = 32;
    float width = Director::getInstance()->getWinSize().width;
    setContentSize({width, kHeight});

    auto* back = createBackButton("Menu/thinking/think_btn_back.png", "Menu/thinking/think_btn_back_pressed.png");
    float y = getMiddle(back).y;
    place(this, back, {kMargin, y}, anchor::left);

    Node* badge = place(this, Thinking::createPicture("think_level_bg"), {width - kMargin, y}, anchor::right);
    badge->setName("level");
    place(badge, createLineLabel("Lv. " + std::to_string(level), 48, {34, 34, 34}), getMiddle(badge));
    return true;
}

void ThinkingTitlebar::onLogoTouchEnd(Widget* sender, TouchEvent event)
{
    if (event == TouchEvent::ended && std::exchange(backEnabled_, false)) Titlebar::onLogoTouchEnd(sender, event);
}
