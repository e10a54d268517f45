#pragma once

#include <cstdint>
#include <filesystem>
#include <map>
#include <memory>
#include <string>

namespace engine
{

class Sound;

// Sounds by path. A file written anew is read anew; the least used go when memory runs short.
class SoundCache
{
public:
    static constexpr size_t kMemory = 24 << 20; // a hundred effects

    std::shared_ptr<Sound> load(const std::string& fullPath); // null when it is no sound
    void forget(const std::string& fullPath) { entries_.erase(fullPath); }
    void clear() { entries_.clear(); }
    size_t getMemory() const;

private:
    struct Entry {
        std::shared_ptr<Sound> sound;
        std::filesystem::file_time_type written;
        uintmax_t size;
        uint64_t used;
    };
    void makeRoom();

    std::map<std::string, Entry> entries_;
    uint64_t uses_ = 0;
};

} // namespace engine
