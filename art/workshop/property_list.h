#pragma once

#include <string>

// The entries of a property list, as text to put one after the other.
namespace art::plist
{

inline std::string entry(const std::string& key, const std::string& value)
{
    return "<key>" + key + "</key>" + value + "\n";
}
inline std::string text(const std::string& key, const std::string& value)
{
    return entry(key, "<string>" + value + "</string>");
}
inline std::string number(const std::string& key, float value)
{
    return entry(key, "<real>" + std::to_string(value) + "</real>");
}
inline std::string map(const std::string& key, const std::string& entries)
{
    return entry(key, "<dict>\n" + entries + "</dict>");
}
inline std::string document(const std::string& entries)
{
    return "<?xml version=\"1.0\" encoding=\"UTF-8\"?>\n<plist version=\"1.0\"><dict>\n" + entries +
           "</dict></plist>\n";
}

} // namespace art::plist
