#pragma once

#include "engine/services/value_file.h"
#include "foundation/native_alert.h"

// Tells the parent when it fails.
inline bool writeAccountFile(const engine::ValueMap& map, const std::string& path)
{
    if (engine::writeValueMap(map, path)) return true;
    NativeAlert::showError("Saving account data failed");
    return false;
}
