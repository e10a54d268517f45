/*
 * Shows an onlooker's skeleton and switches its animation on a single track. Watching is the
 * resting state: create() begins with it, and cheer() and wonder() lead back to it, even from
 * sleep.
 */
#include "gamekit/figures/onlooker.h"

#include "foundation/spine_util.h"
#include "ui/skeleton_steps.h"

namespace HalvoGameCommon
{

Onlooker* Onlooker::create(int who)
{
    const std::string folder = "Common/onlookers/";
    auto* onlooker = make<Onlooker>();
    // Numbers wrap at kCount, so 8 takes onlooker_2.
    onlooker->skeleton_ = SpineUtil::createSkeletonAnimation(
        folder + "onlooker_" + std::to_string(who % kCount) + ".json", folder + "onlookers.atlas");
    onlooker->addChild(onlooker->skeleton_);
    onlooker->watch();
    return onlooker;
}

void Onlooker::sleep()
{
    skeleton_->setAnimation(0, "sleep", true);
}

void Onlooker::watch()
{
    skeleton_->setAnimation(0, "idle", true);
}

void Onlooker::cheer()
{
    playOnce("cheer");
}

void Onlooker::wonder()
{
    playOnce("wonder");
}

void Onlooker::playOnce(const std::string& animation)
{
    playThenLoop(skeleton_, 0, animation, "idle");
}

} // namespace HalvoGameCommon
