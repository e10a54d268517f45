#pragma once

#include "engine/engine.h"
#include "net/reply_guard.h"

// The classes that may sign in on this device.
class ClassPanel : public Node
{
public:
    static ClassPanel* create() { return make<ClassPanel>(); }
    bool init() override;
    void onExitTransitionDidStart() override;

private:
    Node* createAddButton();
    void addClass();

    ReplyGuard replies_;
};
