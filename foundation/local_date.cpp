#include "foundation/local_date.h"

#include "foundation/language_manager.h"
#include "foundation/vesk_time_converter.h"

std::string formatLocalDate(const std::string& timestamp, char separator)
{
    if (timestamp.empty()) return "";
    auto* language = LanguageManager::getInstance();
    std::string format = language->isKo() || language->isZh() || language->isJa() ? "%Y %m %d" : "%d %m %Y";
    std::ranges::replace(format, ' ', separator);
    return VeskTimeConverter::convert_time_to_custom_format(VeskTimeConverter::convert_GMT_timestamp_to_time(timestamp),
                                                            format);
}
