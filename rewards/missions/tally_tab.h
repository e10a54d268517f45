#pragma once

#include <functional>

#include "engine/engine.h"

// A tab that hangs out from under the title bar. It can be pulled down, which shows the tally
// that hides on it, and springs back.
class TallyTab : public Node
{
public:
    // `top`: where its top's middle is when it is pulled out.
    static TallyTab* create(Vec2 top, std::function<void()> released) { return make<TallyTab>(top, released); }
    using Node::init;
    bool init(Vec2 top, std::function<void()> released);

private:
    void springBack();

    Vec2 pulledOut_;
};
