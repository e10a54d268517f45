/*
 * Plays the appear animation in the middle of the node, with a sound half a second in, then
 * removes the node and calls back.
 */
#include "gamekit/earlier/voice_record_splash.h"

#include "audio/halvo_game_sound_manager.h"
#include "gamekit/spine_util.h"
#include "ui/run_after.h"

namespace HalvoGameCommon
{

std::string VoiceRecordSplash::_skeletonJsonFile, VoiceRecordSplash::_atlasFile, VoiceRecordSplash::_effectSound;

void VoiceRecordSplash::showVoiceRecordSplash(std::function<void()> done)
{
    auto* skeleton = SpineUtil::createSkeletonAnimation(_skeletonJsonFile, _atlasFile);
    skeleton->setPosition(Vec2(getContentSize()) / 2);
    addChild(skeleton);
    skeleton->setAnimation(0, "appear", false)->onComplete = [this, done = std::move(done)](Skeleton::Entry*) {
        runAction(act::removeSelf());
        if (auto next = done) next();
    };
    // A path set on this splash wins over the shared one; the choice is made now, not when the
    // sound plays.
    auto playSound = [sound = sound_.empty() ? _effectSound : sound_] {
        HalvoGameSoundManager::getInstance()->playEffectSound(sound);
    };
    runAfter(this, 0.5f, playSound);
}

} // namespace HalvoGameCommon
