/*
 * Draws the child's figure in layers: the shadow, the vehicle, the costume and a strip of the
 * vehicle again in front. drawWithInfo has to run before the other methods, as they use the
 * sprites it makes. It can be called again, which rebuilds the figure.
 */
#include "daily/tally.h"

#include "daily/daily_v2_manager.h"
#include "foundation/format_text.h"
#include "ui/place.h"
#include "users/user_info_cc.h"
#include "users/user_manager_cc.h"

namespace Daily
{

// An omitted value is taken from the plan. If that leaves costume 0 or a negative vehicle, the
// child's stored numbers are used. A vehicle of 0 passed in stays 0 and means none. Costume 7
// loads the picture ending in "_07.png".
void Tally::drawWithInfo(int costume, int vehicle)
{
    if (costume == kCurrent) costume = DailyV2Manager::getInstance()->getCurrentCostume();
    if (vehicle == kCurrent) vehicle = DailyV2Manager::getInstance()->getCurrentVehicle();
    if (const UserInfoCC* child = UserManagerCC::getInstance()->getCurrentUserInfo()) {
        // What it won in the first daily adventure
        if (costume == 0) costume = child->user.dailyInfo.costumeNo;
        if (vehicle < 0) vehicle = child->user.dailyInfo.vehicleNo;
    }

    removeAllChildren();
    setScale(0.5f);
    costumeSprite_ = Sprite::create(formatText("costume/costume_image_tallies_%02d.png", costume));
    addChild(costumeSprite_, 2);
    shadowSprite_ = place(this, Sprite::create("Menu/daily/image-full-pop-up-tally-shadow.png"), {0, -160});
    // The old sprites have just been removed, so without this the pointers would outlive them when
    // the new figure has no vehicle.
    vehicleSprite_ = vehicleSide_ = nullptr;
    if (vehicle > 0) drawVehicle(formatText("costume/costume_image_vehicle_%02d.png", vehicle));
}

// The lowest 130 of the picture is cut out and drawn again over the rider, who then seems to sit
// inside. Texture rows count from the top, so at a height of 300 the strip starts at 170.
void Tally::drawVehicle(const std::string& picture)
{
    constexpr float kGround = -240, kSide = 130, kSeat = 62, kRider = 0.72f;
    vehicleSprite_ = place(this, Sprite::create(picture), {0, kGround}, anchor::bottom, 1);
    Size size = vehicleSprite_->getContentSize();
    vehicleSide_ = place(this, Sprite::create(picture, {0, size.height - kSide, size.width, kSide}), {0, kGround},
                         anchor::bottom, 3);
    costumeSprite_->setScale(kRider);
    // The rider's lower edge comes to -240 + 62 = -178. A costume 400 high has its middle at 200,
    // which scaled by 0.72 is 144, so the sprite is placed at -34.
    costumeSprite_->setPositionY(kGround + kSeat + kRider * getMiddle(costumeSprite_).y);
    shadowSprite_->setPositionY(kGround);
    shadowSprite_->setScaleX(2);
}

// Undoes the seat on the vehicle: full size again, and back at the figure's origin.
void Tally::viewCostumeOnly()
{
    for (Sprite* part : {vehicleSprite_, vehicleSide_})
        if (part) part->setVisible(false);
    costumeSprite_->setScale(1);
    costumeSprite_->setPosition({});
    setShadowVisible(false);
}

void Tally::viewVehicleOnly()
{
    costumeSprite_->setVisible(false);
    if (vehicleSide_) vehicleSide_->setVisible(false);
    // The sprite hangs on its bottom edge, so moving it down by half its height centres it: a
    // vehicle 300 high goes to -150.
    if (vehicleSprite_) vehicleSprite_->setPosition(0, -getMiddle(vehicleSprite_).y);
    setShadowVisible(false);
}

// Each part goes up 10, down 20 and up 10, which ends where it began after 6 seconds. The parts
// run the same moves and so stay together, while the shadow rests.
void Tally::setIdle()
{
    for (Sprite* sprite : {costumeSprite_, vehicleSprite_, vehicleSide_})
        if (sprite)
            sprite->runAction(act::repeatForever(
                act::sequence({act::moveBy(1.5f, {0, 10}), act::moveBy(3, {0, -20}), act::moveBy(1.5f, {0, 10})})));
}

} // namespace Daily
