#pragma once

#include <string>

#include "engine/animation/timeline.h"

namespace engine
{

class Node;

// A tree of nodes laid out in a ".csb" file, and the timelines that move it.
class EditorScene
{
public:
    // A fresh tree each call; null when the file is missing or broken.
    static Node* load(const std::string& file);
};

} // namespace engine
