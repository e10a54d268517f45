#pragma once

#include "gamekit/speech/speaker_button_base.h"

namespace engine
{
class Sprite;
}

namespace HalvoGameCommon
{

// Drawn with a picture a state.
class SpeakerButton : public SpeakerButtonBase
{
public:
    static SpeakerButton* create(const std::string& normalImage, const std::string& selectedImage,
                                 const std::string& disabledImage = "");
    using SpeakerButtonBase::init;
    bool init(const std::string& normalImage, const std::string& selectedImage, const std::string& disabledImage);

protected:
    void show(Look look) override;

private:
    engine::Sprite* picture_ = nullptr;
    std::map<Look, std::string> images_;
};

} // namespace HalvoGameCommon
