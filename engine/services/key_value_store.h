#pragma once

#include <string>

#include "engine/base/value.h"

namespace engine
{

// Small settings that survive the process, in the writable folder.
class KeyValueStore
{
public:
    static KeyValueStore* getInstance();

    bool getBool(const std::string& key, bool fallback = false);
    int getInt(const std::string& key, int fallback = 0);
    double getDouble(const std::string& key, double fallback = 0);
    std::string getString(const std::string& key, const std::string& fallback = "");
    void setBool(const std::string& key, bool value);
    void setInt(const std::string& key, int value);
    void setDouble(const std::string& key, double value);
    void setString(const std::string& key, const std::string& value);
    void remove(const std::string& key);
    void removeAll();

    void flush();  // to disk, in the background; the app's loop also does it now and then
    void reload(); // forgets what is in memory

private:
    void load();
    bool catchUp();
    void set(const std::string& key, Value value);
    const Value* find(const std::string& key);

    ValueMap values_;
    bool loaded_ = false, changed_ = false;
};

} // namespace engine
