#pragma once

#include "engine/application.h"

// Shows every facility once, a page each.
class SamplerApplication : public engine::Application
{
public:
    bool applicationDidFinishLaunching() override;
    void applicationDidEnterBackground() override;
    void applicationWillEnterForeground() override;
};
