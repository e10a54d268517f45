#pragma once

#include "engine/services/value_file.h"
#include "foundation/native_alert.h"

// Tells the parent when it fails.
inline bool writeAccountFile(const engine::ValueMap& map, const std::string& path, const char* complaint)
{
    if (engine::writeValueMap(map, path)) return true;
    NativeAlert::showError(complaint);
    return false;
}
