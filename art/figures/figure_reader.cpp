/*
 * Turns recipe files into figures in two passes. Adding a file only sorts its lines into blocks,
 * each a heading with the indented lines below it, and builds nothing yet. Finishing registers the
 * patterns, then builds the characters and last the skeletons and scenes, so these may use what
 * stands in a later file. Each block gives one figure per alternative in its heading, and its
 * lines go through the patterns into a FigureBuilder.
 */
#include "art/figures/figure_reader.h"

#include <sstream>

#include "art/figures/figure_builder.h"
#include "art/figures/words.h"
#include "art/workshop/files.h"
#include "art/workshop/game_folders.h"
#include "art/workshop/recipe_mistake.h"

namespace art
{

// The alternatives that a heading names as "<cat|dog>", and the same number of them in the lines below.
static size_t countAlternatives(const std::string& heading)
{
    size_t open = heading.find('<'), close = heading.find('>');
    return open == std::string::npos || close == std::string::npos
               ? 1
               : splitAt('|', heading.substr(open + 1, close - open - 1)).size();
}

// Each "<...>" in the text takes the part with the same index: with index 1, "<cat|dog> eats
// <fish|bones>" becomes "dog eats bones". Text without brackets comes back unchanged.
static std::string pickAlternative(const std::string& text, size_t index)
{
    std::string picked;
    for (size_t at = 0;;) {
        size_t open = text.find('<', at), close = text.find('>', at);
        if (open == std::string::npos || close == std::string::npos || close < open) return picked + text.substr(at);
        auto parts = splitAt('|', text.substr(open + 1, close - open - 1));
        if (index >= parts.size()) throw std::runtime_error("too few alternatives in \"" + text + "\"");
        picked += text.substr(at, open - at) + parts[index];
        at = close + 1;
    }
}

std::vector<Figure> FigureReader::readAll(const std::filesystem::path& project)
{
    FigureReader reader;
    for (auto [folder, ending] :
         {std::pair{"art/skeletons", "skeletons.recipe"}, {"art/editor_scenes", "scenes.recipe"}})
        for (const auto& file : sourcesOf(project, folder, ending))
            reader.add(file, file.lexically_relative(project).generic_string());
    auto figures = reader.finish();
    // finish() hands this map to the builders, so the characters may be moved out only afterwards.
    for (auto& [name, character] : reader.characters_) figures.push_back(std::move(character));
    return figures;
}

std::vector<Figure> FigureReader::readAll(const std::filesystem::path& project, Figure::Kind kind)
{
    auto figures = readAll(project);
    std::erase_if(figures, [&](const Figure& figure) { return figure.kind != kind; });
    return figures;
}

// "folder" and "atlas" hold for the headings below them in the same file, and each block keeps its
// own copy.
void FigureReader::add(const std::filesystem::path& file, const std::string& shownAs)
{
    std::string folder, atlas;
    std::istringstream text(readFile(file));
    int number = 0;
    // Starts anew per file, so that indented lines at the top can't join the last block of the
    // file before.
    bool isFirst = true;
    for (std::string raw; std::getline(text, raw);) {
        Line line{shownAs + ":" + std::to_string(++number), trimmed(raw), raw.find_first_not_of(" \t")};
        if (line.text.empty() || line.text[0] == '#') continue;
        std::string kind = line.text.substr(0, line.text.find(' '));
        if (line.indent > 0) {
            if (isFirst) throw RecipeMistake(line.place, "this line belongs to nothing");
            blocks_.back().lines.push_back(line);
        } else if (kind == "folder") {
            folder = trimmed(line.text.substr(6)) + "/";
            // An atlas is named within its folder, so a new folder ends it.
            atlas.clear();
        } else if (kind == "atlas") {
            atlas = trimmed(line.text.substr(5));
        } else if (kind == "skeleton" || kind == "scene" || kind == "character" || kind == "pattern") {
            blocks_.push_back({line, folder, atlas, {}});
            // "skeleton cat like animal color=red" becomes the heading "skeleton cat" with "like
            // animal color=red" as its first line. The block holds a copy, so cutting its heading
            // leaves line.text whole.
            if (size_t like = line.text.find(" like "); like != std::string::npos) {
                blocks_.back().heading.text.resize(like);
                blocks_.back().lines.push_back({line.place, line.text.substr(like + 1)});
            }
            isFirst = false;
        } else {
            throw RecipeMistake(line.place, "a line begins with folder, atlas, skeleton, scene, character or pattern");
        }
    }
}

std::vector<Figure> FigureReader::finish()
{
    auto isPattern = [](const Block& block) { return block.heading.text.starts_with("pattern"); };
    for (const Block& block : blocks_)
        if (isPattern(block)) patterns_.add(block.heading, block.lines);
    std::erase_if(blocks_, isPattern);

    std::vector<Figure> figures;
    // Characters are built in the order of their blocks, and each block sees just those stored
    // before it. The name is copied first, since the move takes character.file along.
    for (const Block& block : blocks_)
        if (block.heading.text.starts_with("character"))
            for (Figure& character : build(block))
                if (std::string name = character.file; !characters_.try_emplace(name, std::move(character)).second)
                    throw RecipeMistake(block.heading.place, "there is a character " + name + " already");
    for (const Block& block : blocks_)
        if (!block.heading.text.starts_with("character"))
            for (Figure& figure : build(block)) figures.push_back(std::move(figure));
    return figures;
}

// Adds the place of the recipe line to mistakes that only tell what is wrong.
static void doAt(const std::string& place, const auto& step)
{
    try {
        step();
    } catch (const std::exception& mistake) {
        throw RecipeMistake(place, mistake.what());
    }
}

std::vector<Figure> FigureReader::build(const Block& block) const
{
    std::vector<Figure> figures;
    for (size_t i = 0; i < countAlternatives(block.heading.text); ++i) {
        Words words(pickAlternative(block.heading.text, i));
        std::string kind = words.next("kind"), name = words.next("name");
        Figure figure;
        figure.kind = kind == "scene"       ? Figure::Kind::scene
                      : kind == "character" ? Figure::Kind::character
                                            : Figure::Kind::skeleton;
        figure.place = block.heading.place;
        // The bare name of a character is its key in characters_. In the folder "pets" the
        // skeleton "cat" gets the file "pets/cat". Its atlas is "pets/cat" too, or "pets/all"
        // below "atlas all".
        figure.file = kind == "character" ? name : block.folder + name;
        figure.atlas = block.atlas.empty() ? figure.file : block.folder + block.atlas;

        FigureBuilder builder(std::move(figure), characters_);
        // A fresh copy per round, as picking overwrites the brackets that the next alternative
        // needs. Picking comes before unfolding, so the values handed to a pattern can differ
        // between alternatives.
        std::vector<Line> lines = block.lines;
        for (Line& line : lines) doAt(line.place, [&] { line.text = pickAlternative(line.text, i); });
        for (const Line& line : patterns_.unfold(lines, name))
            doAt(line.place, [&] { builder.read(line.place, line.indent, line.text); });
        figures.push_back(builder.finish());
    }
    return figures;
}

} // namespace art
