#pragma once

namespace engine
{
class Node;
}
class VeskLayerModal;

// The popup or the screen that a node stands on. What the node opens lies over it, for the back key too.
VeskLayerModal* findModalAround(engine::Node* node);
