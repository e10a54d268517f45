#pragma once

namespace engine
{
class Node;
}

// Keys count in the order in which they are pressed, as on any keyboard: the next press completes the one that is still
// held. `pad` is the keys' parent.
void keepTypingOrder(engine::Node* pad);
