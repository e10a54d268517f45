#pragma once

#include <functional>

#include "engine/engine.h"

class TitleBar2;

// The key of a cleared mission rises from the treasure box, shines, sinks and flies into the bar,
// which counts it: 4 s. `leaving` runs when its light has gone, after 3.2 s. The box's place is in
// the parent's space, which is the world's.
void showMissionKey(Node* parent, Vec2 box, TitleBar2* bar, std::function<void()> leaving);
