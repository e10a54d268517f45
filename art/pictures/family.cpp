/*
 * Keeps a registry from names to families: a Family enters itself while it is constructed, and
 * find and names read the same map.
 */
#include "art/pictures/family.h"

#include <filesystem>
#include <map>

namespace art
{

static std::map<std::string, Family*>& families()
{
    // Made on first use, since static families in other source files may register before a static
    // of this one is initialised.
    static std::map<std::string, Family*> all;
    return all;
}

Family::Family(const std::string& name, Draw draw, std::source_location place)
    : draw_(draw), sourceFile_("families/" + std::filesystem::path(place.file_name()).filename().string())
{
    families()[name] = this;
}

const Family* Family::find(const std::string& name)
{
    auto found = families().find(name);
    return found == families().end() ? nullptr : found->second;
}

std::vector<std::string> Family::names()
{
    std::vector<std::string> names;
    for (const auto& [name, family] : families()) names.push_back(name);
    return names;
}

} // namespace art
