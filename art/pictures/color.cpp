/*
 * Reads the colours of recipes, changes them and writes them for SVG. parse() finds a palette name
 * or a six-digit hex code, then applies the changes behind it from left to right. Lightening and
 * darkening both mix through towards(), which leaves alpha alone, while faded() touches nothing
 * else. Channels keep their fractions until svg() rounds them.
 */
#include "art/pictures/color.h"

#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <cstring>

namespace art
{

static constexpr struct {
    const char* name;
    int code;
} kPalette[] = {
    {"blue", 0x17A3E8},  {"yellow", 0xFED845}, {"green", 0xAEFF52}, {"dark", 0x41403E},   {"cream", 0xFFFDFA},
    {"white", 0xFFFFFF}, {"black", 0x000000},  {"red", 0xFF6557},   {"orange", 0xFF9A3C}, {"violet", 0x9B7BF0},
    {"pink", 0xFF9EBB},  {"teal", 0x2FC9B5},   {"grass", 0x7ED957}, {"leaf", 0x36B56A},   {"sky", 0xB5E6FB},
    {"wood", 0xD59A62},  {"brown", 0x8A5A3C},  {"sand", 0xF8E3B8},  {"grey", 0xC9C6C1},   {"navy", 0x22577F},
};

std::optional<Color> Color::parse(const std::string& text)
{
    size_t end = text.find_first_of("+-/");
    std::string name = text.substr(0, end);
    std::optional<Color> color;
    if (name.size() == 7 && name[0] == '#' &&
        name.find_first_not_of("0123456789abcdefABCDEF", 1) == std::string::npos) {
        long code = std::strtol(name.c_str() + 1, nullptr, 16);
        color = Color(code >> 16 & 255, code >> 8 & 255, code & 255);
    }
    for (const auto& [known, code] : kPalette)
        if (name == known) color = Color(code >> 16 & 255, code >> 8 & 255, code & 255);
    if (!color) return {};

    while (end != std::string::npos && end < text.size()) {
        char* rest = nullptr;
        // strtof() leaves rest behind the number, where the next sign must stand or the text end:
        // "blue-20/50" is darkened by 20 % and then made half transparent. A sign without a
        // number, or a number below 0 or above 100, makes the whole text no colour.
        float percent = std::strtof(text.c_str() + end + 1, &rest);
        if (rest == text.c_str() + end + 1 || percent < 0 || percent > 100) return {};
        char change = text[end];
        color = change == '+'   ? color->lighter(percent)
                : change == '-' ? color->darker(percent)
                                : color->faded(percent);
        end = rest - text.c_str();
        if (end < text.size() && !std::strchr("+-/", text[end])) return {};
    }
    return color;
}

Color Color::towards(const Color& other, float percent) const
{
    // At 0 percent the colour stays, at 100 it becomes the other: a red of 23 goes 20 % towards
    // 255 as 23 + 232 * 0.2 = 69.4.
    float part = percent / 100;
    Color mixed(r_ + (other.r_ - r_) * part, g_ + (other.g_ - g_) * part, b_ + (other.b_ - b_) * part);
    mixed.alpha_ = alpha_;
    return mixed;
}

Color Color::lighter(float percent) const
{
    return towards(Color(255, 255, 255), percent);
}

Color Color::darker(float percent) const
{
    // Shade keeps the colour's own warmth: it multiplies, with a little violet in it.
    return towards(Color(r_ * 0.42f, g_ * 0.36f, b_ * 0.52f), percent);
}

Color Color::faded(float percent) const
{
    Color color = *this;
    // Fading multiplies, so "/50/50" leaves a quarter visible.
    color.alpha_ *= percent / 100;
    return color;
}

std::string Color::svg() const
{
    char text[64];
    std::snprintf(text, sizeof text, "rgba(%ld,%ld,%ld,%.3g)", std::lround(r_), std::lround(g_), std::lround(b_),
                  alpha_);
    return text;
}

} // namespace art
