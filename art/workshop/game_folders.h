#pragma once

#include <filesystem>
#include <string>
#include <vector>

namespace art
{

// A game's folder, games/<group>/<game>/, holds all that is its own; the ending of a file's name tells what it is.
// A group's shared folder is read in the same way.
std::vector<std::filesystem::path> gameFolders(const std::filesystem::path& project);

// The files of one kind: those below a folder of the workshop, then those of the games. In a game's folder recipes of
// skeletons and editor scenes have names of their own, so they are asked for as "skeletons.recipe" and "scenes.recipe"
// and aren't among ".recipe".
std::vector<std::filesystem::path> sourcesOf(const std::filesystem::path& project, const std::string& folder,
                                             const std::string& ending);
std::vector<std::filesystem::path> gameFiles(const std::filesystem::path& project, const std::string& ending);

} // namespace art
