#pragma once

#include "gamekit/speech/speaker_button_base.h"

namespace engine
{
class Skeleton;
}

namespace HalvoGameCommon
{

// Drawn by a skeleton with an animation a state; a state without one lets it go on.
class AnimationSpeakerButton : public SpeakerButtonBase
{
public:
    static AnimationSpeakerButton* create(const std::string& skeletonFile, const std::string& atlasFile,
                                          const std::string& normalAnimation, const std::string& selectedAnimation,
                                          const std::string& disabledAnimation = "");
    using SpeakerButtonBase::init;
    bool init(const std::string& skeletonFile, const std::string& atlasFile);

    // Each shows when the button next comes into that state.
    void setNormalAnimation(int track, const std::string& name, bool loop);
    void setSelectedAnimation(int track, const std::string& name, bool loop);
    void setDisabledAnimation(int track, const std::string& name, bool loop);

protected:
    void show(Look look) override;

private:
    struct Animation {
        int track = 0;
        std::string name;
        bool loop = true;
    };

    engine::Skeleton* skeleton_ = nullptr;
    std::map<Look, Animation> animations_;
};

} // namespace HalvoGameCommon
