/*
 * Finds source files in the workshop's folders and in those of the games, always in sorted order
 * within a folder, so that runs on different machines see the same sequence.
 */
#include "art/workshop/game_folders.h"

#include <algorithm>

#include "art/workshop/files.h"

namespace fs = std::filesystem;

namespace art
{

// Looks one level deep. A folder that doesn't exist gives an empty list, so a project without
// games needs no special case.
static std::vector<fs::path> foldersIn(const fs::path& folder)
{
    std::vector<fs::path> found;
    if (!fs::is_directory(folder)) return found;
    for (const auto& entry : fs::directory_iterator(folder))
        if (entry.is_directory()) found.push_back(entry.path());
    std::sort(found.begin(), found.end());
    return found;
}

std::vector<fs::path> gameFolders(const fs::path& project)
{
    std::vector<fs::path> found;
    for (const fs::path& group : foldersIn(project / "games"))
        for (const fs::path& game : foldersIn(group)) found.push_back(game);
    return found;
}

// "cat.skeletons.recipe" is refused for ".recipe" but accepted for "skeletons.recipe".
static bool isOfKind(const std::string& name, const std::string& ending)
{
    bool isFigure = name.ends_with("skeletons.recipe") || name.ends_with("scenes.recipe");
    return name.ends_with(ending) && !(isFigure && ending == ".recipe");
}

std::vector<fs::path> gameFiles(const fs::path& project, const std::string& ending)
{
    std::vector<fs::path> found;
    // Only the first part below the game's folder is compared: bundle/a.png is left out,
    // art/bundle/a.png stays.
    for (const fs::path& game : gameFolders(project))
        for (const fs::path& file : filesBelow(game))
            if (*file.lexically_relative(game).begin() != "bundle" && isOfKind(file.filename(), ending))
                found.push_back(file);
    return found;
}

std::vector<fs::path> sourcesOf(const fs::path& project, const std::string& folder, const std::string& ending)
{
    // The workshop's folder is searched by extension alone, so "skeletons.recipe" becomes
    // ".recipe" here. The ending needs a dot, or substr throws.
    std::vector<fs::path> found = filesBelow(project / folder, {ending.substr(ending.rfind('.'))});
    for (const fs::path& file : gameFiles(project, ending)) found.push_back(file);
    return found;
}

} // namespace art
