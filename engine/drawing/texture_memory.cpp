#include <sys/mman.h>

#include <algorithm>
#include <cerrno>

// A graphics driver that draws in software takes the memory of its pictures from here, in the place of the C library's
// function of that name. On small pages the first touch of a picture as large as the screen may take longer than a
// frame.
extern "C" int posix_memalign(void** memory, size_t alignment, size_t size) noexcept
{
    constexpr size_t kLargePage = 2 << 20, kLarge = 2 * kLargePage;
    bool large = size >= kLarge;
    if (large) alignment = std::max(alignment, kLargePage);
    void* start = aligned_alloc(alignment, size);
    if (!start) return ENOMEM;
    if (large) madvise(start, size, MADV_HUGEPAGE);
    *memory = start;
    return 0;
}
