#include "gamekit/speech/speaker_button.h"

#include "engine/drawing/sprite.h"

namespace HalvoGameCommon
{

SpeakerButton* SpeakerButton::create(const std::string& normalImage, const std::string& selectedImage,
                                     const std::string& disabledImage)
{
    return make<SpeakerButton>(normalImage, selectedImage, disabledImage);
}

bool SpeakerButton::init(const std::string& normalImage, const std::string& selectedImage,
                         const std::string& disabledImage)
{
    if (!init()) return false;
    images_ = {{Look::normal, normalImage}, {Look::pressed, selectedImage}, {Look::disabled, disabledImage}};
    picture_ = Sprite::create(normalImage);
    addInternalChild(picture_, kPictureZ);
    setContentSize(picture_->getContentSize());
    picture_->setPosition(Vec2(getContentSize()) / 2);
    return true;
}

void SpeakerButton::show(Look look)
{
    const std::string& image = images_[look].empty() ? images_[Look::normal] : images_[look];
    picture_->setTexture(image);
}

} // namespace HalvoGameCommon
