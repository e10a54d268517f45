#include "foundation/app_settings.h"

#include "foundation/vesk_util.h"

std::string getAppSetting(const std::string& name)
{
    for (const auto& row : VeskUtil::readTSV(Files::getInstance()->getString("data/settings.tsv")))
        if (row.size() > 1 && row[0] == name) return row[1];
    return "";
}
