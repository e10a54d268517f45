#pragma once

#include <filesystem>
#include <string>
#include <vector>

namespace art
{

// A picture as its recipe describes it.
struct PictureRecipe {
    std::string place; // file and line
    std::string name;  // its file in the bundle, or the name of a drawing that other recipes use
    int width = 0, height = 0;
    std::vector<std::string> layers; // from the back to the front

    bool isFile() const { return name.ends_with(".png") || name.ends_with(".jpg"); }
};

// Reads a recipe file, see art/README.md.
std::vector<PictureRecipe> readRecipes(const std::filesystem::path& file, const std::string& shownAs);

} // namespace art
