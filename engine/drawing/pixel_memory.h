#pragma once

#include <sys/mman.h>

#include <cstddef>
#include <cstdint>
#include <new>
#include <vector>

namespace engine
{

// A picture of the screen's size lives for a moment on thousands of memory pages. Large ones are had much faster.
template <class T>
struct PixelMemory {
    static_assert(sizeof(T) == 1);
    using value_type = T;
    static constexpr size_t kLarge = 1 << 20;

    T* allocate(size_t size)
    {
        if (size < kLarge) return static_cast<T*>(::operator new(size));
        void* start = mmap(nullptr, size, PROT_READ | PROT_WRITE, MAP_PRIVATE | MAP_ANONYMOUS, -1, 0);
        if (start == MAP_FAILED) throw std::bad_alloc();
        madvise(start, size, MADV_HUGEPAGE);
        return static_cast<T*>(start);
    }
    void deallocate(T* start, size_t size)
    {
        if (size < kLarge)
            ::operator delete(start);
        else
            munmap(start, size);
    }
    bool operator==(const PixelMemory&) const { return true; }
};

using Pixels = std::vector<uint8_t, PixelMemory<uint8_t>>;

} // namespace engine
