#pragma once

#include <functional>

#include "engine/scene/node.h"
#include "ui/popups/vesk_layer_modal.h"

// Keeps all touches away while a reply is awaited. It shows itself only when that takes
// long, and then offers to give up.
class ConnectionBlocker : public Node, public VeskLayerModal
{
public:
    static ConnectionBlocker* create(std::function<void()> cancelled);
    bool init(std::function<void()> cancelled);
    void show();                    // over the running scene
    void backKeyPressed() override; // gives up, as the button does

private:
    void addPanel();

    std::function<void()> cancelled_;
};
