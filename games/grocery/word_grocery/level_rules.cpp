#include "foundation/vesk_util.h"
#include "games/grocery/word_grocery/stock.h"

namespace DezoRurozir2
{

namespace
{

const Words kFoods = {"fruit", "vegetable", "cookie", "cupcake", "drink"};
const Words kConfusingFigures = {"oval", "hexagon"}; // taken for a circle

// The words of a goods spec; beyond its ends they are empty.
struct Spec {
    Words words;

    int size() const { return int(words.size()); }
    std::string operator[](int index) const { return index >= 0 && index < size() ? words[size_t(index)] : ""; }
    int findLast(const std::string& word) const // -1: none
    {
        int index = size() - 1;
        while (index >= 0 && (*this)[index] != word) --index;
        return index;
    }
};

std::string getSingular(const std::string& plural)
{
    return plural == "potatoes" ? "potato" : plural.substr(0, plural.size() - 1);
}

int getRow(const std::string& word)
{
    return word == "top" ? 1 : word == "middle" ? 2 : word == "bottom" ? 3 : 0;
}

int getColumn(const std::string& word)
{
    static const std::map<std::string, int> columns = {{"1st", 1},  {"2nd", 2},    {"3rd", 3},  {"4th", 4},
                                                       {"left", 1}, {"center", 2}, {"right", 3}};
    return columns.contains(word) ? columns.at(word) : 0;
}

int findRow(const Spec& spec)
{
    for (const char* word : {"top", "middle", "bottom"})
        if (spec.findLast(word) >= 0) return getRow(word);
    return 0;
}

// The last item among the words after `first` up to `last`, with the option that stands before it.
Property findItem(const Spec& spec, int first, int last)
{
    Property named;
    for (int i = last; i > first; --i) {
        if (named.item.empty() && !Catalogue::getCategory(spec[i]).empty()) named.item = spec[i];
        if (VeskUtil::vectorIn(Catalogue::getOptions(named.item), spec[i])) named.option = spec[i];
    }
    return named;
}

int getPartner(int rowOrColumn)
{
    return rowOrColumn % 2 + 1;
}

Property wanted(Property goods)
{
    goods.isAnswer = true;
    return goods;
}

// Just like it, but not wanted and anywhere.
Property twinOf(Property goods)
{
    goods.isAnswer = false;
    goods.row = goods.column = 0;
    return goods;
}

std::string drawFrom(const Words& words)
{
    return words.empty() ? "" : pick(words);
}

std::string drawOtherFood(const std::string& category)
{
    Words others = kFoods;
    std::erase(others, category);
    return pick(others);
}

// Of its category, and sold in several colours.
std::string drawOtherItem(const Property& goods)
{
    Words others = Catalogue::getItems(goods.category);
    std::erase_if(others, [&](const std::string& item) {
        return item == goods.item || Catalogue::getColors(item).size() < 2 ||
               VeskUtil::vectorIn(kConfusingFigures, item);
    });
    return drawFrom(others);
}

void putSeveral(Stock& stock, int count, const Property& wish, const Stock::Test& suits = {})
{
    for (int i = 0; i < count && i <= stock.rows * stock.columns; ++i) stock.put(wish, suits);
}

void excludeConfusingFigures(Stock& stock, const std::string& asked)
{
    stock.excludedItems.insert(stock.excludedItems.end(), kConfusingFigures.begin(), kConfusingFigures.end());
    if (asked == "oval") stock.excludedItems.push_back("circle");
    if (asked == "rectangle") stock.excludedItems.push_back("square");
}

// A row of three, of which the customer wants the number at this word.
Property putCountedRow(Stock& stock, const Spec& spec, int at, int row)
{
    int count = VeskUtil::stoi(spec[at]);
    Property goods{.item = count < 2 ? spec[at + 1] : getSingular(spec[at + 1]), .color = "default", .row = row};
    stock.requiredCounts[goods.item] = count;
    putSeveral(stock, 2, wanted(goods));
    return stock.put(wanted(goods));
}

void putAllOfColor(Stock& stock, const std::string& category, const std::string& color)
{
    for (int left = randomInt(2, 3); left > 0; --left)
        stock.put(wanted({.item = drawFrom(Catalogue::getItemsWithColor(category, color)), .color = color}));
    stock.fill({.category = category, .color = "not^" + color});
}

void putThreeSizes(Stock& stock, const std::string& sizeWord, const std::string& item, const std::string& option = "")
{
    int asked = sizeWord == "biggest" ? kBig : sizeWord == "smallest" ? kSmall : kMedium;
    for (int size : {kSmall, kMedium, kBig})
        stock.put({.item = item, .color = "default", .option = option, .size = size, .isAnswer = size == asked});
}

// A medium and a big one side by side.
Property putPair(Stock& stock, const Property& wish)
{
    Property first = stock.put(wish), second = twinOf(first);
    second.size = first.size == kBig ? kMedium : kBig;
    second.row = first.row;
    return stock.put(second);
}

// What the words from `first` to `last` tell of an item, a category and a column; the last one counts.
Property readPlace(const Spec& spec, int first, int last, Property goods)
{
    for (int i = first, step = first < last ? 1 : -1; i != last + step; i += step) {
        if (!Catalogue::getCategory(spec[i]).empty()) goods.item = spec[i];
        if (!Catalogue::getItems(spec[i]).empty()) goods.category = spec[i];
        if (getColumn(spec[i])) goods.column = getColumn(spec[i]);
    }
    if (goods.category.empty()) goods.category = Catalogue::getCategory(goods.item);
    return goods;
}

// Foods of which no two are the same item, and none is an item that stands there already.
void fillWithOtherFoods(Stock& stock)
{
    stock.fill(
        [] { return Property{.category = pick(kFoods)}; },
        [&](const Property& filler) { return std::ranges::count(stock.goods, filler.item, &Property::item) == 0; });
}

// --- The levels

// Give_me_the_apple
void oneByName(Stock& stock, const Spec& spec)
{
    stock.setGrid(1, 3);
    Property target = stock.put(wanted({.item = spec[3], .color = "default"}));
    stock.fill({.category = target.category, .color = "default"});
}

// Give_me_the_circle, Give_me_all_of_the_circles
void figuresByName(Stock& stock, const Spec& spec)
{
    stock.setGrid(2, 2);
    bool all = spec[2] == "all";
    std::string item = all ? getSingular(spec[5]) : spec[3];
    putSeveral(stock, all ? 2 : 1, wanted({.item = item}));
    stock.excludedItems = {item};
    excludeConfusingFigures(stock, item);
    stock.fill(Property{.category = "figure"});
}

// Give_me_the_red_apple
void oneByColor(Stock& stock, const Spec& spec)
{
    stock.setGrid(2, 2);
    Property target = stock.put(wanted({.item = spec[4], .color = spec[3]}));
    stock.put({.item = target.item, .color = "not^" + spec[3], .row = target.row});
    stock.fill({.item = drawOtherItem(target)});
}

// I_need_2_apples
void numberOfOne(Stock& stock, const Spec& spec)
{
    stock.setGrid(2, 3);
    Property target = putCountedRow(stock, spec, 2, randomInt(1, 2));
    putSeveral(stock, 3, {.item = drawOtherItem(target), .color = "default"});
}

// I_need_2_apples_and_1_carrot
void numbersOfTwo(Stock& stock, const Spec& spec)
{
    stock.setGrid(2, 3);
    Property first = putCountedRow(stock, spec, 2, randomInt(1, 2));
    putCountedRow(stock, spec, 5, getPartner(first.row));
}

// Give_me_all_of_the_red_figures
void figuresByColor(Stock& stock, const Spec& spec)
{
    stock.setGrid(3, 3);
    putAllOfColor(stock, "figure", spec[5]);
}

// Give_me_the_biggest_circle, Give_me_all_of_the_small_circles
void figuresBySize(Stock& stock, const Spec& spec)
{
    stock.setGrid(2, 3);
    Property other;
    if (spec[2] == "all") {
        Property target{.item = getSingular(spec[6]), .size = spec[5] == "big" ? kBig : kSmall};
        putSeveral(stock, randomInt(2, 3), wanted(target));
        other = stock.put({.item = target.item, .size = kBig - target.size});
    } else {
        other = twinOf(stock.put(wanted({.item = spec[4], .size = spec[3] == "biggest" ? kBig : kSmall})));
        for (int size : {kBig - other.size, int(kMedium)}) {
            other.size = size;
            stock.put(other);
        }
    }
    excludeConfusingFigures(stock, other.item);
    stock.fill({.category = "figure", .size = other.size});
}

// Give_me_all_of_the_fruits, Give_me_all_of_the_red_fruits
void wholeCategory(Stock& stock, const Spec& spec)
{
    stock.setGrid(2, 3);
    if (spec.size() == 7) return putAllOfColor(stock, getSingular(spec[6]), spec[5]);
    std::string category = getSingular(spec[5]);
    putSeveral(stock, randomInt(2, 3), wanted({.category = category}));
    stock.fill([&] { return Property{.category = drawOtherFood(category)}; });
}

// Give_me_the_bigger_apple, Give_me_the_smaller_pink_cupcake
void biggerOrSmaller(Stock& stock, const Spec& spec)
{
    stock.setGrid(2, 2);
    bool hasOption = spec.size() != 5;
    Property first = putPair(stock, wanted({.item = spec[hasOption ? 5 : 4],
                                            .option = hasOption ? spec[4] : "",
                                            .size = spec[3] == "bigger" ? kBig : kMedium}));
    putPair(stock, {.category = drawOtherFood(first.category), .size = randomInt(kMedium, kBig)});
}

// Give_me_the_biggest_apple_and_the_medium_carrot
void sizesOfTwo(Stock& stock, const Spec& spec)
{
    stock.setGrid(2, 3);
    putThreeSizes(stock, spec[3], spec[4]);
    putThreeSizes(stock, spec[7], spec[8]);
}

// I_need_2_apples_and_the_biggest_carrot; each item may have an option before it
void numberAndSize(Stock& stock, const Spec& spec)
{
    stock.setGrid(2, 3);
    int joint = spec.findLast("and"), last = spec.size() - 1, count = VeskUtil::stoi(spec[2]);
    putThreeSizes(stock, spec[joint + 2], spec[last], last == joint + 3 ? "" : spec[last - 1]);

    std::string item = count < 2 ? spec[joint - 1] : getSingular(spec[joint - 1]);
    putSeveral(stock, count, wanted({.item = item, .color = "default", .option = joint == 4 ? "" : spec[3]}));
    if (item != "cupcake") stock.excludedItems = {item};
    stock.fill({.category = item == "cookie" ? "cupcake" : Catalogue::getCategory(item)});
}

// Give_me_the_brown_teddy_bear_with_the_green_hat
void bearByOutfit(Stock& stock, const Spec& spec)
{
    stock.setGrid(3, 3);
    Property bear{.item = "teddybear", .color = spec[3]};
    for (int i = 6; i < spec.size(); ++i)
        if (VeskUtil::vectorIn(Catalogue::getOptions(bear.item), spec[i])) bear.option = spec[i];
    stock.put(wanted(bear));
    stock.fill(Property{.item = bear.item});
}

// Give_me_the_apple_in_the_top_row, Give_me_the_apple_on_the_left
void oneByPlace(Stock& stock, const Spec& spec)
{
    stock.setGrid(3, 3);
    int article = spec.findLast("the");
    Property target = findItem(spec, 0, article);
    target.row = getRow(spec[article + 1]);
    target.column = getColumn(spec[article + 1]);
    stock.put(wanted(target));
    stock.put(twinOf(target),
              [&](const Property& twin) { return twin.row != target.row && twin.column != target.column; });
    stock.fill([] { return Property{.category = randomInt(0, 1) ? "drink" : "cupcake"}; });
}

// Give_me_the_1st_apple_and_the_3rd_apple; a category will do for an item
void twoPlacesInARow(Stock& stock, const Spec& spec)
{
    stock.setGrid(1, 4);
    int joint = spec.findLast("and");
    Property first = readPlace(spec, joint, 0, wanted({.size = kMedium}));
    Property second = readPlace(spec, joint, spec.size() - 1, first);
    stock.put(first);
    stock.put(second);
    putSeveral(stock, 2, twinOf(second));
}

// Give_me_the_2nd_fruit_and_the_4th_vegetable
void aPlaceInEachRow(Stock& stock, const Spec& spec)
{
    stock.setGrid(2, 4);
    int row = randomInt(1, 2);
    for (int end : {0, spec.size() - 1}) {
        Property target = readPlace(spec, spec.findLast("and"), end, wanted({.size = kMedium, .row = row}));
        stock.put(target);
        putSeveral(stock, 3, {.category = target.category, .size = kMedium, .row = row});
        row = getPartner(row);
    }
}

// Give_me_the_apple_below_the_carrot, Give_me_the_apple_at_the_end_of_the_top_row
void byRelation(Stock& stock, const Spec& spec)
{
    stock.setGrid(3, 3);
    std::string relation;
    for (const char* word : {"next", "beginning", "end", "below", "above", "right", "left"})
        if (spec.findLast(word) >= 0) relation = word;
    Property target = findItem(spec, 0, spec.findLast(relation));

    if (relation == "beginning" || relation == "end") {
        target.row = findRow(spec);
        target.column = relation == "end" ? 3 : 1;
        stock.put(wanted(target));
        putSeveral(stock, 3, twinOf(target), // none at the row's other end
                   [&](const Property& twin) { return twin.row != target.row || twin.column == 2; });
        return fillWithOtherFoods(stock);
    }

    int down = (relation == "below") - (relation == "above"), across = (relation == "right") - (relation == "left");
    target.row = randomInt(1 + (down > 0), 3 - (down < 0));
    target.column = randomInt(1 + (across > 0), 3 - (across < 0));
    Property reference = findItem(spec, spec.findLast(relation), spec.size() - 1);
    reference.row = target.row - down;
    reference.column = relation == "next" ? getPartner(target.column) : target.column - across;
    stock.put(wanted(target));
    stock.put(reference);
    // A twin in line with the reference would fit the request too.
    putSeveral(stock, 3, twinOf(target), [&](const Property& twin) {
        return (down != 0 || twin.row != reference.row) && (across != 0 || twin.column != reference.column);
    });
    fillWithOtherFoods(stock);
}

// Give_me_all_of_the_fruits_except_the_apple, Give_me_all_of_the_fruits_except_the_ones_in_the_top_row
void allButSome(Stock& stock, const Spec& spec)
{
    constexpr int kAtLeast = 5; // of the category
    stock.setGrid(3, 3);
    int except = spec.findLast("except"), row = findRow(spec);
    std::string category;
    for (int i = 0; i < except; ++i)
        if (!Catalogue::getItems(getSingular(spec[i])).empty()) category = getSingular(spec[i]);

    Property exception = row ? Property{.category = category, .row = row} : findItem(spec, except, spec.size() - 1);
    auto isOther = [&](const Property& goods) {
        return goods.item != exception.item || (!exception.option.empty() && goods.option != exception.option);
    };
    putSeveral(stock, row ? 1 : randomInt(1, 3), exception);
    putSeveral(stock, kAtLeast - int(stock.goods.size()), {.category = category}, isOther);
    fillWithOtherFoods(stock);
    for (Property& goods : stock.goods)
        goods.isAnswer = goods.category == category && goods.row != row && isOther(goods);
}

constexpr void (*kLevels[])(Stock&, const Spec&) = {
    oneByName,     figuresByName,   oneByColor,      numberOfOne, numbersOfTwo,  figuresByColor,
    figuresBySize, wholeCategory,   biggerOrSmaller, sizesOfTwo,  numberAndSize, bearByOutfit,
    oneByPlace,    twoPlacesInARow, aPlaceInEachRow, byRelation,  allButSome};

} // namespace

std::optional<Stock> stockShelves(int level, std::string goodsSpec)
{
    if (level < 1 || level > std::ssize(kLevels)) return {};
    for (std::string name :
         {"soda_can", "teddy_bear", "blue_shoes", "striped_shorts", "green_hat", "red_shirt", "yellow_hat"})
        VeskUtil::replaceAll(goodsSpec, name, std::string(name).erase(name.find('_'), 1));
    VeskUtil::replaceAll(goodsSpec, "toy_", "");

    Stock stock;
    Spec spec{VeskUtil::split(goodsSpec, '_')};
    if (spec.findLast("juice") >= 0) stock.excludedItems = {"lemonade"}; // taken for juice
    kLevels[level - 1](stock, spec);
    auto canBeMet = [](const auto& required) { return required.second >= 1 && required.second <= 3; };
    if (!stock.isComplete() || !std::ranges::all_of(stock.requiredCounts, canBeMet) ||
        std::ranges::none_of(stock.goods, &Property::isAnswer))
        return {};
    return stock;
}

} // namespace DezoRurozir2
