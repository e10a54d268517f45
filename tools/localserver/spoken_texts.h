#pragma once

#include <map>
#include <mutex>
#include <string>

// Spoken texts by their file names, as long as the server runs. Any thread may call it.
class SpokenTexts
{
public:
    // Plain or SSML; the locale is "zh_CN" or the like. False when nobody can say that.
    bool speak(const std::string& text, const std::string& locale);
    std::string find(const std::string& file) const; // "" when there is none

private:
    mutable std::mutex mutex_;
    std::map<std::string, std::string> sounds_;
};
