#include "ui/phone_scale.h"

#include <algorithm>

#include "app/app_controller.h"
#include "engine/scene/director.h"

float getPhoneScale(Size panel)
{
    constexpr float kMost = 1.44f, kPartOfWindow = 0.95f;
    if (!AppController::getInstance()->isThisPhone()) return 1;
    Size window = Director::getInstance()->getWinSize();
    float room = std::min(window.width / panel.width, window.height / panel.height);
    return std::clamp(kPartOfWindow * room, 1.f, kMost);
}

bool isNarrowScreen()
{
    Size window = Director::getInstance()->getWinSize();
    return window.width / window.height < 1.4f;
}
