#include "daily/daily_v2_manager.h"

DailyV2Manager* DailyV2Manager::getInstance(const std::string&)
{
    static DailyV2Manager manager;
    return &manager;
}
