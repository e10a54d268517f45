#include "games/grocery/common/cart.h"

#include "foundation/language_manager.h"
#include "games/grocery/common/resources.h"
#include "ui/place.h"

namespace Grocery
{

static constexpr float kLeftOfBasket = 190, kRightOfBasket = 50, kBasketFloor = 20;

void Cart::addTo(Node* shop, float x)
{
    back_ = place(shop, createPicture("WG_shoppingcart_back_red.png"), {x, 0}, anchor::bottom, kCartBackZ);
    front_ = place(shop, createPicture("WG_shoppingcart_front_red.png"), {x, 0}, anchor::bottom, kCartFrontZ);
    front_->setName("cart");
}

bool Cart::isUnder(const Goods* goods) const
{
    Rect basket = front_->getBoundingBox(), box = goods->getBoundingBox();
    return std::abs(box.midX() - basket.midX()) <= basket.size.width / 2 &&
           box.minY() + box.size.height / 4 <= basket.maxY();
}

void Cart::take(Goods* goods, float seconds)
{
    load_.push_back(goods);
    goods->isInCart = true;
    goods->range = Rect();
    goods->setLocalZOrder(kInCartZ);

    Rect box = front_->getBoundingBox();
    auto [width, height] = goods->getBoundingBox().size;
    float left = box.minX() + kLeftOfBasket + width / 2, right = box.maxX() - kRightOfBasket - width / 2;
    Vec2 rest{std::max(left, std::min(goods->getPositionX(), right)), kBasketFloor + height / 2};
    goods->runAction(act::moveBy(seconds, rest - goods->getPosition()));
}

void Cart::run(const std::function<Action*()>& createAction)
{
    back_->runAction(createAction());
    front_->runAction(createAction());
    for (Goods* goods : load_) goods->runAction(createAction());
}

void Cart::leaveForBag(float bagX)
{
    Node* shop = front_->getParent();
    bool isChinese = LanguageManager::getInstance()->getAppLanguageCode() == "zh-Hans";
    place(shop, createPicture("wg_shoppingbag_back.png"), {bagX, 0}, anchor::bottom, kCartBackZ);
    place(shop, createPicture(isChinese ? "wg_shoppingbag_front_zh.png" : "wg_shoppingbag_front.png"), {bagX, 0},
          anchor::bottom, kCartFrontZ);
    for (Sprite* side : {back_, front_}) side->runAction(act::moveBy(1, {shop->getContentSize().width, 0}));
}

} // namespace Grocery
