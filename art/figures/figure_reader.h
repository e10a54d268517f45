#pragma once

#include <filesystem>
#include <map>
#include <string>
#include <vector>

#include "art/figures/figure.h"
#include "art/figures/patterns.h"

namespace art
{

// Reads the recipes of skeletons and editor scenes, see art/README.md.
class FigureReader
{
public:
    // All in a project, or all of one kind.
    static std::vector<Figure> readAll(const std::filesystem::path& project);
    static std::vector<Figure> readAll(const std::filesystem::path& project, Figure::Kind kind);

    void add(const std::filesystem::path& file, const std::string& shownAs);
    std::vector<Figure> finish(); // skeletons and scenes

private:
    using Line = RecipeLine;
    // A heading and the lines below it.
    struct Block {
        Line heading;
        std::string folder, atlas;
        std::vector<Line> lines;
    };

    std::vector<Figure> build(const Block& block) const;

    std::vector<Block> blocks_;
    Patterns patterns_;
    std::map<std::string, Figure> characters_; // parts and moves that several figures use
};

} // namespace art
