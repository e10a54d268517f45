/*
 * Starts an animation that plays once on a track, with a loop queued behind it if wanted.
 */
#include "ui/skeleton_steps.h"

using engine::Skeleton;

void playOnce(Skeleton* skeleton, int track, const std::string& once, std::function<void()> done)
{
    Skeleton::Entry* entry = skeleton->setAnimation(track, once, false);
    // The callback belongs to this entry alone, so rounds of a following loop don't call it.
    if (done) entry->onComplete = [done](Skeleton::Entry*) { done(); };
}

void playThenLoop(Skeleton* skeleton, int track, const std::string& once, const std::string& loop,
                  std::function<void()> done)
{
    playOnce(skeleton, track, once, std::move(done));
    skeleton->addAnimation(track, loop, true);
}
