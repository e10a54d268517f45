#include "games/data/data_sort/heap.h"

namespace HalvoGameCommon::DataSort
{

Vec2 getDropPos(Vec2 wanted, const std::vector<Vec2>& others, Rect area)
{
    constexpr float kApart = 165.438f;
    auto getRoom = [&](Vec2 point) {
        float room = INFINITY;
        for (Vec2 other : others) room = std::min(room, point.distance(other));
        return room;
    };
    if (getRoom(wanted) > kApart) return wanted;

    Vec2 best = wanted;
    float most = -1;
    for (int angle = 0; angle < 360; angle += 30) {
        Vec2 aside = wanted + Vec2(std::cos(radians(float(angle))), std::sin(radians(float(angle)))) * (kApart / 2);
        if (!area.contains(aside) || getRoom(aside) <= most) continue;
        best = aside;
        most = getRoom(aside);
    }
    return best;
}

} // namespace HalvoGameCommon::DataSort
