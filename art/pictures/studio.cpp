#include "art/pictures/studio.h"

#include <algorithm>
#include <stdexcept>

#include "art/pictures/effects.h"
#include "art/pictures/family.h"
#include "art/workshop/files.h"
#include "art/workshop/fingerprints.h"
#include "art/workshop/game_folders.h"
#include "art/workshop/recipe_mistake.h"

namespace fs = std::filesystem;

namespace art
{

Studio::Studio(const fs::path& project)
    : code_(project / "art/pictures"), codeStamp_(std::to_string(Fingerprints().ofCode(code_)) + "\n"),
      drawings_(project)
{
    std::vector<PictureRecipe> series;
    for (const fs::path& file : sourcesOf(project, "art/pictures", ".recipe"))
        for (PictureRecipe& recipe : readRecipes(file, file.lexically_relative(project).generic_string()))
            if (recipe.name.find('*') == std::string::npos)
                add(std::move(recipe));
            else
                series.push_back(std::move(recipe));
    for (const PictureRecipe& pattern : series) addSeries(pattern);
}

void Studio::add(PictureRecipe recipe)
{
    auto [known, isNew] = byName_.try_emplace(recipe.name, recipes_.size());
    if (!isNew)
        throw RecipeMistake(recipe.place, recipe.name + " is already drawn in " + recipes_[known->second].place);
    recipes_.push_back(std::move(recipe));
}

// "card_*.png" with a layer "animal-*" is a picture for each drawing "animal-cat", "animal-dog" that recipes make.
void Studio::addSeries(const PictureRecipe& pattern)
{
    auto layer = std::find_if(pattern.layers.begin(), pattern.layers.end(),
                              [](const std::string& text) { return text.find('*') != std::string::npos; });
    if (layer == pattern.layers.end()) throw RecipeMistake(pattern.place, "no layer says what * stands for");
    std::string drawing = layer->substr(0, layer->find(' '));
    std::string start = drawing.substr(0, drawing.find('*')), end = drawing.substr(drawing.find('*') + 1);
    std::vector<std::string> names;
    for (const auto& [name, index] : byName_)
        if (name.size() > start.size() + end.size() && name.starts_with(start) && name.ends_with(end))
            names.push_back(name.substr(start.size(), name.size() - start.size() - end.size()));
    for (const std::string& name : names) {
        auto fillIn = [&](std::string& text) {
            for (size_t at; (at = text.find('*')) != std::string::npos;) text.replace(at, 1, name);
        };
        PictureRecipe recipe = pattern;
        fillIn(recipe.name);
        for (std::string& text : recipe.layers) fillIn(text);
        add(std::move(recipe));
    }
}

Pixels Studio::draw(const std::vector<std::string>& layers, int width, int height, int coarse) const
{
    Sketch sketch(width, height);
    drawLayers(layers, sketch);
    return Pixels::fromSvg(sketch.document(), width / coarse, height / coarse);
}

void Studio::drawLayers(const std::vector<std::string>& layers, Sketch& sketch) const
{
    for (const std::string& layer : layers) drawLayer(layer, sketch);
}

void Studio::drawLayer(const std::string& text, Sketch& sketch) const
{
    Layer whole(text, sketch.width(), sketch.height());
    int columns = 1, rows = 1;
    if (std::string grid = whole.value("grid");
        !grid.empty() && std::sscanf(grid.c_str(), "%dx%d", &columns, &rows) != 2)
        throw std::runtime_error("a grid is as 5x2: columns and rows");
    Box box = whole.box();
    for (int i = 0; i < columns * rows; ++i) {
        Layer layer(text, sketch.width(), sketch.height());
        float w = box.w / columns, h = box.h / rows;
        layer.value("grid");
        layer.setBox(Box{box.x + i % columns * w, box.y + i / columns * h, w, h}.inset(layer.number("gap", 0) / 2));
        drawOnce(layer, sketch);
        layer.checkUnderstood();
    }
}

void Studio::drawOnce(Layer& layer, Sketch& sketch) const
{
    size_t start = sketch.mark();
    if (const Family* family = Family::find(layer.name())) {
        family->draw(layer, sketch);
    } else if (const PictureRecipe* recipe = findRecipe(layer.name())) {
        Sketch part(recipe->width, recipe->height, sketch.newId());
        drawLayers(recipe->layers, part);
        std::string edge = sketch.newId();
        sketch.draw("<clipPath id='%s'><rect width='%g' height='%g'/></clipPath>", edge.c_str(), part.width(),
                    part.height());
        sketch.add("<g transform='" + layer.fit({0, 0, part.width(), part.height()}) + "'><g clip-path='url(#" + edge +
                   ")'>" + part.since(0) + "</g></g>");
    } else {
        drawings_.draw(layer, sketch);
    }

    applyEffects(layer, sketch, start);
    const Box& box = layer.box();
    if (float round = layer.number("clip", -1); round >= 0) {
        std::string id = sketch.newId();
        sketch.wrap(start, "clip-path='url(#" + id + ")'");
        // With flat feet only the upper corners are round.
        float below = layer.flag("flat-foot") ? round : 0;
        sketch.draw("<clipPath id='%s'><rect x='%g' y='%g' width='%g' height='%g' rx='%g'/>", id.c_str(), box.x, box.y,
                    box.w, box.h, round);
        if (below > 0)
            sketch.draw("<rect x='%g' y='%g' width='%g' height='%g'/>", box.x, box.y + box.h - below, box.w, below);
        sketch.add("</clipPath>");
    }
    if (layer.flag("mirrored"))
        sketch.wrap(start, format("transform='translate(%g 0) scale(-1 1)'", 2 * box.centerX()));
    if (float turn = layer.number("turn", 0))
        sketch.wrap(start, format("transform='rotate(%g %g %g)'", turn, box.centerX(), box.centerY()));
    if (float visible = layer.number("visible", 100); visible != 100)
        sketch.wrap(start, format("opacity='%g'", visible / 100));
}

const PictureRecipe* Studio::findRecipe(const std::string& name) const
{
    auto known = byName_.find(name);
    return known == byName_.end() ? nullptr : &recipes_[known->second];
}

Studio::Ingredients Studio::ingredients(const std::vector<std::string>& layers) const
{
    Ingredients found{{}, codeStamp_};
    collect(layers, found);
    return found;
}

void Studio::collect(const std::vector<std::string>& layers, Ingredients& found) const
{
    for (const std::string& layer : layers) {
        std::string name = layer.substr(0, layer.find(' '));
        if (const Family* family = Family::find(name)) {
            found.files.insert(code_ / family->sourceFile());
        } else if (const PictureRecipe* recipe = findRecipe(name)) {
            if (found.recipes.size() > 100'000) throw RecipeMistake(recipe->place, name + " is drawn with itself");
            found.recipes += format("%dx%d\n", recipe->width, recipe->height);
            for (const std::string& part : recipe->layers) found.recipes += part + "\n";
            collect(recipe->layers, found);
        } else {
            found.files.insert(drawings_.fileOf(name));
        }
    }
}

} // namespace art
