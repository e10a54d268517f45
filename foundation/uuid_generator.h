#pragma once

#include <string>

class UUIDGenerator
{
public:
    static std::string randomUUID();
    static std::string getDeviceID(); // a random one where the device has none
};
