#include "games/patterns/patterns/patterns_themes.h"

#include "games/patterns/patterns/patterns_problems.h"

namespace HalvoGameCommon::Patterns
{

using Kind = Theme::Kind;

static Theme::Pictures getSeries(const std::string& name, int first, int last)
{
    Theme::Pictures pictures;
    for (int i = first; i <= last; ++i) pictures.push_back("object_" + name + "0" + std::to_string(i) + ".png");
    return pictures;
}

static std::vector<Theme> makeThemes()
{
    auto onTable = [](const char* name, std::vector<Theme::Pictures> sets) {
        return Theme{name, Kind::things, std::move(sets), "bg_table.png", 541, 872, 235, "table", "table"};
    };
    auto onCabinet = [](const std::string& name) {
        return Theme{name,    Kind::things, {getSeries(name + "_", 1, 3)}, "bg_cabinet.png", 562, 830, 235,
                     "table", "cabinet"};
    };
    auto onStage = [](const std::string& name, Kind kind, int sizes, const char* sound) {
        std::vector<Theme::Pictures> sets;
        for (const char* set : {"_A", "_B", "_C"}) sets.push_back(getSeries(name + set, 1, sizes));
        return Theme{name, kind, sets, "bg_doll.png", 562, 810, 130, sound, sound};
    };
    std::vector ducks{getSeries("duck_", 1, 2), getSeries("duck_", 3, 4)};
    return {{"train", Kind::train, {getSeries("train_", 1, 5)}, "bg_rail.png", 845, 910, 300, "train", "train"},
            onTable("lunch", {getSeries("table_", 1, 3)}),
            onTable("tableware", {getSeries("table_", 4, 6), getSeries("table_", 7, 9)}),
            onCabinet("school"),
            onCabinet("wash"),
            {"duck", Kind::ducks, ducks, "bg_duck.png", 562, 830, 235, "duck", "duck"},
            onStage("matryoshka", Kind::dolls, 6, "doll"),
            onStage("flag", Kind::flags, 1, "flag")};
}

const Theme* findTheme(const std::string& name)
{
    static const std::vector<Theme> themes = makeThemes();
    auto found = std::ranges::find(themes, name, &Theme::name);
    return found == themes.end() ? nullptr : &*found;
}

Theme::Pictures PictureDealer::deal(const Problem& problem)
{
    constexpr int kMostDraws = 50;
    const Theme& theme = *problem.theme;
    size_t set = size_t(randomInt(0, int(theme.sets.size()) - 1));
    Theme::Pictures pictures = theme.sets[set];
    if (theme.showsNumbers()) return pictures;

    std::vector<std::string> look;
    for (int draws = 0; draws < kMostDraws; ++draws) {
        shuffle(pictures);
        look = problem.elements;
        look.insert(look.end(), {pictures[0], pictures[1]});
        if (std::ranges::find(dealt_, look) == dealt_.end()) break;
    }
    dealt_.push_back(look);
    if (theme.kind == Kind::ducks) pictures.push_back(pick(theme.sets[1 - set]));
    return pictures;
}

} // namespace HalvoGameCommon::Patterns
