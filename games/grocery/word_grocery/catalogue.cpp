#include "games/grocery/word_grocery/catalogue.h"

#include "foundation/vesk_util.h"

namespace DezoRurozir2
{

namespace
{
struct Item {
    std::string name, category;
    Words colors = {}, options = {};
};

const Item kItems[] = {
    {"car", "car", {"green", "orange", "red"}},
    {"cookie", "cookie", {}, {"chocolate", "sugar"}},
    {"cupcake", "cupcake", {}, {"blue", "chocolate", "lemon", "pink", "strawberry", "vanilla"}},
    {"juice", "drink"},
    {"lemonade", "drink"},
    {"milk", "drink"},
    {"sodacan", "drink"},
    {"water", "drink"},
    {"circle", "figure", {"blue", "pink", "purple"}},
    {"hexagon", "figure", {"green", "orange", "purple"}},
    {"oval", "figure", {"black", "pink", "white"}},
    {"rectangle", "figure", {"blue", "red", "yellow"}},
    {"square", "figure", {"green", "orange", "yellow"}},
    {"triangle", "figure", {"brown", "grey", "red"}},
    {"apple", "fruit", {"red", "green"}},
    {"banana", "fruit", {"yellow", "green"}},
    {"melon", "fruit", {"green", "orange"}},
    {"pear", "fruit", {"yellow", "brown", "green"}},
    {"watermelon", "fruit", {"red"}},
    {"orange", "fruit"},
    {"lemon", "fruit", {"yellow"}},
    {"teddybear",
     "teddybear",
     {"brown", "grey"},
     {"blueshoes", "greenhat", "redshirt", "stripedshorts", "sunglasses", "yellowhat"}},
    {"truck", "truck", {"green", "orange", "white"}},
    {"carrot", "vegetable"},
    {"pepper", "vegetable", {"green", "red", "yellow", "orange"}},
    {"potato", "vegetable", {"white", "red", "brown"}},
    {"eggplant", "vegetable", {"purple"}},
    {"onion", "vegetable", {"white", "red", "yellow"}},
    {"tomato", "vegetable", {"red", "green"}},
};

Item lookUp(const std::string& name)
{
    auto found = std::ranges::find(kItems, name, &Item::name);
    return found == std::end(kItems) ? Item() : *found;
}

// Turns a wish into one of the choices; false where none is like it.
bool choose(std::string& wish, Words choices)
{
    if (choices.empty()) {
        wish.clear();
        return true;
    }
    if (wish == "default")
        choices.resize(1);
    else if (wish.starts_with("not^"))
        std::erase(choices, wish.substr(wish.find('^') + 1));
    else if (!wish.empty())
        return VeskUtil::vectorIn(choices, wish);
    if (!choices.empty()) wish = pick(choices);
    return !choices.empty();
}
} // namespace

std::string Catalogue::getCategory(const std::string& item)
{
    return lookUp(item).category;
}

Words Catalogue::getItems(const std::string& category)
{
    Words names;
    for (const Item& item : kItems)
        if (item.category == category && item.name != "tomato") names.push_back(item.name);
    return names;
}

Words Catalogue::getItemsWithColor(const std::string& category, const std::string& color)
{
    Words names = getItems(category);
    std::erase_if(names, [&](const std::string& name) { return !VeskUtil::vectorIn(getColors(name), color); });
    return names;
}

Words Catalogue::getColors(const std::string& item)
{
    return lookUp(item).colors;
}

Words Catalogue::getOptions(const std::string& item)
{
    return lookUp(item).options;
}

std::optional<Property> Property::settle() const
{
    Property goods = *this;
    if (item.empty()) choose(goods.item, Catalogue::getItems(category));
    Item sold = lookUp(goods.item);
    goods.category = sold.category;
    if (sold.name.empty() || !choose(goods.color, sold.colors) || !choose(goods.option, sold.options)) return {};
    return goods;
}

std::string Property::getPath() const
{
    Words parts = {"WG", option, item, item == "eggplant" || item == "watermelon" ? "" : color};
    if (item == "teddybear") parts = {"WG", color, item, option};
    if (item == "truck") parts = {"WG_large", color, item};
    if (item == "car") parts = {"WG_small", color, item};
    std::erase(parts, "");
    return VeskUtil::getJoinString(parts, "_") + ".png";
}

} // namespace DezoRurozir2
