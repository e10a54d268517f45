#include "games/grocery/common/cart.h"

#include <ranges>
#include <tuple>

#include "foundation/language_manager.h"
#include "games/grocery/common/resources.h"
#include "ui/place.h"

namespace Grocery
{

static constexpr float kLeftOfBasket = 175, kRightOfBasket = 35, kBasketFloor = 25, kRowRise = 55;
static constexpr float kScale = 0.7f; // so that three stand side by side
static constexpr struct {
    int across, row; // in sixths of the basket's width; from the front
} kPlaces[] = {{1, 0}, {3, 0}, {5, 0}, {2, 1}, {4, 1}, {1, 2}, {3, 2}, {5, 2}};

void Cart::addTo(Node* shop, float x)
{
    back_ = place(shop, createPicture("WG_shoppingcart_back_red.png"), {x, 0}, anchor::bottom, kCartBackZ);
    front_ = place(shop, createPicture("WG_shoppingcart_front_red.png"), {x, 0}, anchor::bottom, kCartFrontZ);
    front_->setName("cart");
}

bool Cart::catches(const Goods* goods) const
{
    Rect basket = front_->getBoundingBox(), box = goods->getBoundingBox();
    return goods->getWayFromHome() >= box.size.height / 2 &&
           std::abs(box.midX() - basket.midX()) <= basket.size.width / 2 &&
           box.minY() + box.size.height / 8 <= basket.maxY();
}

void Cart::take(Goods* goods, float seconds)
{
    load_.push_back(goods);
    goods->isInCart = true;
    goods->range = Rect();

    size_t place = findPlace(goods->getPositionX());
    places_[place].push_back(goods);
    int row = kPlaces[place].row;
    goods->setLocalZOrder(kFrontRowZ - row);
    float scale = kScale * goods->getScaleOnShelf();
    Vec2 rest{getPlaceX(place), kBasketFloor + kRowRise * float(row) + scale * goods->getContentSize().height / 2};
    goods->stopAllActions();
    goods->runAction(act::scaleTo(seconds, scale));
    goods->runAction(act::moveBy(seconds, rest - goods->getPosition()));
}

float Cart::getPlaceX(size_t place) const
{
    Rect box = front_->getBoundingBox();
    float width = box.size.width - kLeftOfBasket - kRightOfBasket;
    return box.minX() + kLeftOfBasket + width * float(kPlaces[place].across) / 6;
}

// The emptiest one, in front if there is any, and then the nearest.
size_t Cart::findPlace(float x) const
{
    auto rank = [&](size_t place) {
        return std::tuple(places_[place].size(), kPlaces[place].row, std::abs(getPlaceX(place) - x));
    };
    return std::ranges::min(std::views::iota(size_t(0), places_.size()), {}, rank);
}

void Cart::giveBack(Goods* goods)
{
    std::erase(load_, goods);
    for (auto& place : places_) std::erase(place, goods);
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
    for (Goods* goods : load_) goods->setScale(goods->getScaleOnShelf());
}

} // namespace Grocery
