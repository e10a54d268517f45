#include "foundation/device_info.h"

#include "foundation/vesk_util.h"
#include "host/host.h"

std::string DeviceInfo::getOSVersion()
{
    return Host::getInstance()->getOSVersion();
}

std::string DeviceInfo::getDeviceName()
{
    return Host::getInstance()->getDeviceName();
}

std::string DeviceInfo::getAppVersion()
{
    return Host::getInstance()->getAppVersion();
}

std::string DeviceInfo::getBundleIdentifier()
{
    std::string store = Host::getInstance()->getChinaStore();
    return Host::getInstance()->getBundleIdentifier() + (store.empty() ? "" : "." + store);
}

std::string DeviceInfo::getCountry()
{
    return Host::getInstance()->getCountry();
}

float DeviceInfo::getTimeOffset()
{
    std::string milliseconds = Host::getInstance()->getTimeOffset();
    return milliseconds.empty() ? 0 : float(VeskUtil::stoi(milliseconds)) / 1000 / 60 / 60;
}
