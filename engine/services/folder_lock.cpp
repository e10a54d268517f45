/*
 * Holds a non-blocking flock on a "lock" file through an open descriptor, which the system closes,
 * and so unlocks, when the process ends.
 */
#include "engine/services/folder_lock.h"

#include <cerrno>
#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

namespace engine
{

// The folder must end in "/", as the name is simply appended.
FolderLock::FolderLock(const std::string& folder)
    : file_(::open((folder + "lock").c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600)),
      takenByAnother_(::flock(file_, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK)
{
}

FolderLock::~FolderLock()
{
    if (file_ >= 0) ::close(file_);
}

} // namespace engine
