#include "foundation/app_settings.h"

#include <algorithm>
#include <cctype>
#include <cstdlib>

#include "foundation/vesk_util.h"

std::string getAppSetting(const std::string& name)
{
    std::string variable = "DAVADADE_" + name;
    std::ranges::transform(variable, variable.begin(), [](unsigned char c) { return char(std::toupper(c)); });
    if (const char* value = std::getenv(variable.c_str())) return value;
    for (const auto& row : VeskUtil::readTSV(Files::getInstance()->getString("data/settings.tsv")))
        if (row.size() > 1 && row[0] == name) return row[1];
    return "";
}
