#pragma once

#include <vector>

#include "engine/base/geometry.h"

namespace HalvoGameCommon::BasicCounting
{

enum class Layout { fixed, random, tenFrame };

struct Level {
    std::vector<int> counts; // one a problem
    Layout layout = Layout::fixed;
    int cardCount = 2;
    bool showsDots = false;
};

Level drawLevel(int level);
// Numbers in a row, none below 1, with the answer anywhere among them.
std::vector<int> drawCards(int answer, int count);
// On the board of 2048 x 1536, in the order of counting.
std::vector<engine::Vec2> layOutTreats(int count, Layout layout);
// Whether they fill two frames of ten; up to ten lie in rows.
bool hasFrames(int count, Layout layout);

} // namespace HalvoGameCommon::BasicCounting
