#include "games/memory/flowers/bed_object.h"

namespace HalvoGameCommon::Flowers
{

void BedObject::pulse()
{
    constexpr float kSeconds = 0.15f;
    runAction(act::sequence({act::scaleTo(kSeconds, kPressedScale), act::scaleTo(kSeconds, 1)}));
}

void BedObject::stopPulse()
{
    stopAllActions();
    setScale(1);
}

Action* BedObject::appear(Node* figure)
{
    figure->setOpacity(0);
    figure->setScale(0.85f);
    return act::spawn(
        {ease::sineOut(act::fadeTo(kAppearSeconds, kWaitingOpacity)), ease::sineOut(act::scaleTo(kAppearSeconds, 1))});
}

} // namespace HalvoGameCommon::Flowers
