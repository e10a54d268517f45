#pragma once

#include "engine/engine.h"

// The cloud on the home scene. It warns of progress that hasn't reached the server, and a tap
// tries again; when all has arrived a bar says so from the top of its parent.
class SaveStateView : public Node
{
public:
    static SaveStateView* create() { return make<SaveStateView>(); }
    bool init() override;

    void showSyncStatus(bool downloaded); // after a download

private:
    void showWarning();
    void retry();
    void showSavedBar();
};
