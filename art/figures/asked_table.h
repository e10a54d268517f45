#pragma once

#include <filesystem>
#include <string>
#include <vector>

namespace art
{

struct AskedAnimation {
    std::string name;
    float shortest = 0.1f, longest = 60; // seconds
};

// What the app's code asks of a skeleton, a row of art/skeletons/asked.tsv or of a game's asked_skeletons.tsv.
struct AskedSkeleton {
    std::string file, atlas; // with their endings
    std::vector<AskedAnimation> animations;
    std::vector<std::string> skins, bones, events;
};

std::vector<AskedSkeleton> readAskedSkeletons(const std::filesystem::path& project);

// The same for an editor scene, in art/editor_scenes/asked.tsv or a game's asked_scenes.tsv.
struct AskedScene {
    std::string file;
    std::vector<std::string> nodes; // "spriteBlank/spriteBubble"
    std::vector<AskedAnimation> animations;
};

std::vector<AskedScene> readAskedScenes(const std::filesystem::path& project);

} // namespace art
