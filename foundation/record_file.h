#pragma once

#include <functional>
#include <string>

#include "engine/base/value.h"
#include "engine/services/file_text.h"

// In the background. It says so when that fails. As all records fail together then, and again with every step of a
// child's play, one alert stands for all within a minute.
void writeRecordFile(const engine::ValueMap& record, const std::string& path, const std::string& complaintKey);
void writeRecordFile(engine::FileText text, const std::string& path, const std::string& complaintKey,
                     std::function<void()> failed = {});

// At the start: says so when some can't be read, and clears away what a kill has left half written.
void checkRecordFiles();
