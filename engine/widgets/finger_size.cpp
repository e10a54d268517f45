#include "engine/widgets/finger_size.h"

#include <algorithm>

#include "engine/scene/view.h"

namespace engine
{

float getFingerPoints(float onTablets, float atMost)
{
    constexpr float kPerInchOnTablets = 264;
    const View* view = View::getCurrent();
    float perInch = view ? float(view->getDpi()) / view->getPixelsPerPoint() : kPerInchOnTablets;
    return std::min(onTablets * std::max(1.f, perInch / kPerInchOnTablets), atMost);
}

float getTapSlip()
{
    return getFingerPoints(42); // 4 mm
}

float getTapSlipInList()
{
    return getTapSlip() / 2;
}

bool isWithinTap(const Touch* touch)
{
    return touch->getLocation().distance(touch->getStartLocation()) <= getTapSlip();
}

} // namespace engine
