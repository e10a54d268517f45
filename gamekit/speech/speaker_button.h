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

    void setNormalImage(const std::string& name) { setImage(Look::normal, name); }
    void setSelectedImage(const std::string& name) { setImage(Look::pressed, name); }
    void setDisabledImage(const std::string& name) { setImage(Look::disabled, name); }

protected:
    void show(Look look) override;

private:
    void setImage(Look look, const std::string& name);

    engine::Sprite* picture_ = nullptr;
    std::map<Look, std::string> images_;
};

} // namespace HalvoGameCommon
