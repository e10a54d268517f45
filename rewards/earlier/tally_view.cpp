/*
 * Lays a costume picture over an optional vehicle picture inside a holder node. Swaying moves only
 * the holder, so the view's own position stays free for whoever places it. Showing a vehicle alone
 * goes through the common setter first and then centres the vehicle and hides the costume.
 */
#include "rewards/earlier/tally_view.h"

#include "foundation/format_text.h"
#include "ui/place.h"

// A missing file falls back to number 0 of the same kind. Number 0 is returned without a look at
// the disk, which ends the recursion after one step.
static std::string findPicture(const char* kind, int number)
{
    std::string file = formatText("costume/costume_image_%s_%02d.png", kind, number);
    return number == 0 || Files::getInstance()->exists(file) ? file : findPicture(kind, 0);
}

bool TallyView::init()
{
    holder_ = place(this, Node::create(), {}, anchor::bottomLeft);
    // Added before the costume, so that it lies behind it.
    vehicleSprite_ = place(holder_, Sprite::create(), {}, anchor::bottomLeft);
    vehicleSprite_->setName("vehicle");
    vehicleSprite_->setVisible(false);
    costumeSprite_ = place(holder_, Sprite::create(findPicture("tallies", 0)), {}, anchor::bottomLeft);
    costumeSprite_->setName("costume");
    // Both nodes pass their opacity on, so that fading the view reaches the sprites through the
    // holder.
    for (Node* node : {holder_, static_cast<Node*>(this)}) {
        node->setCascadeOpacity(true);
        node->setContentSize(costumeSprite_->getContentSize());
    }
    setAnchorPoint(anchor::middle);
    return true;
}

void TallyView::setCostumeAndVehicle(int costume, int vehicle)
{
    costumeNumber = costume;
    costumeSprite_->setTexture(findPicture("tallies", costume));
    vehicleSprite_->setVisible(vehicle >= 1);
    if (vehicle < 1) return;
    vehicleNumber = vehicle;
    vehicleSprite_->setTexture(findPicture("vehicle", vehicle));
}

void TallyView::setVehicleOnly(int vehicle)
{
    setCostumeAndVehicle(0, vehicle);
    vehicleSprite_->setAnchorPoint(anchor::middle);
    vehicleSprite_->setPosition(getMiddle(holder_));
    costumeSprite_->setVisible(false);
}

void TallyView::startAnimate()
{
    constexpr float kSeconds = 0.9f, kRate = 2;
    constexpr Vec2 kSway{12, 0};
    holder_->stopAllActions();
    // The sway moves by offsets, so a restart in mid-swing would shift the picture for good
    // without this return to the origin.
    holder_->setPosition(0, 0);
    holder_->runAction(act::repeatForever(act::sequence(
        {ease::inOut(act::moveBy(kSeconds, kSway), kRate), ease::inOut(act::moveBy(kSeconds, -kSway), kRate)})));
}
