#include "foundation/record_file.h"

#include <cmath>

#include "engine/services/file_writer.h"
#include "engine/services/files.h"
#include "engine/services/key_value_store.h"
#include "engine/services/partial_file.h"
#include "engine/services/unreadable_files.h"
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

void writeRecordFile(const ValueMap& record, const std::string& path, const std::string& complaintKey)
{
    writeValueMap(record, path, [complaintKey] { complain(complaintKey); });
}

void writeRecordFile(FileText text, const std::string& path, const std::string& complaintKey,
                     std::function<void()> failed)
{
    FileWriter::getInstance()->write(path, std::move(text), [complaintKey, failed = std::move(failed)] {
        if (failed) failed();
        complain(complaintKey);
    });
}

void checkRecordFiles()
{
    auto* files = Files::getInstance();
    std::string folder = files->getWritablePath();
    for (const std::string& file : files->listFiles(folder))
        if (file.ends_with(PartialFile::kBeside)) files->removeFile(folder + file);
    if (!UnreadableFiles::getInstance()->takeNew().empty()) NativeAlert::showError("Reading user data failed");
}
