#include "rewards/earlier/tally_view.h"

#include "foundation/format_text.h"
#include "ui/place.h"

static std::string findPicture(const char* kind, int number)
{
    std::string file = formatText("costume/costume_image_%s_%02d.png", kind, number);
    return number == 0 || Files::getInstance()->exists(file) ? file : findPicture(kind, 0);
}

bool TallyView::init()
{
    holder = place(this, Node::create(), {}, anchor::bottomLeft);
    vehicleSprite = place(holder, Sprite::create(), {}, anchor::bottomLeft);
    vehicleSprite->setName("vehicle");
    vehicleSprite->setVisible(false);
    costumeSprite = place(holder, Sprite::create(findPicture("tallies", 0)), {}, anchor::bottomLeft);
    costumeSprite->setName("costume");
    for (Node* node : {holder, static_cast<Node*>(this)}) {
        node->setCascadeOpacity(true);
        node->setContentSize(costumeSprite->getContentSize());
    }
    setAnchorPoint(anchor::middle);
    return true;
}

void TallyView::setCostumeAndVehicle(int costume, int vehicle)
{
    costumeNumber = costume;
    costumeSprite->setTexture(findPicture("tallies", costume));
    vehicleSprite->setVisible(vehicle >= 1);
    constexpr float kRider = 0.72f;
    constexpr Vec2 kSeat{(1 - kRider) * 210, 80};
    costumeSprite->setScale(vehicle >= 1 ? kRider : 1);
    costumeSprite->setPosition(vehicle >= 1 ? kSeat : Vec2());
    if (vehicle < 1) return;
    vehicleNumber = vehicle;
    vehicleSprite->setTexture(findPicture("vehicle", vehicle));
    vehicleSprite->setAnchorPoint(anchor::bottom);
    vehicleSprite->setPosition(getMiddle(holder).x, 0);
}

void TallyView::setVehicleOnly(int vehicle)
{
    setCostumeAndVehicle(0, vehicle);
    vehicleSprite->setAnchorPoint(anchor::middle);
    vehicleSprite->setPosition(getMiddle(holder));
    costumeSprite->setVisible(false);
}

void TallyView::startAnimate()
{
    constexpr float kSeconds = 0.9f, kRate = 2;
    constexpr Vec2 kSway{12, 0};
    holder->stopAllActions();
    holder->setPosition(0, 0);
    holder->runAction(act::repeatForever(act::sequence(
        {ease::inOut(act::moveBy(kSeconds, kSway), kRate), ease::inOut(act::moveBy(kSeconds, -kSway), kRate)})));
}
