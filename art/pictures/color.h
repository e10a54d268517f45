#pragma once

#include <optional>
#include <string>

namespace art
{

// A colour as recipes write it: "blue", "blue+20" (20 % towards white), "blue-20" (towards the shade that all
// pictures share), "blue/50" (half transparent), "#17a3e8".
class Color
{
public:
    static std::optional<Color> parse(const std::string& text);

    Color lighter(float percent) const;
    Color darker(float percent) const;
    Color faded(float percent) const; // what remains visible
    std::string svg() const;

private:
    Color(float r, float g, float b) : r_(r), g_(g), b_(b) {}
    Color towards(const Color& other, float percent) const;

    float r_, g_, b_, alpha_ = 1;
};

} // namespace art
