#pragma once

#include <map>
#include <string>

#include "art/figures/figure.h"

namespace art
{

// The pictures of editor scenes, each a file of its own. Those that are drawn alike are there once a folder.
class ScenePictures
{
public:
    struct Picture {
        std::string place, file; // below the bundle
        int width = 0, height = 0;
        std::vector<std::string> layers;
    };

    // The file that shows it, as seen from the folder.
    std::string add(const std::string& folder, const std::string& name, const Look& look);
    const std::vector<Picture>& all() const { return pictures_; }

private:
    std::map<std::string, std::string> byLook_;
    std::vector<Picture> pictures_;
};

// The editor scene's file in the engine's format (engine/animation/FORMATS.md).
std::string writeScene(const Figure& figure, ScenePictures& pictures);

} // namespace art
