#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "engine/base/value.h"

namespace engine
{

// Value maps as property-list files; every kind of value comes back as it went.

// In the background (file_writer.h). Who reads the file afterwards gets this map.
void writeValueMap(const ValueMap& map, const std::string& fullPath, std::function<void()> failed = {});
// Empty when missing or broken. Then it isn't written over (UnreadableFiles).
ValueMap readValueMap(const std::string& file);
ValueMap parseValueMap(const std::string& text);
ValueMap parseRemains(const std::string& text); // of a damaged file: what stands before the damage

// Such a file's text, written without a map. In a dictionary each value follows its key.
class ValueText
{
public:
    void openFile();
    void closeFile();
    void openMap() { text += "<dict>"; }
    void closeMap() { text += "</dict>"; }
    void openList() { text += "<array>"; }
    void closeList() { text += "</array>"; }

    void key(std::string_view name);
    void add(int value);
    void add(float value);
    void add(bool value) { text += value ? "<true/>" : "<false/>"; }
    void add(std::string_view value);
    void add(const Value& value);

    std::string text;
};

} // namespace engine
