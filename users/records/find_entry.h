#pragma once

#include <map>
#include <string>

// A copy of the entry, or a blank one; the map stays as it is.
template <class Entry>
Entry findEntry(const std::map<std::string, Entry>& entries, const std::string& key)
{
    auto found = entries.find(key);
    return found != entries.end() ? found->second : Entry();
}
