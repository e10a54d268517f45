#include "daily/tally.h"

#include "daily/daily_v2_manager.h"
#include "foundation/format_text.h"
#include "ui/place.h"
#include "users/user_info_cc.h"
#include "users/user_manager_cc.h"

namespace Daily
{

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
    costumeSprite = Sprite::create(formatText("costume/costume_image_tallies_%02d.png", costume));
    addChild(costumeSprite, 2);
    shadowSprite = place(this, Sprite::create("Menu/daily/image-full-pop-up-tally-shadow.png"), {0, -160});
    vehicleSprite = nullptr;
    if (vehicle <= 0) return;
    vehicleSprite = Sprite::create(formatText("costume/costume_image_vehicle_%02d.png", vehicle));
    place(this, vehicleSprite, {0, -100}, anchor::middle, 1);
    shadowSprite->setPositionY(-240);
    shadowSprite->setScaleX(1.5f);
}

void Tally::viewCostumeOnly()
{
    if (vehicleSprite) vehicleSprite->setVisible(false);
    setShadowVisible(false);
}

void Tally::viewVehicleOnly()
{
    costumeSprite->setVisible(false);
    if (vehicleSprite) vehicleSprite->setPosition(costumeSprite->getPosition());
    setShadowVisible(false);
}

void Tally::setIdle()
{
    for (Sprite* sprite : {costumeSprite, vehicleSprite})
        if (sprite)
            sprite->runAction(act::repeatForever(
                act::sequence({act::moveBy(1.5f, {0, 10}), act::moveBy(3, {0, -20}), act::moveBy(1.5f, {0, 10})})));
}

} // namespace Daily
