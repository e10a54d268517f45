#pragma once

#include <string>

namespace art
{

// A line of text as an SVG path, its baseline at 0, so that no picture depends on how a system sets text.
class Lettering
{
public:
    Lettering(const std::string& text, const std::string& fontFile, float size);

    const std::string& path() const { return path_; }
    float width() const { return width_; }
    float capHeight() const { return capHeight_; }

private:
    std::string path_;
    float width_ = 0, capHeight_ = 0;
};

} // namespace art
