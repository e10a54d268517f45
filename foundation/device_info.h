#pragma once

#include <string>

// Facts about the device and this build.
class DeviceInfo
{
public:
    static std::string getOSVersion();
    static std::string getDeviceName();
    static std::string getDeviceDetailName() { return getDeviceName(); }
    static std::string getAppVersion();
    static std::string getBundleIdentifier(); // ends in the store's name where there is one
    static std::string getCountry();          // two letters
    static std::string getPlatformName() { return "Android"; }
    static float getTimeOffset(); // hours east of UTC
};
