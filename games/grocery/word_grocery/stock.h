#pragma once

#include <functional>
#include <map>

#include "games/grocery/word_grocery/catalogue.h"

namespace DezoRurozir2
{

// The shelves of one problem, and the means to fill them.
class Stock
{
public:
    using Wish = std::function<Property()>;
    using Test = std::function<bool(const Property&)>;

    int rows = 0, columns = 0;
    std::vector<Property> goods;               // each knows its row and column
    std::map<std::string, int> requiredCounts; // by item, where the customer asks for numbers
    Words excludedItems;                       // from the fillers

    void setGrid(int rowCount, int columnCount);
    // On a free slot that suits it. Where there is none, or no such goods, the stock never gets complete.
    Property put(const Property& wish, const Test& suits = {});
    // All free slots, with goods that look like none before them and aren't excluded.
    void fill(const Wish& drawWish, const Test& suits = {});
    void fill(const Property& wish)
    {
        fill([&] { return wish; });
    }

    int countFreeSlots() const { return rows * columns - int(goods.size()); }
    bool isComplete() const { return !hasFailed_ && rows > 0 && countFreeSlots() == 0; }

private:
    Property tryToPut(const Wish& drawWish, const Test& suits);

    bool hasFailed_ = false;
};

// What the level makes of a request such as "Give_me_the_red_apple", whose words count by their position.
// None where the request doesn't fit the level.
std::optional<Stock> stockShelves(int level, std::string goodsSpec);

} // namespace DezoRurozir2
