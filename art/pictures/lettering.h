#pragma once

#include <string>

namespace art
{

// A line of text as an SVG path, its baseline at 0, so that no picture depends on how a system sets text.
class Lettering
{
public:
    Lettering(const std::string& text, const std::string& fontFile, float size);

    const std::string& path() const { return _path; }
    float width() const { return _width; }
    float capHeight() const { return _capHeight; }

private:
    std::string _path;
    float _width = 0, _capHeight = 0;
};

} // namespace art
