#pragma once

#include "engine/scene/node.h"

namespace engine
{

// One character of a label. It takes the text's colour until it is given its own.
class Letter : public Node
{
public:
    Letter() { anchor_ = {0.5f, 0.5f}; }

    void setColor(Color color) override
    {
        Node::setColor(color);
        colored_ = true;
    }
    bool hasOwnColor() const { return colored_; }

private:
    bool colored_ = false;
};

} // namespace engine
