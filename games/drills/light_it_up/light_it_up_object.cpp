#include "games/drills/light_it_up/light_it_up_object.h"

#include "gamekit/stagecraft.h"

namespace HalvoGameCommon::LightItUp
{

bool LightItUpObject::init(int num, int color)
{
    num_ = num;
    color_ = color;
    setContentSize({kUnit.width + kStep * float(num - 1), kUnit.height});
    setAnchorPoint({kUnit.width / 2 / getContentSize().width, 0.5f});
    for (int unit = 0; unit < num; ++unit)
        units_.push_back(
            Stagecraft::addSprite(this, getUnitImage(unit, false), {kStep * float(unit), 0}, anchor::bottomLeft));
    return true;
}

// Those after the first five are darker, so that a long bar can be told at a glance.
std::string LightItUpObject::getUnitImage(int unit, bool lit) const
{
    constexpr const char* kNames[kColors] = {"blue", "green", "lightblue", "pink", "teal"};
    return std::string(lit ? "block_lighton_" : "block_lightoff_") + kNames[color_] +
           (unit < 5 ? "_light.png" : "_dark.png");
}

void LightItUpObject::setBlockLightOnAnimation(float delay, float interval)
{
    for (int unit = 0; unit < num_; ++unit)
        runAfter(units_[unit], delay + interval * float(unit),
                 [this, unit] { units_[unit]->setTexture(getImagePath(getUnitImage(unit, true))); });
}

} // namespace HalvoGameCommon::LightItUp
