#include "engine/widgets/tap_slip.h"

#include <algorithm>

#include "engine/scene/view.h"

namespace engine
{

float getTapSlip()
{
    constexpr float kInches = 4 / 25.4f, kLeast = 40, kMost = 100;
    const View* view = View::getCurrent();
    return view ? std::clamp(kInches * float(view->getDpi()) / view->getPixelsPerPoint(), kLeast, kMost) : kLeast;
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
