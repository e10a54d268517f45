#pragma once

#include <map>
#include <string>

// The running kit game's settings: lines of a key, a tab and a value.
class KeyValueManager
{
public:
    static KeyValueManager* getInstance();

    void init() { values_.clear(); }
    void load(const std::string& file); // in place of those before
    void add(const std::string& key, const std::string& value) { values_.emplace(key, value); } // the first one stays
    // A key without a value is there, and empty.
    std::string find(const std::string& key, const std::string& otherwise = "") const;

private:
    KeyValueManager() = default;

    std::map<std::string, std::string> values_;
};
