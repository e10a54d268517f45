/*
 * Describes a rectangle by an origin and a size of either sign. The edges are read through minX to
 * maxY, which put them in order; upright makes an engine Rect of the same area without a negative
 * size, on which contains and union_ rely. movedBy keeps the signs.
 */
#pragma once

#include <algorithm>
#include <string>

#include "engine/engine.h"

namespace HalvoGameCommon
{

// A rectangle that may reach left of or below its origin: its size is negative then.
struct AARect {
    Vec2 origin;
    Size size;

    AARect() = default;
    AARect(float x, float y, float width, float height) : origin(x, y), size(width, height) {}
    AARect(Vec2 origin, Size size) : origin(origin), size(size) {}
    AARect(const Rect& rect) : origin(rect.origin), size(rect.size) {}

    // With origin 10 and width -4, minX is 6 and maxX is 10.
    float minX() const { return origin.x + std::min(size.width, 0.f); }
    float maxX() const { return origin.x + std::max(size.width, 0.f); }
    float minY() const { return origin.y + std::min(size.height, 0.f); }
    float maxY() const { return origin.y + std::max(size.height, 0.f); }
    float midX() const { return origin.x + size.width / 2; }
    float midY() const { return origin.y + size.height / 2; }
    float area() const { return std::abs(size.width * size.height); }
    Rect upright() const { return {minX(), minY(), std::abs(size.width), std::abs(size.height)}; }

    bool contains(Vec2 point) const { return upright().contains(point); }
    AARect movedBy(Vec2 offset) const { return {origin + offset, size}; }
    AARect union_(const AARect& other) const { return upright().unite(other.upright()); }
    AARect intersection(const AARect& other) const; // all zero unless they overlap
    // Compares origin and size as stored, so two rectangles over the same area can differ.
    bool operator==(const AARect&) const = default;
};

std::string repr(const AARect& rect);

} // namespace HalvoGameCommon
