#include "games/arithmetic/rocket_launch/rocket_button.h"

#include "gamekit/halvo_game_scene.h"
#include "games/arithmetic/rocket_launch/fuel_orders.h"

namespace HalvoGameCommon::VavuveVavere
{

RocketButton* RocketButton::createForFuel(size_t place)
{
    auto* button = create("buttonenergy" + std::to_string(place) + ".csb", "imgView_Button",
                          "fuel" + std::to_string(kPlaceValues[place]));
    button->setClosed(true);
    return button;
}

RocketButton* RocketButton::createForFire()
{
    return create("btn_fire.csb", "btn_fire", "fire");
}

RocketButton* RocketButton::create(const std::string& file, const std::string& face, const std::string& name)
{
    auto* button = make<RocketButton>(getImagePath(file));
    button->setVisible(false);
    Node* picture = button->getPart(face);
    picture->setName(name);
    Rect area = picture->getBoundingBox();

    auto* listener = TouchListener::create();
    listener->setSwallowTouches(true);
    listener->onTouchBegan = [button, area](Touch* touch) {
        if (button->isClosed_ || !button->canBePressed() ||
            !area.contains(button->convertToNodeSpace(touch->getLocation())))
            return false;
        button->playFrames(0, 20);
        button->onPressed();
        return true;
    };
    Director::getInstance()->getEventDispatcher()->addListener(listener, button);
    return button;
}

void RocketButton::comeIn(Vec2 offset, float wait, float seconds)
{
    setVisible(true);
    runAction(act::sequence({act::delay(wait), ease::sineOut(act::moveTo(seconds, getPosition()))}));
    setPosition(getPosition() + offset);
}

void RocketButton::setClosed(bool closed)
{
    isClosed_ = closed;
    getPart("nodeDisableButton")->setVisible(closed);
}

} // namespace HalvoGameCommon::VavuveVavere
