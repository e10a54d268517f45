#pragma once

#include <array>

#include "games/grocery/common/goods.h"

namespace Grocery
{

// The shopping cart and its load. All are children of the shop, so that goods can come between its two sides.
class Cart
{
public:
    void addTo(Node* shop, float x);
    const std::vector<Goods*>& getLoad() const { return load_; }

    bool isUnder(const Goods* goods) const { return front_->getBoundingBox().contains(goods->getPosition()); }
    // What is let go may still hang over the rim, unless it has only slipped.
    bool catches(const Goods* goods) const;
    void take(Goods* goods, float seconds); // it no longer follows the finger
    void giveBack(Goods* goods);

    void run(const std::function<Action*()>& createAction); // on the cart and on all in it
    // A bag comes to stand there. The empty cart rolls out to the right, and the load is left to be put in.
    void leaveForBag(float bagX);

private:
    float getPlaceX(size_t place) const;
    size_t findPlace(float x) const;

    Sprite *back_ = nullptr, *front_ = nullptr;
    std::vector<Goods*> load_;
    std::array<std::vector<Goods*>, 8> places_; // one in front of the other, when all are taken
};

} // namespace Grocery
