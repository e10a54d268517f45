#include "gamekit/speech/animation_speaker_button.h"

#include "engine/animation/skeleton.h"

namespace HalvoGameCommon
{

AnimationSpeakerButton* AnimationSpeakerButton::create(const std::string& skeletonFile, const std::string& atlasFile,
                                                       const std::string& normalAnimation,
                                                       const std::string& selectedAnimation,
                                                       const std::string& disabledAnimation)
{
    auto* button = make<AnimationSpeakerButton>(skeletonFile, atlasFile);
    if (!button) return nullptr;
    button->setNormalAnimation(0, normalAnimation, true);
    button->setSelectedAnimation(0, selectedAnimation, true);
    button->setDisabledAnimation(0, disabledAnimation, true);
    button->show(Look::normal);
    return button;
}

bool AnimationSpeakerButton::init(const std::string& skeletonFile, const std::string& atlasFile)
{
    if (!init()) return false;
    skeleton_ = Skeleton::create(skeletonFile, atlasFile);
    Rect box = skeleton_->getPoseBoundingBox();
    skeleton_->setPosition(Vec2(box.size) / 2 - box.center());
    addInternalChild(skeleton_, kPictureZ);
    setContentSize(box.size);
    return true;
}

void AnimationSpeakerButton::setNormalAnimation(int track, const std::string& name, bool loop)
{
    animations_[Look::normal] = {track, name, loop};
}

void AnimationSpeakerButton::setSelectedAnimation(int track, const std::string& name, bool loop)
{
    animations_[Look::pressed] = {track, name, loop};
}

void AnimationSpeakerButton::setDisabledAnimation(int track, const std::string& name, bool loop)
{
    animations_[Look::disabled] = {track, name, loop};
}

void AnimationSpeakerButton::show(Look look)
{
    const Animation& animation = animations_[look];
    if (!animation.name.empty()) skeleton_->setAnimation(animation.track, animation.name, animation.loop);
}

} // namespace HalvoGameCommon
