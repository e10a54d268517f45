#include "games/grocery/word_grocery/stock.h"

#include "foundation/vesk_util.h"

namespace DezoRurozir2
{

static constexpr int kMostDraws = 1000;

void Stock::setGrid(int rowCount, int columnCount)
{
    rows = rowCount;
    columns = columnCount;
}

Property Stock::put(const Property& wish, const Test& suits)
{
    return tryToPut([&] { return wish; }, suits);
}

void Stock::fill(const Wish& drawWish, const Test& suits)
{
    auto isNew = [&](const Property& filler) {
        return !VeskUtil::vectorIn(excludedItems, filler.item) &&
               std::ranges::count(goods, filler.getPath(), &Property::getPath) == 0 && (!suits || suits(filler));
    };
    for (int left = countFreeSlots(); left > 0; --left) tryToPut(drawWish, isNew);
}

Property Stock::tryToPut(const Wish& drawWish, const Test& suits)
{
    for (int draws = 0; draws < kMostDraws && !hasFailed_; ++draws) {
        std::optional<Property> drawn = drawWish().settle();
        if (!drawn) continue;
        if (drawn->row == 0) drawn->row = randomInt(1, rows);
        if (drawn->column == 0) drawn->column = randomInt(1, columns);
        auto standsThere = [&](const Property& other) {
            return other.row == drawn->row && other.column == drawn->column;
        };
        if (drawn->row > rows || drawn->column > columns || std::ranges::any_of(goods, standsThere)) continue;
        if (!suits || suits(*drawn)) return goods.emplace_back(*drawn);
    }
    hasFailed_ = true;
    return {};
}

} // namespace DezoRurozir2
