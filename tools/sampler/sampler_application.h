#pragma once

#include "engine/application.h"

// Shows what no road of the app leads to, or only a rare one: a page each.
class SamplerApplication : public engine::Application
{
public:
    bool applicationDidFinishLaunching() override;
    void applicationDidEnterBackground() override;
    void applicationWillEnterForeground() override;
};
