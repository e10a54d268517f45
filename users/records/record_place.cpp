#include "users/records/record_place.h"

#include <cstdio>

#include "engine/services/digest.h"
#include "engine/services/files.h"
#include "engine/services/unreadable_files.h"
#include "engine/services/value_file.h"
#include "users/records/add_wins.h"

// The first that was written beside a file, and the last.
static std::string getFirst(const std::string& path)
{
    return path + UnreadableFiles::kBeside + "-first";
}

static std::string getLast(const std::string& path)
{
    return path + UnreadableFiles::kBeside + "-last";
}

std::string getPlaceToRead(const std::string& path)
{
    auto* files = Files::getInstance();
    std::string first = getFirst(path), last = getLast(path);
    if (!files->exists(first)) return path;
    if (!files->exists(last)) last = first;
    ValueMap record = readValueMap(path);
    if (UnreadableFiles::getInstance()->isUnread(path)) return last;
    if (record.empty()) record = parseRemains(files->getString(path)); // damaged as well

    // A kill or a full disk may leave these two behind: the record notes whose wins it has taken, and takes them once.
    constexpr char kTaken[] = "taken";
    const Value wins(md5(files->getString(last)));
    if (record[kTaken] != wins) {
        addWins(record, readValueMap(first), readValueMap(last));
        record[kTaken] = wins;
        writeValueMap(record, path);
    }
    if (readValueMap(path)[kTaken] == wins) {
        std::rename(last.c_str(), first.c_str()); // the one that a kill may leave now is known, too
        files->removeFile(first);
    }
    return path;
}

std::string getPlaceToSave(const std::string& path)
{
    if (!UnreadableFiles::getInstance()->isUnread(path)) return path;
    return Files::getInstance()->exists(getFirst(path)) ? getLast(path) : getFirst(path);
}
