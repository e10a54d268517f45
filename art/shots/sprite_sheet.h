#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include "art/pictures/pixels.h"

namespace art
{

// Frames on one page, without their clear edges, as the engine's SpriteFrameCache reads them.
class SpriteSheet
{
public:
    void add(const std::string& name, const Pixels& frame);
    void save(const std::filesystem::path& stem) const; // .png and .plist; throws when a page can't hold them

private:
    struct Frame {
        std::string name;
        Pixels pixels;
        int left = 0, top = 0, width = 1, height = 1; // what can be seen of it
    };

    std::vector<Frame> frames_;
};

} // namespace art
