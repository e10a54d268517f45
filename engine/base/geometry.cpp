#include "engine/base/geometry.h"

#include <algorithm>

namespace engine
{

Affine Affine::inverse() const
{
    float determinant = a * d - b * c;
    if (determinant == 0) return {};
    float k = 1 / determinant;
    return {d * k, -b * k, -c * k, a * k, (c * ty - d * tx) * k, (b * tx - a * ty) * k};
}

Rect Affine::bounds(const Rect& r) const
{
    Vec2 p[] = {*this * Vec2(r.minX(), r.minY()), *this * Vec2(r.maxX(), r.minY()), *this * Vec2(r.maxX(), r.maxY()),
                *this * Vec2(r.minX(), r.maxY())};
    auto [x0, x1] = std::minmax({p[0].x, p[1].x, p[2].x, p[3].x});
    auto [y0, y1] = std::minmax({p[0].y, p[1].y, p[2].y, p[3].y});
    return {x0, y0, x1 - x0, y1 - y0};
}

} // namespace engine
