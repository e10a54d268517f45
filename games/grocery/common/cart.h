#pragma once

#include "games/grocery/common/goods.h"

namespace Grocery
{

// The shopping cart and its load. All are children of the shop, so that goods can come between its two sides.
class Cart
{
public:
    void addTo(Node* shop, float x);
    const std::vector<Goods*>& getLoad() const { return load_; }

    bool isUnder(const Goods* goods) const; // it needn't be let down behind the front
    void take(Goods* goods, float seconds); // it no longer follows the finger
    void giveBack(Goods* goods) { std::erase(load_, goods); }

    void run(const std::function<Action*()>& createAction); // on the cart and on all in it
    // A bag comes to stand there. The empty cart rolls out to the right, and the load is left to be put in.
    void leaveForBag(float bagX);

private:
    Sprite *back_ = nullptr, *front_ = nullptr;
    std::vector<Goods*> load_;
};

} // namespace Grocery
