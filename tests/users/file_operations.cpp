#include "tests/users/file_operations.h"

#include <cerrno>
#include <cstdio>
#include <dlfcn.h>
#include <fcntl.h>
#include <mutex>
#include <unistd.h>

static std::mutex oneAtATime;

// These take the place of the system's calls in the whole program.

extern "C" int rename(const char* from, const char* to) noexcept
{
    std::lock_guard lock(oneAtATime);
    if (file_operations::before) file_operations::before();
    return renameat(AT_FDCWD, from, AT_FDCWD, to);
}

extern "C" int unlink(const char* path) noexcept
{
    std::lock_guard lock(oneAtATime);
    if (file_operations::before) file_operations::before();
    return unlinkat(AT_FDCWD, path, 0);
}

extern "C" std::FILE* fopen(const char* path, const char* mode)
{
    static auto* open = reinterpret_cast<std::FILE* (*)(const char*, const char*)>(dlsym(RTLD_NEXT, "fopen"));
    if (file_operations::unreadable.empty() || !std::string_view(path).ends_with(file_operations::unreadable))
        return open(path, mode);
    errno = EIO;
    return nullptr;
}
