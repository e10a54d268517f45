#pragma once

#include <vector>

#include "engine/base/geometry.h"

namespace HalvoGameCommon::Cookies
{

struct Problem {
    int first = 0, second = 0, answer = 0;
    bool adds = true;
};

// No problem comes twice.
std::vector<Problem> loadProblems(int level);

// Where on the tray each paw goes, in its order. Taking away begins with the last biscuit.
struct Places {
    std::vector<engine::Vec2> first, second;
};
Places placeBiscuits(const Problem& problem);

} // namespace HalvoGameCommon::Cookies
