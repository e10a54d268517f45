#pragma once

#include <json/value.h>

// The finished games of all children on this device, which aren't kept yet.
class HistoryManager
{
public:
    static HistoryManager* getInstance()
    {
        static HistoryManager manager;
        return &manager;
    }

    Json::Value serverHistory; // the server's last answer about the current child

private:
    HistoryManager() = default;
};
