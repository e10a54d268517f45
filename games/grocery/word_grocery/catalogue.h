#pragma once

#include <optional>
#include <string>
#include <vector>

namespace DezoRurozir2
{

using Words = std::vector<std::string>;

// All that the shop sells. The words are English keys: they name pictures and stand in the goods specs.
namespace Catalogue
{
std::string getCategory(const std::string& item); // "" for a word that is no item
Words getItems(const std::string& category);      // without the tomato, which some call a fruit
Words getItemsWithColor(const std::string& category, const std::string& color);
Words getColors(const std::string& item);  // the first is the usual one
Words getOptions(const std::string& item); // flavours or outfits
} // namespace Catalogue

enum GoodsSize { kSmall, kMedium, kBig };

// One goods, or a wish for one: what is empty is drawn by lot.
struct Property {
    std::string category = "", item = "";
    std::string color = "";  // or "default", or "not^red"
    std::string option = ""; // or "default"
    int size = kBig;
    bool isAnswer = false;
    int row = 0, column = 0; // from 1 at the top left; 0: any

    std::optional<Property> settle() const; // none where nothing is sold like it
    std::string getPath() const;            // two goods with one picture are the same
    std::string getShadowPath() const { return "WG_" + item + "_shadow.png"; }
    float getScale() const { return size == kSmall ? 0.5f : size == kMedium ? 0.72f : 1; }
};

} // namespace DezoRurozir2
