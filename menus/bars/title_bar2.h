#pragma once

#include <functional>

#include "engine/engine.h"

// The bar across the top of the menus. Still to come.
class TitleBar2 : public Node
{
public:
    enum State { Collection = 8 };

    static TitleBar2* create() { return make<TitleBar2>(); }
    void drawWithState(State, std::function<void()> /*back*/) {}
};
