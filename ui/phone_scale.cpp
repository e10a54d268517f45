#include "ui/phone_scale.h"

#include <algorithm>
#include <cmath>

#include "engine/engine.h"
#include "engine/widgets/finger_size.h"

Size getScreenInches()
{
    const View* view = Director::getInstance()->getView();
    return view ? view->getFrameSize() / float(view->getDpi()) : Size();
}

bool isPhone()
{
    constexpr float kWide = 1.9f, kSmallInches = 6.5f;
    Size window = Director::getInstance()->getWinSize();
    if (window.width / window.height > kWide) return true;
    auto [width, height] = getScreenInches();
    return width > 0 && std::hypot(width, height) <= kSmallInches;
}

float getPhoneScale(Size panel)
{
    constexpr float kMost = 1.44f, kPartOfWindow = 0.95f;
    if (!isPhone()) return 1;
    Size window = Director::getInstance()->getWinSize();
    float room = std::min(window.width / panel.width, window.height / panel.height);
    return std::clamp(kPartOfWindow * room, 1.f, kMost);
}

Size getLeastTouchSize()
{
    const float fingertip = isPhone() ? getFingerPoints(77) : 0;
    return {fingertip, fingertip};
}

bool isNarrowScreen()
{
    Size window = Director::getInstance()->getWinSize();
    return window.width / window.height < 1.4f;
}
