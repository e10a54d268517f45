/*
 * Writes to a neighbour file and renames it over the wanted one in finish(). A single failed write
 * clears whole_ for good, so finish() then refuses and the destructor deletes the neighbour.
 */
#include "engine/services/partial_file.h"

#include <fcntl.h>
#include <unistd.h>

namespace engine
{

static std::FILE* create(const std::string& path, mode_t access)
{
    int file = ::open(path.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, access);
    return file < 0 ? nullptr : ::fdopen(file, "wb");
}

PartialFile::PartialFile(const std::string& path, bool isPrivate)
    : path_(path), beside_(path + kBeside), file_(create(beside_, isPrivate ? 0600 : 0666))
{
}

PartialFile::~PartialFile()
{
    // Null after a successful finish(), when nothing is left to delete, or when the file couldn't
    // be opened.
    if (!file_) return;
    std::fclose(file_);
    ::unlink(beside_.c_str());
}

bool PartialFile::write(std::string_view bytes)
{
    whole_ = whole_ && file_ && std::fwrite(bytes.data(), 1, bytes.size(), file_) == bytes.size();
    return whole_;
}

// Or the old name may come back after a power cut. Not every file system can do it.
static void syncFolderOf(const std::string& path)
{
    int folder = ::open(path.substr(0, path.rfind('/') + 1).c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    if (folder < 0) return;
    ::fsync(folder);
    ::close(folder);
}

bool PartialFile::finish()
{
    // The bytes must be on disk before the rename, or a power cut could leave the wanted name with
    // partial content. On failure file_ stays set, so that the destructor cleans up.
    whole_ = whole_ && file_ && std::fflush(file_) == 0 && ::fsync(::fileno(file_)) == 0 &&
             std::rename(beside_.c_str(), path_.c_str()) == 0;
    if (!whole_) return false;
    std::fclose(file_);
    file_ = nullptr;
    syncFolderOf(path_);
    return true;
}

} // namespace engine
