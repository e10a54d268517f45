#include "ui/buttons/picture_button.h"

VeskPushButton* createPictureButton(const std::string& normal, const std::string& pressed, std::function<void()> tapped)
{
    VeskPushButton::Property look;
    look.normalImage = normal;
    look.activeImage = pressed;
    auto* button = VeskPushButton::create();
    button->drawWithProperty("", look, [tapped = std::move(tapped)](auto) { tapped(); });
    return button;
}

VeskPushButton* createTouchArea(Size size, std::function<void()> tapped)
{
    auto* area = VeskPushButton::create();
    area->drawWithBlank(size, [tapped = std::move(tapped)](auto) {
        if (tapped) tapped();
    });
    return area;
}
