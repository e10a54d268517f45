#pragma once

#include <cstdint>

namespace engine
{

// Straight (not premultiplied) red, green, blue and alpha. Where a node takes
// a tint only, the alpha is left out of account: its opacity is set apart.
struct Color {
    uint8_t r = 255, g = 255, b = 255, a = 255;

    constexpr Color() = default;
    constexpr Color(int r, int g, int b, int a = 255) : r(uint8_t(r)), g(uint8_t(g)), b(uint8_t(b)), a(uint8_t(a)) {}
    constexpr bool operator==(const Color&) const = default;

    constexpr Color withAlpha(int alpha) const { return {r, g, b, alpha}; }

    static const Color white, black, transparent, red, green, blue, yellow, gray;
};

inline constexpr Color Color::white{255, 255, 255};
inline constexpr Color Color::black{0, 0, 0};
inline constexpr Color Color::transparent{0, 0, 0, 0};
inline constexpr Color Color::red{255, 0, 0};
inline constexpr Color Color::green{0, 255, 0};
inline constexpr Color Color::blue{0, 0, 255};
inline constexpr Color Color::yellow{255, 255, 0};
inline constexpr Color Color::gray{166, 166, 166};

} // namespace engine
