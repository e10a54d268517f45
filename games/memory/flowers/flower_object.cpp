#include "games/memory/flowers/flower_object.h"

#include "foundation/spine_util.h"
#include "gamekit/stagecraft.h"

namespace HalvoGameCommon::Flowers
{

using namespace Stagecraft;

static Size getTouchSize(const ObjectInfo& info)
{
    if (info.type == ObjectType::bug) return {250, 250};
    return {info.type == ObjectType::jewel && info.kind >= 2 ? 210.f : 230.f, 230};
}

bool FlowerObject::init(const ObjectInfo& info)
{
    static const char* const names[] = {"flower_ani_flower", "flower_ani_jewel", "flower_ani_bug"};
    info_ = info;
    setContentSize(getTouchSize(info));
    std::string file = getImagePath(names[int(info.type)] + std::to_string(info.kind + 1));
    animation_ = place(this, SpineUtil::createSkeletonAnimation(file + ".json", file + ".atlas"), getMiddle(this));
    animation_->setSkin("skin_normal");
    animation_->setAnimation(0, "intro", false);
    animation_->runAction(appear(animation_));
    return true;
}

void FlowerObject::lightUp()
{
    press(0.4f, kWaitingOpacity);
}

void FlowerObject::onTouch()
{
    press(0, 255);
}

void FlowerObject::press(float hold, int opacityAfter)
{
    constexpr float kSeconds = 0.1f;
    touchEnabled_ = false;
    playEffect("snd_flower_touch.mp3");
    animation_->setSkin("skin_click");
    animation_->setOpacity(255);
    runSteps(animation_,
             {easeScale(kSeconds, kPressedScale), act::delay(hold), easeScale(kSeconds, 1), act::call([=, this] {
                  animation_->setSkin("skin_normal");
                  animation_->setOpacity(opacityAfter);
                  touchEnabled_ = true;
              })});
}

void FlowerObject::onStart()
{
    animation_->setAnimation(0, "idle", false);
    animation_->setOpacity(255);
    touchEnabled_ = true;
    if (info_.isMoving) shakeLater();
}

void FlowerObject::shakeLater()
{
    auto shake = [this](float) {
        const char* name = randomInt(0, 1) ? "shake2" : "shake1";
        animation_->setAnimation(0, name, false)->onComplete = [this](auto*) { shakeLater(); };
    };
    scheduleOnce(shake, float(randomInt(2, 5)), "shake");
}

void FlowerObject::onSuccess()
{
    unschedule("shake");
    animation_->setAnimation(0, info_.isInSequence ? "enable1" : "enable2", false);
}

} // namespace HalvoGameCommon::Flowers
