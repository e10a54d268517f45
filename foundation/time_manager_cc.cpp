#include "foundation/time_manager_cc.h"

#include <cmath>
#include <json/value.h>

#include "engine/services/key_value_store.h"
#include "foundation/analytics.h"
#include "foundation/app_link.h"
#include "foundation/device_info.h"
#include "foundation/vesk_time_converter.h"
#include "foundation/vesk_util.h"

static const char* const kDifference = "_diff";

static double getDeviceTime()
{
    return std::floor(VeskUtil::getCurrentTimeOfDouble());
}

void TimeManagerCC::setTimestampDiff()
{
    if (asked_ || !Analytics::isPolicyAgreed()) return; // the request tells of the device
    asked_ = true;
    AppLink::askServerTime([](bool succeeded, Json::Value& data) {
        int64_t time = succeeded && data["time"].isString()
                           ? VeskTimeConverter::convert_GMT_yyyyMMddHHmmss_to_time(data["time"].asString())
                           : 0;
        double difference = double(time) - getDeviceTime();
        if (time == 0 || difference == getTimestampDiff()) return;
        KeyValueStore::getInstance()->setDouble(kDifference, difference);
        KeyValueStore::getInstance()->flush();
    });
}

double TimeManagerCC::getTimestampDiff()
{
    return KeyValueStore::getInstance()->getDouble(kDifference);
}

double TimeManagerCC::getTimestamp()
{
    setTimestampDiff();
    return getDeviceTime() + getTimestampDiff();
}

std::string TimeManagerCC::getDateTime()
{
    return VeskTimeConverter::convert_time_to_GMT_timestamp(int64_t(getTimestamp()));
}

std::string TimeManagerCC::getLocalDateTime()
{
    double offset = double(DeviceInfo::getTimeOffset()) * 3600;
    return VeskTimeConverter::convert_time_to_GMT_timestamp(int64_t(getTimestamp() + offset));
}

std::string TimeManagerCC::getAttendanceDate()
{
    constexpr double kNight = 4 * 3600;
    return convertTimestampToString(getTimestamp() - kNight, "%Y-%m-%d");
}

std::string TimeManagerCC::convertTimestampToString(double seconds, const std::string& format)
{
    return VeskTimeConverter::convert_time_to_custom_format(int64_t(seconds), format);
}

bool TimeManagerCC::checkTimer(const std::string& name, int interval)
{
    std::string key = "_time_manager_" + name + "timer";
    double due = KeyValueStore::getInstance()->getDouble(key), now = getTimestamp();
    if (now < due) return false;
    log("%.0f, %.0f", due, now);
    KeyValueStore::getInstance()->setDouble(key, now + interval);
    KeyValueStore::getInstance()->flush();
    return due != 0;
}
