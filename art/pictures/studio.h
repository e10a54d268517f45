#pragma once

#include <filesystem>
#include <map>
#include <set>
#include <string>
#include <vector>

#include "art/pictures/drawing_book.h"
#include "art/pictures/pixels.h"
#include "art/pictures/recipe_reader.h"

namespace art
{

// Draws what recipes describe: layers of shapes, drawings and other recipes' pictures.
class Studio
{
public:
    explicit Studio(const std::filesystem::path& project); // reads all recipes of the project

    const std::vector<PictureRecipe>& recipes() const { return recipes_; }

    // `coarse` times smaller than said.
    Pixels draw(const std::vector<std::string>& layers, int width, int height, int coarse = 1) const;

    // What decides how the layers look, besides their own text: source files and other recipes.
    struct Ingredients {
        std::set<std::filesystem::path> files;
        std::string recipes;
    };
    Ingredients ingredients(const std::vector<std::string>& layers) const;

private:
    void add(PictureRecipe recipe);
    void addSeries(const PictureRecipe& pattern);
    void drawLayers(const std::vector<std::string>& layers, Sketch& sketch) const;
    void drawLayer(const std::string& text, Sketch& sketch) const;
    void drawOnce(Layer& layer, Sketch& sketch) const;
    const PictureRecipe* findRecipe(const std::string& name) const;
    void collect(const std::vector<std::string>& layers, Ingredients& found) const;

    std::filesystem::path code_;
    std::string codeStamp_; // figures, too, are drawn by this folder's code
    DrawingBook drawings_;
    std::vector<PictureRecipe> recipes_;
    std::map<std::string, size_t> byName_;
};

} // namespace art
