#include "users/records/record_place.h"

#include "engine/services/file_writer.h"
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
    addWins(record, readValueMap(first), readValueMap(last));
    writeValueMap(record, path);
    FileWriter::getInstance()->waitFor(path);
    files->removeFile(first);
    files->removeFile(last);
    return path;
}

std::string getPlaceToSave(const std::string& path)
{
    if (!UnreadableFiles::getInstance()->isUnread(path)) return path;
    return Files::getInstance()->exists(getFirst(path)) ? getLast(path) : getFirst(path);
}
