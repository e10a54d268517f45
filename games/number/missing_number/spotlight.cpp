#include "games/number/missing_number/spotlight.h"

#include "engine/animation/skeleton.h"
#include "foundation/spine_util.h"
#include "games/number/missing_number/resources.h"
#include "ui/place.h"

namespace MissingNumber
{

bool Spotlight::init(Size room, float floor)
{
    constexpr Color kShade{0, 0, 0, 64};
    constexpr float kPoolDepth = 100; // of the light on the floor
    mask_ = Sprite::create(kImages + "shadow_mask.png");
    mask_->setAnchorPoint(anchor::bottom);
    mask_->setPositionY(floor - kPoolDepth);
    auto* shade = ClippingNode::create(mask_);
    shade->setInverted(true);
    shade->setAlphaThreshold(0.05f);
    shade->addChild(ColorLayer::create(kShade, room));
    addChild(shade_ = shade);

    beam_ = place(this, Node::create(), {0, floor - kPoolDepth});
    beam_->setCascadeOpacity(true);
    Sprite* light = place(beam_, Sprite::create(kImages + "light.png"), {}, anchor::bottom);
    std::string motes = kImages + "missingnumber_light_effect";
    place(beam_, SpineUtil::createSkeletonAnimation(motes + ".json", motes + ".atlas"), {0, getMiddle(light).y})
        ->setAnimation(0, "seq", true);
    setVisible(false);
    return true;
}

void Spotlight::shineAt(float x)
{
    setVisible(true);
    shade_->setVisible(true);
    mask_->setPositionX(x);
    beam_->stopAllActions();
    beam_->setOpacity(255);
    beam_->setPositionX(x);
}

void Spotlight::fadeAway()
{
    shade_->setVisible(false);
    beam_->runAction(act::fadeOut(0.3f));
}

} // namespace MissingNumber
