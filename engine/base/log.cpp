/*
 * Writes printf-style lines to stderr and keeps a process-wide set of missing kind and name pairs,
 * so that each pair is logged once until forgetMissing() empties the set.
 */
#include "engine/base/log.h"

#include <cstdarg>
#include <cstdio>
#include <mutex>
#include <set>

namespace engine
{

void log(const char* format, ...)
{
    char line[4096];
    va_list arguments;
    va_start(arguments, format);
    std::vsnprintf(line, sizeof line, format, arguments);
    va_end(arguments);
    std::fprintf(stderr, "%s\n", line);
}

namespace
{
struct Missing {
    std::mutex mutex;
    std::set<std::pair<std::string, std::string>> names;
};
Missing& missing()
{
    static Missing instance;
    return instance;
}
} // namespace

void reportMissing(const std::string& kind, const std::string& name)
{
    std::lock_guard lock(missing().mutex);
    if (missing().names.emplace(kind, name).second) log("missing %s: %s", kind.c_str(), name.c_str());
}

// visit runs with the mutex held, and std::mutex isn't recursive, so it must not call
// reportMissing(), forgetMissing() or this function again.
void eachMissing(const std::function<void(const std::string&, const std::string&)>& visit)
{
    std::lock_guard lock(missing().mutex);
    for (auto& [kind, name] : missing().names) visit(kind, name);
}

void forgetMissing()
{
    std::lock_guard lock(missing().mutex);
    missing().names.clear();
}

} // namespace engine
