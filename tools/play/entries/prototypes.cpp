#include "app/direct_start.h"
#include "tools/play/entries.h"

static GameEntry getEntry(const std::string& name, std::vector<int> levels)
{
    return {name, levels, [=](int level) { DirectStart::start(name, level); }};
}

static const MoreGames prototypes([] {
    return std::vector{getEntry("ShadowBox", {1, 2, 3}), getEntry("SortingBrothers", {1, 2, 3, 4}),
                       getEntry("SampleGame", {1})};
});

static SceneEntry getEndless(const std::string& name)
{
    return {name, [name] {
                DirectStart::start(name, 1);
                return nullptr;
            }};
}

static const MoreScenes endless({getEndless("PlaceValue"), getEndless("Figures")});
