#include "gamekit/input/picture_key.h"

#include "ui/buttons/rounded_button.h"

namespace HalvoGameCommon
{

RoundedButton* createPictureKey(Size size, const std::string& normal, const std::string& pressed)
{
    auto* button = RoundedButton::create(size, 36, Color::transparent, false, false);
    button->setBackgroundImage(normal);
    auto show = [button](const std::string& picture) {
        return [button, picture](Control*, unsigned) {
            button->removeBackgroundImage();
            button->setBackgroundImage(picture);
        };
    };
    button->addHandler(show(pressed), ControlEvent::touchDown);
    button->addHandler(show(normal),
                       ControlEvent::touchUpInside | ControlEvent::touchUpOutside | ControlEvent::touchCancel);
    return button;
}

} // namespace HalvoGameCommon
