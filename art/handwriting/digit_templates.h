#pragma once

#include <span>
#include <string_view>

namespace art
{

// One way of writing a digit, as the pen's path: "x,y" points that a smooth line
// joins, "!" after a corner, "|" between strokes. y runs down, 0 to 140.
struct DigitTemplate {
    int digit;
    std::string_view path;
};

std::span<const DigitTemplate> getDigitTemplates();
std::span<const std::string_view> getOtherTemplates(); // of what is no digit

} // namespace art
