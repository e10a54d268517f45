#pragma once

#include <map>
#include <string>

#include "engine/base/geometry.h"

namespace engine
{

// Many small pictures on one page.
struct Atlas {
    std::string page;                    // the picture's name, in the atlas file's folder
    std::map<std::string, Rect> regions; // in pixels from the page's top left

    static Atlas parse(const std::string& text); // throws json::Error
};

} // namespace engine
