/*
 * Converts between seconds and text by way of a tm. The local formats all meet in
 * convert_time_to_custom_format, and the UTC texts are read by parse, which ends in timegm.
 */
#include "foundation/vesk_time_converter.h"

#include "foundation/vesk_util.h"

static std::string format(const tm& date, const char* pattern)
{
    char text[100];
    // strftime returns 0 when the result doesn't fit in 100 bytes, which makes the text empty
    // instead of unfinished.
    return std::string(text, strftime(text, sizeof text, pattern, &date));
}

static int64_t parse(const std::string& text, const char* pattern)
{
    // Zeroed because strptime sets only the fields its pattern names. Text left over after the
    // pattern is ignored.
    tm date{};
    return strptime(text.c_str(), pattern, &date) ? VeskTimeConverter::timegm(date) : 0;
}

std::string VeskTimeConverter::convert_time_to_yyyyMMddHHmmss(int64_t seconds)
{
    return convert_time_to_custom_format(seconds, "%Y%m%d%H%M%S");
}

std::string VeskTimeConverter::convert_time_to_yyyyMMdd(int64_t seconds)
{
    return convert_time_to_custom_format(seconds, "%Y%m%d");
}

std::string VeskTimeConverter::convert_time_to_mmddyyyy(int64_t seconds)
{
    return convert_time_to_custom_format(seconds, "%m-%d-%Y");
}

std::string VeskTimeConverter::convert_time_to_custom_format(int64_t seconds, const std::string& pattern)
{
    time_t time = seconds;
    tm date{};
    tzset(); // the device may have travelled since the app began
    // localtime_r needn't look at the time zone again by itself, hence tzset before it.
    localtime_r(&time, &date);
    return format(date, pattern.c_str());
}

std::string VeskTimeConverter::convert_time_to_GMT_timestamp(int64_t seconds)
{
    time_t time = seconds;
    tm date{};
    gmtime_r(&time, &date);
    return format(date, "%Y-%m-%d %H:%M:%S");
}

int64_t VeskTimeConverter::convert_GMT_timestamp_to_time(const std::string& text)
{
    return parse(text, "%Y-%m-%d %H:%M:%S");
}

int64_t VeskTimeConverter::convert_GMT_yyyyMMddHHmmss_to_time(const std::string& text)
{
    return parse(text, "%Y%m%d%H%M%S");
}

int64_t VeskTimeConverter::convert_utxtimestamp_to_time(const std::string& milliseconds)
{
    // "1709632800500" gives 1709632800; the fraction is cut off.
    return int64_t(VeskUtil::stod(milliseconds) / 1000);
}

int64_t VeskTimeConverter::timegm(tm date)
{
    // The library's function may adjust its argument, so it works on the copy.
    return ::timegm(&date);
}
