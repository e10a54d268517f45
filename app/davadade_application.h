#pragma once

#include <string>

#include "engine/application.h"

// The app as the engine sees it: how it starts, and what happens while it is away.
class DavaDadeApplication : public engine::Application
{
public:
    static constexpr engine::Size kDesign{2048, 1536};

    ~DavaDadeApplication() override;

    bool applicationDidFinishLaunching() override;
    void applicationDidEnterBackground() override;
    void applicationWillEnterForeground() override;

private:
    std::string attendanceDate_; // when the child was here last
};
