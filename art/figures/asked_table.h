#pragma once

#include <filesystem>
#include <string>
#include <vector>

namespace art
{

// What the app's code asks of a skeleton, a row of art/skeletons/asked.tsv.
struct AskedSkeleton {
    struct Animation {
        std::string name;
        float shortest = 0.1f, longest = 60; // seconds
    };

    std::string file, atlas; // with their endings
    std::vector<Animation> animations;
    std::vector<std::string> skins, bones, events;
};

std::vector<AskedSkeleton> readAskedSkeletons(const std::filesystem::path& table);

} // namespace art
