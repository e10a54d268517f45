#include "games/grocery/common/goods.h"

#include "games/grocery/common/resources.h"
#include "ui/place.h"

namespace Grocery
{

Goods* Goods::create(const std::string& picture, const std::string& shadow)
{
    return make<Goods>(picture, shadow);
}

bool Goods::init(const std::string& picture, const std::string& shadow)
{
    Sprite* goods = createPicture(picture);
    setContentSize(goods->getContentSize());
    setAnchorPoint(anchor::middle);
    setCascadeOpacity(true);
    setLocalZOrder(kGoodsZ);
    shadow_ = place(this, createPicture(shadow), getMiddle(this));
    place(this, goods, getMiddle(this));
    return Draggable::init();
}

void Goods::standOn(Vec2 spot, float slide)
{
    setPosition(spot + Vec2(0, getBoundingBox().size.height / 2));
    home_ = getPosition() - Vec2(slide, 0);
    scaleOnShelf_ = getScale();
}

void Goods::lift()
{
    stopAllActions();
    playSound(kPickUpSound);
    shadow_->setVisible(false);
    setLocalZOrder(kHeldZ);
}

void Goods::goHome(float seconds, std::function<void()> done)
{
    auto arrive = [this, done = std::move(done)] {
        isInCart = false;
        range.reset();
        shadow_->setVisible(true);
        setLocalZOrder(kGoodsZ);
        if (done) done();
    };
    runAction(act::scaleTo(seconds, scaleOnShelf_));
    runAction(act::sequence({act::moveTo(seconds, home_), act::call(arrive)}));
}

} // namespace Grocery
