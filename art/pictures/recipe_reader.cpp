#include "art/pictures/recipe_reader.h"

#include <cctype>
#include <cstdio>
#include <sstream>

#include "art/pictures/name_choice.h"
#include "art/workshop/files.h"
#include "art/workshop/recipe_mistake.h"

namespace art
{

namespace
{

class RecipeReader
{
public:
    explicit RecipeReader(std::string shownAs) : shownAs_(std::move(shownAs)) {}

    void readLine(std::string line)
    {
        ++number_;
        line.erase(line.find_last_not_of(" \t\r") + 1);
        size_t start = line.find_first_not_of(" \t");
        if (start == std::string::npos || line[start] == '#') return;
        try {
            if (start > 0)
                addLayers(line);
            else if (line.compare(0, 7, "folder ") == 0)
                folder_ = line.substr(line.find_first_not_of(' ', 7)) + "/";
            else
                startPictures(line);
        } catch (const std::exception& mistake) {
            throw RecipeMistake(place(), mistake.what());
        }
    }

    std::vector<PictureRecipe> finish()
    {
        closePictures();
        return std::move(recipes_);
    }

private:
    std::string place() const { return shownAs_ + ":" + std::to_string(number_); }

    void startPictures(const std::string& line)
    {
        closePictures();
        bool quoted = line[0] == '"';
        size_t nameEnd = quoted ? line.find('"', 1) : line.find_first_of(" \t");
        std::string pattern = line.substr(quoted, nameEnd - quoted);
        if (quoted && nameEnd != std::string::npos) ++nameEnd;
        std::string rest = nameEnd == std::string::npos ? "" : line.substr(line.find_first_not_of(" \t", nameEnd));
        for (NameChoice& choice : NameChoice::expand(pattern)) {
            std::string filled = choice.fillIn(rest);
            int width = 0, height = 0, length = 0;
            std::sscanf(filled.c_str(), "%dx%d%n", &width, &height, &length);
            if (width <= 0 || height <= 0 || length == 0 ||
                (filled[length] && !std::isspace((unsigned char)filled[length])))
                throw std::runtime_error("a picture wants its name, its size (120x90) and its layers");
            PictureRecipe recipe{place(), choice.name(), width, height, {}};
            if (recipe.isFile())
                recipe.name = folder_ + recipe.name;
            else if (recipe.name.find('.') != std::string::npos)
                throw std::runtime_error("pictures are .png or .jpg, not \"" + recipe.name + "\"");
            open_.push_back({choice, recipe});
            splitLayers(filled.substr(length), open_.back().recipe.layers);
        }
    }

    void addLayers(const std::string& line)
    {
        if (open_.empty()) throw std::runtime_error("this layer belongs to no picture");
        for (Open& open : open_) splitLayers(open.choice.fillIn(line), open.recipe.layers);
    }

    void splitLayers(const std::string& text, std::vector<std::string>& layers) const
    {
        std::istringstream parts(text);
        for (std::string part; std::getline(parts, part, ';');) {
            size_t start = part.find_first_not_of(" \t");
            if (start == std::string::npos) continue;
            part = part.substr(start, part.find_last_not_of(" \t") + 1 - start);
            // A picture without a folder is a neighbour.
            std::string name = part.substr(0, part.find(' '));
            if ((name.ends_with(".png") || name.ends_with(".jpg")) && name.find('/') == std::string::npos)
                part.insert(0, folder_);
            layers.push_back(part);
        }
    }

    void closePictures()
    {
        for (Open& open : open_) {
            if (open.recipe.layers.empty()) throw RecipeMistake(open.recipe.place, "a picture without layers");
            recipes_.push_back(std::move(open.recipe));
        }
        open_.clear();
    }

    struct Open {
        NameChoice choice;
        PictureRecipe recipe;
    };
    std::string shownAs_, folder_;
    int number_ = 0;
    std::vector<Open> open_;
    std::vector<PictureRecipe> recipes_;
};

} // namespace

std::vector<PictureRecipe> readRecipes(const std::filesystem::path& file, const std::string& shownAs)
{
    RecipeReader reader(shownAs);
    std::istringstream lines(readFile(file));
    for (std::string line; std::getline(lines, line);) reader.readLine(line);
    return reader.finish();
}

} // namespace art
