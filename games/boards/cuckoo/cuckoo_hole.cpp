#include "games/boards/cuckoo/cuckoo_hole.h"

#include <cmath>
#include <numbers>

#include "games/boards/cuckoo/cuckoo_stages.h"

namespace HalvoGameCommon::Cuckoo
{

Vec2 CuckooHole::getDirection() const
{
    float angle = 2 * std::numbers::pi_v<float> * float(number_) / kHoles;
    return {std::sin(angle), std::cos(angle)};
}

bool CuckooHole::contains(Vec2 worldPoint) const
{
    Vec2 point = convertToNodeSpace(worldPoint);
    return std::hypot(point.x, point.y) <= kRadius;
}

} // namespace HalvoGameCommon::Cuckoo
