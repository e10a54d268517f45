#include "engine/sound/sound_cache.h"

#include "engine/services/files.h"
#include "engine/sound/sound.h"

namespace engine
{

std::shared_ptr<Sound> SoundCache::load(const std::string& fullPath)
{
    std::error_code error;
    auto written = std::filesystem::last_write_time(fullPath, error);
    auto size = std::filesystem::file_size(fullPath, error);
    auto found = entries_.find(fullPath);
    if (found != entries_.end() && found->second.written == written && found->second.size == size) {
        found->second.used = ++uses_;
        return found->second.sound;
    }
    auto sound = Sound::create(Files::getInstance()->getString(fullPath));
    if (!sound) return nullptr;
    entries_.insert_or_assign(fullPath, Entry{sound, written, size, ++uses_});
    makeRoom();
    return sound;
}

size_t SoundCache::getMemory() const
{
    size_t memory = 0;
    for (auto& [path, entry] : entries_) memory += entry.sound->getMemory();
    return memory;
}

void SoundCache::makeRoom()
{
    for (size_t memory = getMemory(); memory > kMemory;) {
        auto oldest = entries_.end();
        for (auto entry = entries_.begin(); entry != entries_.end(); ++entry)
            if (entry->second.sound.use_count() == 1 &&
                (oldest == entries_.end() || entry->second.used < oldest->second.used))
                oldest = entry;
        if (oldest == entries_.end()) return;
        memory -= oldest->second.sound->getMemory();
        entries_.erase(oldest);
    }
}

} // namespace engine
