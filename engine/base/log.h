#pragma once

#include <functional>
#include <string>

namespace engine
{

// One line on the console, printf style.
[[gnu::format(printf, 1, 2)]] void log(const char* format, ...);

// Something the app asked for and that isn't there: one line the first time, and
// counted by kind ("picture", "sound", "text", ...) for those who look after the bundle.
void reportMissing(const std::string& kind, const std::string& name);
void eachMissing(const std::function<void(const std::string& kind, const std::string& name)>& visit);
void forgetMissing();

} // namespace engine
