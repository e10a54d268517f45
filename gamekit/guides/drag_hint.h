#pragma once

#include <functional>

#include "engine/engine.h"

namespace HalvoGameCommon
{

// Shows a newcomer who has done nothing for a while what to drag where. The next touch takes the hand away.
class DragHint : public Node
{
public:
    struct Way {
        const Node *what = nullptr, *where = nullptr;
    };
    // Asked anew each time; nothing: there is nothing to drag just now.
    static DragHint* create(std::function<Way()> findWay);

private:
    void show(const Way& way);
};

} // namespace HalvoGameCommon
