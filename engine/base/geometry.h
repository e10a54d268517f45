#pragma once

#include <cmath>

namespace engine
{

// Points of the design canvas: origin bottom left, y up.
struct Vec2 {
    float x = 0, y = 0;

    constexpr Vec2() = default;
    constexpr Vec2(float x, float y) : x(x), y(y) {}

    constexpr Vec2 operator+(Vec2 o) const { return {x + o.x, y + o.y}; }
    constexpr Vec2 operator-(Vec2 o) const { return {x - o.x, y - o.y}; }
    constexpr Vec2 operator-() const { return {-x, -y}; }
    constexpr Vec2 operator*(float k) const { return {x * k, y * k}; }
    constexpr Vec2 operator/(float k) const { return {x / k, y / k}; }
    constexpr Vec2& operator+=(Vec2 o) { return *this = *this + o; }
    constexpr Vec2& operator-=(Vec2 o) { return *this = *this - o; }
    constexpr bool operator==(const Vec2&) const = default;

    float length() const { return std::hypot(x, y); }
    float distance(Vec2 o) const { return (*this - o).length(); }
    constexpr float dot(Vec2 o) const { return x * o.x + y * o.y; }
    constexpr float cross(Vec2 o) const { return x * o.y - y * o.x; }
    // Counter-clockwise from the x axis, in radians.
    float angle() const { return std::atan2(y, x); }
    Vec2 normalized() const
    {
        float l = length();
        return l > 0 ? *this / l : *this;
    }
    constexpr Vec2 lerp(Vec2 to, float t) const { return *this + (to - *this) * t; }
};

struct Size {
    float width = 0, height = 0;

    constexpr Size() = default;
    constexpr Size(float width, float height) : width(width), height(height) {}
    constexpr explicit Size(Vec2 v) : width(v.x), height(v.y) {}

    constexpr operator Vec2() const { return {width, height}; }
    constexpr Size operator*(float k) const { return {width * k, height * k}; }
    constexpr Size operator/(float k) const { return {width / k, height / k}; }
    constexpr bool operator==(const Size&) const = default;
};

struct Rect {
    Vec2 origin;
    Size size;

    constexpr Rect() = default;
    constexpr Rect(float x, float y, float width, float height) : origin(x, y), size(width, height) {}
    constexpr Rect(Vec2 origin, Size size) : origin(origin), size(size) {}

    constexpr float minX() const { return origin.x; }
    constexpr float midX() const { return origin.x + size.width / 2; }
    constexpr float maxX() const { return origin.x + size.width; }
    constexpr float minY() const { return origin.y; }
    constexpr float midY() const { return origin.y + size.height / 2; }
    constexpr float maxY() const { return origin.y + size.height; }
    constexpr Vec2 center() const { return {midX(), midY()}; }

    // The edges belong to the rectangle.
    constexpr bool contains(Vec2 p) const { return p.x >= minX() && p.x <= maxX() && p.y >= minY() && p.y <= maxY(); }
    constexpr bool intersects(const Rect& o) const
    {
        return minX() <= o.maxX() && o.minX() <= maxX() && minY() <= o.maxY() && o.minY() <= maxY();
    }
    // The smallest rectangle around both.
    constexpr Rect unite(const Rect& o) const
    {
        float x0 = minX() < o.minX() ? minX() : o.minX(), y0 = minY() < o.minY() ? minY() : o.minY();
        float x1 = maxX() > o.maxX() ? maxX() : o.maxX(), y1 = maxY() > o.maxY() ? maxY() : o.maxY();
        return {x0, y0, x1 - x0, y1 - y0};
    }
    constexpr bool operator==(const Rect&) const = default;
};

// x' = a x + c y + tx,  y' = b x + d y + ty
struct Affine {
    float a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0;

    constexpr Vec2 operator*(Vec2 p) const { return {a * p.x + c * p.y + tx, b * p.x + d * p.y + ty}; }
    // First `inner`, then this.
    constexpr Affine operator*(const Affine& inner) const
    {
        return {a * inner.a + c * inner.b, b * inner.a + d * inner.b,        a * inner.c + c * inner.d,
                b * inner.c + d * inner.d, a * inner.tx + c * inner.ty + tx, b * inner.tx + d * inner.ty + ty};
    }
    // The identity when nothing can be undone (a scale of 0).
    Affine inverse() const;
    // The axis-parallel box around the moved rectangle.
    Rect bounds(const Rect& r) const;

    static constexpr Affine translation(float x, float y) { return {1, 0, 0, 1, x, y}; }
    static constexpr Affine scaling(float x, float y) { return {x, 0, 0, y, 0, 0}; }
    constexpr bool operator==(const Affine&) const = default;
};

constexpr float kPi = 3.14159265358979f;
constexpr float radians(float degrees)
{
    return degrees * (kPi / 180);
}
constexpr float degrees(float radians)
{
    return radians * (180 / kPi);
}

} // namespace engine
