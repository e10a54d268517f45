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

    bool isUnder(const Goods* goods) const; // it needn't be let down behind the front
    void take(Goods* goods, float seconds); // it no longer follows the finger
    void giveBack(Goods* goods);
    void makeRoom(float seconds); // what is in it sinks out of sight, so that the next order can be counted

    void run(const std::function<Action*()>& createAction); // on the cart and on all in it
    // A bag comes to stand there. The empty cart rolls out to the right, and the load is left to be put in.
    void leaveForBag(float bagX);

private:
    float getPlaceX(size_t place) const;
    size_t findPlace(float x) const;

    Sprite *back_ = nullptr, *front_ = nullptr;
    std::vector<Goods*> load_;
    std::array<Goods*, 6> places_{}; // in the order of filling; the second half is the row behind
};

} // namespace Grocery
