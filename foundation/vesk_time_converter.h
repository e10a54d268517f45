#pragma once

#include <cstdint>
#include <ctime>
#include <string>

// Seconds since 1970 to texts and back. A text that doesn't fit its format is 0 seconds.
class VeskTimeConverter
{
public:
    // Local time
    static std::string convert_time_to_yyyyMMddHHmmss(int64_t seconds);
    static std::string convert_time_to_yyyyMMdd(int64_t seconds);
    static std::string convert_time_to_mmddyyyy(int64_t seconds); // "03-05-2024"
    static std::string convert_time_to_custom_format(int64_t seconds, const std::string& format);

    // UTC
    static std::string convert_time_to_GMT_timestamp(int64_t seconds); // "2024-03-05 10:00:00"
    static int64_t convert_GMT_timestamp_to_time(const std::string& text);
    static int64_t convert_GMT_yyyyMMddHHmmss_to_time(const std::string& text);
    static int64_t convert_utxtimestamp_to_time(const std::string& milliseconds);
    static int64_t timegm(tm date);
};
