/*
 * Keeps settings in a map that is read from the file "preferences" at the first access and written
 * back as a whole by flush(). Getters go through find() and setters through set(), and both load
 * first. changed_ is set only when the map really differs, so that a flush without changes costs
 * nothing.
 */
#include "engine/services/key_value_store.h"

#include "engine/services/files.h"
#include "engine/services/unreadable_files.h"
#include "engine/services/value_file.h"

namespace engine
{

static std::string storePath()
{
    return Files::getInstance()->getWritablePath() + "preferences";
}

KeyValueStore* KeyValueStore::getInstance()
{
    static KeyValueStore store;
    return &store;
}

bool KeyValueStore::getBool(const std::string& key, bool fallback)
{
    auto value = find(key);
    return value ? value->asBool() : fallback;
}

int KeyValueStore::getInt(const std::string& key, int fallback)
{
    auto value = find(key);
    return value ? value->asInt() : fallback;
}

double KeyValueStore::getDouble(const std::string& key, double fallback)
{
    auto value = find(key);
    return value ? value->asDouble() : fallback;
}

std::string KeyValueStore::getString(const std::string& key, const std::string& fallback)
{
    auto value = find(key);
    return value ? value->asString() : fallback;
}

void KeyValueStore::setBool(const std::string& key, bool value)
{
    set(key, Value(value));
}

void KeyValueStore::setInt(const std::string& key, int value)
{
    set(key, Value(value));
}

void KeyValueStore::setDouble(const std::string& key, double value)
{
    set(key, Value(value));
}

void KeyValueStore::setString(const std::string& key, const std::string& value)
{
    set(key, Value(value));
}

void KeyValueStore::remove(const std::string& key)
{
    load();
    if (values_.erase(key)) changed_ = true;
}

void KeyValueStore::removeAll()
{
    load();
    changed_ = changed_ || !values_.empty();
    values_.clear();
}

void KeyValueStore::flush()
{
    // While the file remains unread nothing is written, and changed_ stays set for the next flush
    // to try again.
    if (!changed_ || !catchUp()) return;
    // Cleared before the write is handed over, or a failure reported during the call would be
    // wiped out.
    changed_ = false;
    writeValueMap(values_, storePath(), [this] { changed_ = true; });
}

// Settings that couldn't be read are read again before others take their place.
bool KeyValueStore::catchUp()
{
    auto* unreadable = UnreadableFiles::getInstance();
    // merge() adds only keys that values_ lacks: if the file holds a=1 and b=2 and a was set to 5
    // meanwhile, the result is a=5 and b=2.
    if (unreadable->isUnread(storePath())) values_.merge(readValueMap(storePath())); // what is new stays
    return !unreadable->isUnread(storePath());
}

void KeyValueStore::reload()
{
    // Changes that weren't flushed are lost; the next access reads the file again.
    values_.clear();
    loaded_ = changed_ = false;
}

void KeyValueStore::load()
{
    if (!loaded_) values_ = readValueMap(storePath());
    loaded_ = true;
}

void KeyValueStore::set(const std::string& key, Value value)
{
    load();
    Value& stored = values_[key];
    if (stored == value) return;
    stored = std::move(value);
    changed_ = true;
}

// The pointer leads into values_ and is good only until the entry is removed or the map reloaded.
// Null means that the key is missing, and getters then give their fallback.
const Value* KeyValueStore::find(const std::string& key)
{
    load();
    auto found = values_.find(key);
    return found == values_.end() ? nullptr : &found->second;
}

} // namespace engine
