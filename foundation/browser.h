#pragma once

#include <string>

class Browser
{
public:
    static void openBrowser(const std::string& address);
};
