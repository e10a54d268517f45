#include "foundation/record_file.h"

#include <cmath>

#include "engine/services/key_value_store.h"
#include "engine/services/value_file.h"
#include "foundation/localization_manager.h"
#include "foundation/native_alert.h"
#include "foundation/time_manager_cc.h"

static void complain(const std::string& textKey)
{
    constexpr double kQuiet = 60;
    constexpr char kTold[] = "saveErrorTold";
    auto* store = KeyValueStore::getInstance();
    if (std::abs(TimeManagerCC::getTimestamp() - store->getDouble(kTold)) < kQuiet) return;
    auto note = [=](int, NativeAlert::ButtonType) { store->setDouble(kTold, TimeManagerCC::getTimestamp()); };
    note(0, {});
    NativeAlert::showWithCallback(getAppText("Error"), getAppText(textKey), getAppText("OK"), "", "", 0, note);
}

bool writeRecordFile(const ValueMap& record, const std::string& path, const std::string& complaintKey)
{
    bool written = writeValueMap(record, path);
    if (!written) complain(complaintKey);
    return written;
}
