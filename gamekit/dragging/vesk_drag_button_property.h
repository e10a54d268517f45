#pragma once

#include <string>

#include "engine/scene/node.h"

namespace HalvoGameCommon
{

// The looks and manners of a VeskDragButton, where it is called Property.
struct VeskDragButtonProperty {
    std::string fontName = "Helvetica";
    float fontSize = 60;
    Color fontColor = Color::black;
    Color activeFontColor = Color::transparent; // transparent: fontColor
    std::string normalImage = "", activeImage = "";
    Ref<Node> background = nullptr; // in place of the images
    Size size = {};                 // the background's, once drawn
    float titleOffset = 6;          // the title sits half of it above the middle, and rises by it while held
    float titleWidthRatio = 0.8f;
    bool titleVisible = true;
    bool dropOnHover = false; // drops as soon as it is over a free slot that expects it
    bool returnToOrigin = true;
    // Held to a line, or to a range around the origin when both ends are set.
    bool fixY = false;
    double minX = 0, maxX = 0;
    bool fixX = false;
    double minY = 0, maxY = 0;
};

} // namespace HalvoGameCommon
