#pragma once

class Reachability
{
public:
    static bool isOnline();
};
