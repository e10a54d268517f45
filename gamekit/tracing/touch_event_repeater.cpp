/*
 * Splits one finger move into several calls: a count of 5 makes four calls with one reused Touch
 * before the real one.
 */
#include "gamekit/tracing/touch_event_repeater.h"

namespace HalvoGameCommon
{

void TouchEventRepeater::operator()(Touch* touch) const
{
    Touch* between = Touch::create(touch->getId(), touch->getPreviousLocation());
    for (int step = 1; step < count_; ++step) {
        between->moveTo(touch->getLocation().lerp(touch->getPreviousLocation(), float(step) / float(count_)));
        handler_(between);
    }
    handler_(touch);
}

} // namespace HalvoGameCommon
