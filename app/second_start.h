#pragma once

#include "engine/application.h"

// Takes the app's place while it is already open: two would undo each other's records.
class SecondStart : public engine::Application
{
public:
    bool applicationDidFinishLaunching() override;
    void applicationDidEnterBackground() override {}
    void applicationWillEnterForeground() override {}
};
