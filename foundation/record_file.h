#pragma once

#include <string>

#include "engine/base/value.h"

// Says so when it fails. As all records fail together then, and again with every step of a child's play, one alert
// stands for all within a minute.
bool writeRecordFile(const engine::ValueMap& record, const std::string& path, const std::string& complaintKey);
